import type { GameId, ItemKind } from '@/features/gameKit/vocabulary';

import type { AnyGameEngine, GameAction } from '../engines/types';

type TypedAction = GameAction & Record<string, unknown>;

/** What an engine gets once an item is paid for. Times are written in when it does. */
export function assistAction(gameId: GameId, kind: ItemKind): TypedAction {
  if (kind === 'revive') return { type: 'revive' };
  if (kind === 'infinite') return { type: 'enterInfinite' };
  switch (gameId) {
    case 'memory-match':
      return { type: 'peek' };
    case 'word-pair-match':
      return { type: 'hint' };
    case 'word-triple-match':
      return { type: 'hint', elapsedMs: 0 };
    case 'wordle':
      return kind === 'skip' ? { type: 'skipWord' } : { type: 'spendAssist', kind };
    case 'crossword':
      if (kind === 'reveal') return { type: 'revealCurrentCell', atMs: 0 };
      if (kind === 'revealWord') return { type: 'revealEntry', atMs: 0 };
      return { type: 'spendHintAssist', kind, atMs: 0 };
    default:
      throw new Error(`${gameId} 没有道具 ${kind}`);
  }
}

interface AssistDryRun {
  /** It would do something. */
  applicable: boolean;
  /** It would use up one of its kind. */
  charged: boolean;
}

export function tryAssist(
  engine: AnyGameEngine,
  state: object,
  kind: ItemKind,
  action: GameAction,
): AssistDryRun {
  const next = engine.reduce(state, action);
  const hasEffects = next.effects.length > 0;
  if (kind === 'infinite') return { applicable: next.state !== state || hasEffects, charged: true };
  const used = (one: object) => engine.summarize(one).items[kind] ?? 0;
  const charged = used(next.state) > used(state);
  return { applicable: charged || hasEffects, charged };
}
