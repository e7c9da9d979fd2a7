import Constants from 'expo-constants';

import type { Settings } from './types';

export type { Settings } from './types';

export function readSettings(): Settings {
  const config = Constants.expoConfig;
  return {
    appVersion: config?.version,
    buildNumber: String(config?.android?.versionCode ?? config?.ios?.buildNumber ?? '') || undefined,
    ...config?.extra?.velmarion,
  };
}
