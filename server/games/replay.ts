// Plays a run again from what was recorded, with the same rules as the app.
import { setImmediate as nextTurn } from 'node:timers/promises';

import type { GameId, ItemKind } from '../../src/features/gameKit/vocabulary';
import type { GameDeal, SettleRequest } from '../../src/features/gameKit/wireSchemas';
import { isEndedCard } from '../../src/features/games/engines/cards';
import { applyAction, type EngineRun, takeDueStep } from '../../src/features/games/engines/engineRun';
import { gameRules } from '../../src/features/games/engines/gameEngines';
import type { GameInit, GameSummary } from '../../src/features/games/engines/types';

/** Why a run can't be believed, for the server's log. */
export class InvalidRun extends Error {}

export interface RecordedRun {
  gameId: GameId;
  /** As the run began. */
  start: Omit<GameInit, 'config' | 'deal'>;
  /** All that were dealt, in their order. */
  deals: readonly GameDeal[];
  /** How many of them came before infinite mode was granted; all of them unless that happened in the run. */
  dealsBeforeInfinite?: number;
  events: SettleRequest['events'];
}

/** So often others get their turn: a long run takes a second or two. */
const EVENTS_A_TURN = 50;

function checkTimes(gameId: GameId, action: object, t: number, before: number): void {
  if (t < before) throw new InvalidRun(`time goes back from ${before} to ${t}`);
  const isRight =
    (gameId !== 'word-triple-match' || ('elapsedMs' in action && action.elapsedMs === t - before)) &&
    (gameId !== 'crossword' || ('atMs' in action && action.atMs === t));
  // A revive or the end of a run has these times too, though no engine reads them there.
  if (!isRight) throw new InvalidRun(`an action at ${t} names another time`);
}

/** What the run came to. `hasPlayed`: whether leaving it costs the player something. */
export async function replay(run: RecordedRun): Promise<{ summary: GameSummary; hasPlayed: boolean }> {
  const { gameId, start, deals, dealsBeforeInfinite = deals.length, events } = run;
  const { engine, config, hasPlayed } = gameRules(gameId);
  let current: EngineRun = { state: engine.init({ ...start, config, deal: deals[0] }), steps: [] };
  let taken = 1;
  let hasMore = dealsBeforeInfinite;

  /** Words that the app had to wait for come at once here: in the game no time passed. */
  function takeWords(): void {
    while (taken < hasMore && engine.needsDeal(current.state)) {
      current = { ...current, state: engine.append(current.state, deals[taken]) };
      taken++;
    }
  }

  function runDueSteps(until: number): void {
    for (let due = takeDueStep(current, until); due; due = takeDueStep(current, until)) {
      current = applyAction(engine, due.rest, due.step.action, due.step.dueAt).run;
      takeWords();
    }
  }

  let before = 0;
  for (const [index, { t, a }] of events.entries()) {
    if (index % EVENTS_A_TURN === EVENTS_A_TURN - 1) await nextTurn();
    const parsed = engine.actionSchema.safeParse(a);
    if (!parsed.success) throw new InvalidRun(`action ${index} is none of the game's`);
    const action = parsed.data;
    checkTimes(gameId, a as object, t, before);
    before = t;
    runDueSteps(t);
    try {
      current = applyAction(engine, current, action, t).run;
    } catch (error) {
      throw new InvalidRun(`action ${index} can't be played: ${(error as Error).message}`);
    }
    if (action.type === 'enterInfinite') hasMore = deals.length;
    takeWords();
  }
  runDueSteps(Infinity);

  const summary = engine.summarize(current.state);
  return { summary, hasPlayed: hasPlayed?.(current.state) ?? summary.cards.some(isEndedCard) };
}

/** Throws for more items than were paid for; fewer are fine. */
export function checkItems(
  { items, infiniteUsed }: GameSummary,
  paid: (kind: ItemKind) => number,
  isInfiniteGranted: boolean,
): void {
  for (const [kind, count] of Object.entries(items) as [ItemKind, number][]) {
    if (count > paid(kind)) throw new InvalidRun(`${count} times ${kind}, ${paid(kind)} paid for`);
  }
  if (infiniteUsed && !isInfiniteGranted) throw new InvalidRun('infinite mode was never granted');
}
