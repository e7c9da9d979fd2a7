/** The sound of อ, which is none. */
export const SILENT_IPA = 'ʔ';

export const displayLetterIpa = (ipa: string, silentLabel: string): string =>
  ipa === SILENT_IPA ? silentLabel : ipa;
