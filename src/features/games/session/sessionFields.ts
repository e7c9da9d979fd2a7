import { createStore } from 'zustand/vanilla';

import type { GameLifecycleEvent, GameLifecycleState } from './lifecycle';
import { lifecycleReducer } from './lifecycle';
import type { GameSessionFields } from './types';

/** What a screen sees of a run, but for its clock. */
export interface SessionFields extends Omit<
  GameSessionFields,
  'phase' | 'resolvedCards' | 'paused' | 'heldAfterBackground'
> {
  lifecycle: GameLifecycleState;
}

export const createSessionFields = () =>
  createStore<SessionFields>(() => ({
    lifecycle: { phase: 'idle' },
    state: null,
    runOver: false,
    items: null,
    assistPending: false,
    assistUnconfirmed: false,
    empty: null,
    result: null,
    playedMs: null,
    error: null,
  }));

export type SessionStore = ReturnType<typeof createSessionFields>;

export function sendLifecycle(store: SessionStore, event: GameLifecycleEvent): void {
  store.setState(({ lifecycle }) => ({ lifecycle: lifecycleReducer(lifecycle, event) }));
}

export const IN_PLAY_PHASES: readonly GameLifecycleState['phase'][] = [
  'playing',
  'reviving',
  'infinitePrompt',
];

export const isInPlay = (phase: GameLifecycleState['phase']): boolean => IN_PLAY_PHASES.includes(phase);
