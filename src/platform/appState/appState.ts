import { AppState } from 'react-native';

import type { AppActivity } from './types';

export function getAppState(): AppActivity {
  return toActivity(AppState.currentState);
}

/** Returns the function that ends the subscription. */
export function subscribeAppState(onChange: (state: AppActivity) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => onChange(toActivity(state)));
  return () => subscription.remove();
}

function toActivity(state: string | null): AppActivity {
  return state === 'active' || state === 'background' ? state : 'inactive';
}
