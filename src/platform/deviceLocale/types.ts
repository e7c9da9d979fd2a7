/** The first of the languages that the device's owner prefers. A part that the device doesn't name stays absent. */
export interface PreferredLanguage {
  languageCode?: string;
  scriptCode?: string;
  regionCode?: string;
}
