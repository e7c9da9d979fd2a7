// What a run may spend, counted by the server.
import { getGameMeta } from '../../src/features/gameKit/gameRegistry';
import { assistUsage, type ItemLedger, itemSlotKinds } from '../../src/features/gameKit/itemAllowances';
import {
  type GameId,
  type ItemKind,
  ONCE_PER_CARD_ASSIST_KINDS,
} from '../../src/features/gameKit/vocabulary';
import type { UseAssistRequest } from '../../src/features/gameKit/wireSchemas';
import type { StoredRun } from './runs';

/** Each spelling assist has an entry of its own, with the limit that they share. */
export function newLedger(gameId: GameId): ItemLedger {
  const { items, spellingAssistKinds } = getGameMeta(gameId);
  const { spellingAssist = 0, ...others } = items;
  const limits: [ItemKind, number][] = [
    ...(Object.entries(others) as [ItemKind, number][]),
    ...spellingAssistKinds.map((kind): [ItemKind, number] => [kind, spellingAssist]),
  ];
  return Object.fromEntries(limits.map(([kind, limit]) => [kind, { used: 0, limit }]));
}

const isPaidOnceACard = (kind: ItemKind) =>
  (ONCE_PER_CARD_ASSIST_KINDS as readonly ItemKind[]).includes(kind);

/** The run after this use; null when the allowance is spent or the game has no such item. */
export function spendItem(run: StoredRun, { requestId, kind, cardId }: UseAssistRequest): StoredRun | null {
  // Its reply got lost.
  if (run.paidRequests.includes(requestId)) return run;
  const { session } = run;
  const { gameId, items, mode } = session;
  const paidRequests = [...run.paidRequests, requestId];
  if (kind === 'infinite') {
    if (!getGameMeta(gameId).hasInfinite) return null;
    if (mode === 'infinite') return run;
    return {
      ...run,
      paidRequests,
      session: { ...session, mode: 'infinite' },
      dealsBeforeInfinite: run.deals.length,
    };
  }
  const paidCard = cardId !== undefined && isPaidOnceACard(kind) ? `${kind} ${cardId}` : null;
  if (paidCard && run.paidCards.includes(paidCard)) return run;
  const usage = assistUsage(items, itemSlotKinds(gameId, kind));
  const entry = items[kind];
  if (!usage || !entry || usage.used >= usage.limit) return null;
  return {
    ...run,
    paidRequests,
    paidCards: paidCard ? [...run.paidCards, paidCard] : run.paidCards,
    session: { ...session, items: { ...items, [kind]: { ...entry, used: entry.used + 1 } } },
  };
}
