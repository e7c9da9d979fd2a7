import type { AppActivity } from './types';

const listeners = new Set<(state: AppActivity) => void>();
let last: AppActivity = 'active';

export function getAppState(): AppActivity {
  return document.visibilityState === 'hidden' ? 'background' : 'active';
}

/** Returns the function that ends the subscription. */
export function subscribeAppState(onChange: (state: AppActivity) => void): () => void {
  if (listeners.size === 0) {
    last = getAppState();
    document.addEventListener('visibilitychange', reportVisibility);
    window.addEventListener('pageshow', reportVisibility);
    window.addEventListener('pagehide', reportPageHide);
  }
  listeners.add(onChange);
  return () => void listeners.delete(onChange);
}

function reportVisibility(): void {
  report(getAppState());
}

/** A tab that is closed may send nothing else. */
function reportPageHide(): void {
  report('background');
}

function report(state: AppActivity): void {
  if (state === last) return;
  last = state;
  for (const listener of listeners) listener(state);
}
