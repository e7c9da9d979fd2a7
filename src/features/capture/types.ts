/** What the app and the server tell each other about photographed words. A field that may be absent may also be null. */
import type { BilingualText, DictionaryEntryMetadata, DictionarySense } from '@/features/words/types';
import type { OcrBlock } from '@/platform/textRecognition/types';

/** The shape of the stamp that a photographed object is framed as. */
export type StampAspect = 'portrait' | 'square' | 'landscape';

/** A recognised word. */
export interface CapWordCard {
  /** Empty for a word that the dictionary doesn't know. */
  globalWordId: string;
  thai: string;
  ipa: string;
  senses: DictionarySense[];
  isAiGenerated: boolean;
  /** 0 to 1 */
  confidence?: number | null;
  metadata?: DictionaryEntryMetadata | null;
  /** The server still owes examples or metadata. */
  needsEnrich?: boolean;
}

export type ServerWordCard = Pick<CapWordCard, 'globalWordId' | 'thai'> & {
  [Field in keyof CapWordCard]?: CapWordCard[Field] | null;
};

export interface CapSnapResponse {
  success: boolean;
  wordCard?: ServerWordCard | null;
  /** These two count when the card has none. */
  confidence?: number | null;
  needsEnrich?: boolean | null;
  matchMethod?: string | null;
  category?: string | null;
  error?: { message?: string | null } | null;
}

export interface CapEnrichResult {
  success: boolean;
  pending?: boolean | null;
  wordCard?: {
    globalWordId?: string | null;
    senses?: DictionarySense[] | null;
    ipa?: string | null;
    metadata?: DictionaryEntryMetadata | null;
  } | null;
}

export interface CapCollectRequest {
  globalWordId: string;
  thai: string;
  imageBase64: string;
  imageFormat: 'webp' | 'jpeg';
  backgroundRemoved: boolean;
  mlLabels?: { label: string; confidence: number }[];
  matchMethod: string | null;
  aspect: StampAspect;
}

/** A recognised photo, as it is collected. */
export interface CapSnapResult {
  wordCard: CapWordCard;
  matchMethod: string | null;
  category: string | null;
  imageBase64: string;
  imageFormat: 'webp' | 'jpeg';
  backgroundRemoved: boolean;
  aspect: StampAspect;
}

export interface CapCollectResult {
  success: boolean;
  alreadyExists: boolean;
}

/** A word that was collected from a photo, with its stamp. */
export interface CapEntry {
  id: string;
  imageUrl?: string | null;
  aspect?: StampAspect | null;
  createdAt: string;
  globalWord: {
    thai: string;
    ipa?: string | null;
    senses?: DictionarySense[] | null;
    /** Older words have other kinds of values in it. */
    metadata?: Record<string, unknown> | null;
  };
}

export interface CapGalleryStats {
  words: number;
  photos: number;
}

export interface CapEntryPage {
  /** False when the server could not list them. */
  success: boolean;
  entries: CapEntry[];
  nextCursor?: string | null;
  stats?: CapGalleryStats | null;
}

/** How well words were found again in the recognised text. */
export type AlignQuality = 'exact' | 'fuzzy' | 'failed';

/** One word of a photographed text. Saved scans hold it, so its fields stay as they are. */
export interface LensToken {
  text: string;
  /** Its place in the recognised text in UTF-16 units; the end is exclusive. */
  charStart: number;
  charEnd: number;
  /** The recognised block that holds it, -1 when none does. */
  blockIndex: number;
  confidence: number;
  alignQuality: AlignQuality;
  tappable: boolean;
}

/** A recognised line that can be tapped. */
export interface LensLine {
  blockIndex: number;
  text: string;
  /** As fractions of the photo. */
  box: OcrBlock['box'];
  confidence: number;
  tokens: LensToken[];
}

/** All that was read in a photo, as it is shown and saved. */
export interface LensOcrPayload {
  tokens: LensToken[];
  lines: LensLine[];
  /** "none" when there was nothing to find. */
  alignQuality: AlignQuality | 'none';
}

/** A saved photo of a Thai text. */
export interface LensCapture {
  id: string;
  imageUrl: string;
  width: number;
  height: number;
  createdAt: string;
  ocrPayload: LensOcrPayload;
}

export interface LensCapturePage {
  captures: LensCapture[];
  nextCursor?: string | null;
  total: number;
}

export interface LensUpload extends Pick<LensCapture, 'width' | 'height' | 'ocrPayload'> {
  imageBase64: string;
  mimeType: 'image/jpeg';
  /** One a photo: a repeated upload gives the same scan. */
  clientCaptureId: string;
}

/** What the server answers about a line; the app checks it, see fetchSentenceTranslation. */
export interface LensSentenceResult {
  translation: { zh: string; en: string };
  /** The sentence as the server cuts it. */
  tokens: string[];
  /** One a token. */
  glosses: { zh: string; en: string }[] | null;
}

export interface WordBrief {
  ipa: string | null;
  /** In the language that the app asked in. */
  translation: string | null;
  inDictionary: boolean;
}

export type { BilingualText };
