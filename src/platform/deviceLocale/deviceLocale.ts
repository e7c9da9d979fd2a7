import { getLocales } from 'expo-localization';

import type { PreferredLanguage } from './types';

export function getPreferredLanguage(): PreferredLanguage | undefined {
  const first = getLocales()[0];
  if (!first) return undefined;
  return {
    languageCode: first.languageCode ?? undefined,
    scriptCode: first.languageScriptCode ?? undefined,
    regionCode: first.languageRegionCode ?? first.regionCode ?? undefined,
  };
}
