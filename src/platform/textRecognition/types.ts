/** What was read in a photo. */
export interface OcrResult {
  /** In reading order, one a line of text. */
  blocks: OcrBlock[];
  /** The blocks' texts joined by line feeds. */
  fullText: string;
}

export interface OcrBlock {
  text: string;
  /** As fractions of the upright picture. */
  box: { x: number; y: number; w: number; h: number };
  /** 0 to 1 */
  confidence: number;
}

/** Reads a local picture. Fails with a `code` that begins with "OCR_" when the recogniser itself is missing or breaks. */
export type RecognizeText = (uri: string) => Promise<OcrResult>;
