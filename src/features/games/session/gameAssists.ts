/**
 * Spending items. The server counts each use once, by its request id, and only then the engine gets it: nothing is had
 * without being paid for, and nothing is paid for twice.
 */
import { assistUsage, itemSlotKinds } from '@/features/gameKit/itemAllowances';
import type { GameId, ItemKind } from '@/features/gameKit/vocabulary';
import { randomUuid } from '@/platform/randomBytes/randomUuid';
import { appLogger, trackGameRevive } from '@/services/telemetry';

import { type GamesApiError, requestGameAssist, unexpectedGamesError } from '../api';
import type { GameClock } from './gameClock';
import { isInPlay, sendLifecycle, type SessionStore } from './sessionFields';

interface AssistRecord {
  /** The same each time the use is sent. */
  requestId: string;
  kind: ItemKind;
  cardId?: string;
  /** The connection broke: nobody knows whether the server has counted it. */
  unconfirmed?: GamesApiError;
}

interface AssistHost {
  gameId: GameId;
  store: SessionStore;
  clock: GameClock;
  sessionId(): string;
  /** What the use would do to the game as it stands. */
  dryRun(kind: ItemKind): { applicable: boolean; charged: boolean };
  apply(kind: ItemKind): void;
}

export function createGameAssists({ gameId, store, clock, sessionId, dryRun, apply }: AssistHost) {
  let record: AssistRecord | null = null;
  let holdsClock = false;
  /** One step that waits for the use under way. */
  let next: (() => void) | null = null;

  const isPending = () => store.getState().assistPending;

  function keep(one: AssistRecord | null): void {
    record = one;
    store.setState({ assistUnconfirmed: one?.unconfirmed !== undefined });
  }

  function releaseClock(): void {
    if (holdsClock) clock.resume('dialog');
    holdsClock = false;
  }

  function drop(): void {
    keep(null);
    releaseClock();
  }

  function runNext(): void {
    const step = next;
    next = null;
    step?.();
  }

  function finish(): void {
    store.setState({ assistPending: false });
    if (!record?.unconfirmed) releaseClock();
  }

  async function send(one: AssistRecord): Promise<void> {
    const { requestId, kind, cardId } = one;
    keep(one);
    store.setState({ assistPending: true, error: null });
    if (!holdsClock) clock.pause('dialog');
    holdsClock = true;
    try {
      const reply = await requestGameAssist(sessionId(), {
        requestId,
        kind,
        ...(cardId !== undefined && { cardId }),
      });
      if (reply.ok) {
        keep(null);
        finish();
        store.setState({ items: reply.data.items });
        apply(kind);
        if (kind === 'revive') {
          sendLifecycle(store, { type: 'revived' });
          trackGameRevive({ game: gameId, surface: 'native' });
        }
        if (kind === 'infinite') sendLifecycle(store, { type: 'infiniteAccepted' });
      } else {
        const { error } = reply;
        keep({ requestId, kind, cardId, ...(error.kind === 'network' && { unconfirmed: error }) });
        finish();
        store.setState({ error });
      }
    } catch (failure) {
      if (isPending()) finish();
      const context = { gameId, sessionId: sessionId(), kind };
      store.setState({ error: unexpectedGamesError(failure, 'game-assist', context) });
    }
    runNext();
  }

  /** First whatever is still open, then the step. */
  function settleUnconfirmed(step: () => void = () => {}): void {
    if (!record?.unconfirmed) {
      step();
    } else if (dryRun(record.kind).applicable) {
      next = step;
      void send(record);
    } else {
      const context = { gameId, sessionId: sessionId(), kind: record.kind };
      appLogger.warn('游戏道具未确认且已用不上', context);
      drop();
      step();
    }
  }

  function request(kind: ItemKind, cardId?: string): void {
    if (isPending()) return;
    const isSame = record?.kind === kind && record.cardId === cardId;
    if (record?.unconfirmed && !isSame) {
      settleUnconfirmed(() => {
        if (!record && isInPlay(store.getState().lifecycle.phase)) request(kind, cardId);
      });
      return;
    }
    const { applicable, charged } = dryRun(kind);
    if (!applicable || (kind !== 'infinite' && !isAllowed(kind, charged))) return;
    void send(record && isSame ? record : { requestId: randomUuid(), kind, cardId });
  }

  function isAllowed(kind: ItemKind, charged: boolean): boolean {
    const { items } = store.getState();
    if (!items) throw new Error(`${gameId} 这一局还没有道具账`);
    const usage = assistUsage(items, itemSlotKinds(gameId, kind));
    return usage !== null && !(charged && usage.limit >= 0 && usage.used >= usage.limit);
  }

  return {
    request,
    retry() {
      if (!isPending()) settleUnconfirmed();
    },
    /** Once no use is under way or unconfirmed, whatever came of it. A later step takes the place of an earlier one. */
    whenDone(step: () => void) {
      if (isPending()) {
        next = step;
        return;
      }
      // Nobody plays on, and infinite mode would move the score to another leaderboard.
      if (record?.kind === 'infinite') drop();
      settleUnconfirmed(step);
    },
    /** The last use, if nobody knows whether it counted. */
    unconfirmed: (): { kind: ItemKind; error: GamesApiError } | null =>
      record?.unconfirmed ? { kind: record.kind, error: record.unconfirmed } : null,
    /** For a new run. */
    reset: drop,
  };
}
