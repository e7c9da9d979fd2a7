import { createLatest } from '@/platform/latest';

import type { ListenSource } from '../types';

/** Where a session that paused on a failure goes on. */
export type FailedStep =
  | { stage: 'unit'; index: number }
  | { stage: 'window'; direction: 'previous' | 'next' }
  | { stage: 'segment' };

/** What the parts of the player share about the session that runs. There is one at a time. */
export class ListenSession {
  /** Begun anew by every start and stop: whatever waited under an older one drops what it gets. */
  readonly generation = createLatest();
  sessionActive = false;
  sessionId = '';
  /** A word list's id, or "all". */
  scope = 'all';
  source: ListenSource = 'review';
  shuffle = false;

  /** The word that is being switched to; negative while it lies before the window. */
  pendingIndex: number | null = null;
  /** Words come and go at the window's start. An index that is held across a wait moves by the difference. */
  indexShift = 0;
  failedStep: FailedStep | null = null;

  shiftIndices(delta: number): void {
    this.indexShift += delta;
    if (this.pendingIndex !== null) this.pendingIndex += delta;
    if (this.failedStep?.stage === 'unit') this.failedStep.index += delta;
  }
}

/** Such as "listen-1767225600000-k3f9qz". */
export function newSessionId(): string {
  return `listen-${Date.now()}-${Math.random().toString(36).slice(2, 8)}`;
}
