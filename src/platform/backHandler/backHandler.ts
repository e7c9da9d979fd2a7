import { BackHandler } from 'react-native';

import type { BackAction } from './types';

export type { BackAction } from './types';

const actions: BackAction[] = [];

/** The latest handler is asked first. Returns what takes it away again. */
export function pushBackHandler(action: BackAction): () => void {
  // An entry of its own, since one function may stand in the stack twice.
  const entry = () => action();
  actions.push(entry);
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => entry() !== false);
  return () => {
    subscription.remove();
    actions.splice(actions.indexOf(entry), 1);
  };
}

/** For a window of the system's, which keeps the press on "back" from the handlers. */
export function handleBack(): void {
  [...actions].reverse().some((action) => action() !== false);
}

/** The system already brings its own. */
export function installBackListener(): void {}
