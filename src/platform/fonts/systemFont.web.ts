import { Asset } from 'expo-asset';

import { READING_FONTS } from './fontFiles';

/**
 * Not every computer has Thai letters. A face for these alone may stand first in the list; behind the system's fonts
 * Chromium goes on showing boxes for words that it drew before the face had loaded.
 */
function declareThaiLetters(): string {
  const name = 'ThaiLetters';
  // Without a face of their own the browser thickens semibold letters until they run into each other.
  const faces = { 400: READING_FONTS.NotoSansThaiLooped, 600: READING_FONTS['NotoSansThaiLooped-SemiBold'] };
  for (const [weight, file] of Object.entries(faces)) {
    const source = `url(${JSON.stringify(Asset.fromModule(file).uri)})`;
    // The dotted circle carries vowels that stand alone: both have to come from one font.
    const unicodeRange = 'U+0E00-0E7F, U+25CC';
    const declare = () => new FontFace(name, source, { weight, unicodeRange });
    let face = declare();
    document.fonts.add(face);
    // As in fonts.web.ts.
    window.addEventListener('online', () => {
      if (face.status !== 'error') return;
      document.fonts.delete(face);
      document.fonts.add((face = declare()));
    });
  }
  return name;
}

/** The interface's font for words in any language. */
export const SYSTEM_FONT: string | undefined = `${declareThaiLetters()}, System`;
