/** What a run is at, as the game screen shows it. */

/** `resolvedCards`: solved or failed in this run. */
interface Run {
  sessionId: string;
  resolvedCards: number;
}

type InPlay = {
  phase:
    | 'playing'
    | 'reviving'
    /** The words are used up, and infinite mode is offered. */
    | 'infinitePrompt';
} & Run;

export type GameLifecycleState =
  | { phase: 'idle' | 'starting' | 'empty' }
  | { phase: 'startFailed'; message: string }
  | InPlay
  | ({
      phase:
        | 'settling'
        | 'settled'
        /** Left before any card was resolved: the run won't count. Nothing leads out of here. */
        | 'exiting';
    } & Run)
  | ({ phase: 'settleFailed'; message: string } & Run);

export type GameLifecycleEvent =
  | {
      type:
        | 'start'
        | 'empty'
        | 'cardResolved'
        | 'needsRevive'
        | 'revived'
        | 'infiniteAccepted'
        | 'settle'
        | 'settled'
        | 'exit';
    }
  | { type: 'started'; sessionId: string }
  | { type: 'startFailed' | 'settleFailed'; message: string }
  | { type: 'exhausted'; hasInfinite: boolean };

/** An event that doesn't apply gives back the very same state. */
export function lifecycleReducer(state: GameLifecycleState, event: GameLifecycleEvent): GameLifecycleState {
  switch (state.phase) {
    case 'idle':
    case 'empty':
    case 'startFailed':
    case 'settled':
      return event.type === 'start' ? { phase: 'starting' } : state;
    case 'starting':
      return afterStart(state, event);
    case 'playing':
    case 'reviving':
    case 'infinitePrompt':
      return inPlay(state, event);
    case 'settling':
      if (event.type === 'settled') return { ...state, phase: 'settled' };
      if (event.type === 'settleFailed') return { ...state, phase: 'settleFailed', message: event.message };
      return state;
    case 'settleFailed': {
      const { sessionId, resolvedCards } = state;
      return event.type === 'settle' ? { phase: 'settling', sessionId, resolvedCards } : state;
    }
    case 'exiting':
      return state;
  }
}

function afterStart(state: GameLifecycleState, event: GameLifecycleEvent): GameLifecycleState {
  switch (event.type) {
    case 'started':
      return { phase: 'playing', sessionId: event.sessionId, resolvedCards: 0 };
    case 'startFailed':
      return { phase: 'startFailed', message: event.message };
    case 'empty':
      return { phase: 'empty' };
    default:
      return state;
  }
}

function inPlay(state: InPlay, event: GameLifecycleEvent): GameLifecycleState {
  const { phase, resolvedCards } = state;
  if (event.type === 'exit') return { ...state, phase: resolvedCards === 0 ? 'exiting' : 'settling' };
  if (phase === 'reviving') return event.type === 'revived' ? { ...state, phase: 'playing' } : state;
  if (event.type === 'settle') return { ...state, phase: 'settling' };
  if (phase === 'infinitePrompt') {
    return event.type === 'infiniteAccepted' ? { ...state, phase: 'playing' } : state;
  }
  switch (event.type) {
    case 'cardResolved':
      return { ...state, resolvedCards: resolvedCards + 1 };
    case 'needsRevive':
      return { ...state, phase: 'reviving' };
    case 'exhausted':
      return { ...state, phase: event.hasInfinite ? 'infinitePrompt' : 'settling' };
    default:
      return state;
  }
}
