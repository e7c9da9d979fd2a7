const INVISIBLE = /[\u200B-\u200F\u2060\uFEFF]/g;

/** Thai texts that look the same compare equal after this, whichever keyboard typed them. */
export function normalizeThaiText(text: string): string {
  return (
    text
      .normalize('NFC')
      // Sara am typed as its two parts, which Unicode's own form leaves apart.
      .replaceAll('\u0E4D\u0E32', '\u0E33')
      .replace(INVISIBLE, '')
      .replace(/\s+/g, ' ')
      .trim()
  );
}
