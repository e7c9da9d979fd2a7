import { BackHandler } from 'react-native';

import type { BackAction } from './types';

export type { BackAction } from './types';

/** The latest handler is asked first. Returns what takes it away again. */
export function pushBackHandler(action: BackAction): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => action() !== false);
  return () => subscription.remove();
}

/** The system already brings its own. */
export function installBackListener(): void {}
