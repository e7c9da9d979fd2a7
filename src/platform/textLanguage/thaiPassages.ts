/** From one Thai letter to the last one before letters of another script. */
const THAI_PASSAGE = /([\u0E00-\u0E7F](?:[\u0E00-\u0E7F\P{L}]*[\u0E00-\u0E7F])?)/u;

/** A text in pieces, of which every second one is Thai. */
export const cutThai = (text: string): string[] => text.split(THAI_PASSAGE);
