/**
 * The server's yes to a password or a code isn't a session yet: that comes with the next session call. When the call
 * fails it is repeated, since the code is used up by then; at last the user is asked to try again.
 */
import { create } from 'zustand';

type SessionArrival = 'settled' | 'due' | 'late';

/** Before each repetition. */
const WAITS_MS = [500, 1_500, 3_000];

export const useSessionArrival = create<{ state: SessionArrival }>(() => ({ state: 'settled' }));

let failures = 0;

const enter = (state: SessionArrival) => useSessionArrival.setState({ state });

export function expectSession(): void {
  failures = 0;
  enter('due');
}

/** Somebody signed in here, not in another tab. */
export const isSessionExpected = () => useSessionArrival.getState().state !== 'settled';

/** Any good answer counts: one without a session ends the wait too. */
export function noteSessionAnswer(): void {
  enter('settled');
}

export function noteSessionFailure(askAgain: () => void): void {
  if (useSessionArrival.getState().state !== 'due') return;
  const wait = WAITS_MS[failures++];
  if (wait === undefined) enter('late');
  else setTimeout(askAgain, wait);
}
