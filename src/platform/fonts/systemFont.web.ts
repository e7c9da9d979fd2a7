import { Asset } from 'expo-asset';

import { READING_FONTS } from './fontFiles';

/**
 * Not every computer has Thai letters. A face for these alone may stand first in the list; behind the system's fonts
 * Chromium goes on showing boxes for words that it drew before the face had loaded.
 */
function declareThaiLetters(): string {
  const name = 'ThaiLetters';
  const { uri } = Asset.fromModule(READING_FONTS.NotoSansThaiLooped);
  document.fonts.add(new FontFace(name, `url(${JSON.stringify(uri)})`, { unicodeRange: 'U+0E00-0E7F' }));
  return name;
}

/** The interface's font for words in any language. */
export const SYSTEM_FONT: string | undefined = `${declareThaiLetters()}, System`;
