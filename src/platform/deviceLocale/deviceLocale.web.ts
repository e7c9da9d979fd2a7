import type { PreferredLanguage } from './types';

export function getPreferredLanguage(): PreferredLanguage | undefined {
  const tag = navigator.languages?.[0] ?? navigator.language;
  if (!tag) return undefined;
  // Not maximize(): a script that the browser doesn't name must stay absent, the region then decides.
  const { language, script, region } = new Intl.Locale(tag);
  return { languageCode: language, scriptCode: script, regionCode: region };
}
