import { readSettings } from '../settings/settings';
import type { InstalledVersion } from './types';

export function getInstalledVersion(): InstalledVersion {
  const { appVersion = null, buildNumber = null } = readSettings();
  return { version: appVersion, build: buildNumber };
}
