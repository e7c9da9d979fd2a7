import * as Application from 'expo-application';

import type { InstalledVersion } from './types';

export function getInstalledVersion(): InstalledVersion {
  return { version: Application.nativeApplicationVersion, build: Application.nativeBuildVersion };
}
