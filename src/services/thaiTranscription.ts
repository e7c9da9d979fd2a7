import { apiClient } from './apiClient';

/** High (A), middle (B), and the two kinds of low consonants (C1, C2). */
export type ConsonantClass = 'A' | 'B' | 'C1' | 'C2';
export type ToneName = 'mid' | 'low' | 'falling' | 'high' | 'rising';

export interface ThaiWordToken {
  /** A Thai word, or a run of anything else: spaces, punctuation, a line break. */
  thai: string;
  ipa?: string;
  /** Offsets into the sent text in UTF-16 units; the end is exclusive. */
  start: number;
  end: number;
}

/** Why one syllable has its tone. */
export interface ThaiToneRow {
  thai: string;
  /** The initial consonant, or a leading cluster. */
  initial: string;
  consonantClass: ConsonantClass;
  /**
   * "leading-h": a leading ห lifts the class to A; "boss": the letter before the syllable rules it; "special": a
   * reading without derivation; anything else: the initial's own class.
   */
  classSource: string;
  finalConsonant: string | null;
  finalLetterClass: ConsonantClass | null;
  toneMark: string | null;
  syllableType: 'live' | 'dead' | null;
  vowelLength: 'short' | 'long' | null;
  tone: ToneName;
}

export interface ThaiTranscription {
  /** Anything but true is a failed transcription. */
  success: boolean;
  ipa: string;
  /** Of a sentence: the whole text in order. */
  words?: ThaiWordToken[];
  /** Of a word, in Thai script. */
  syllables?: string[];
  /** Of a word, one row a syllable; absent when the server can't derive them. */
  tones?: ThaiToneRow[] | null;
}

/** UTF-16 units that one request may carry; callers cut longer texts. */
export const TRANSCRIBE_MAX_TEXT_LENGTH = 2_000;

export function transcribeThaiSentence(text: string): Promise<ThaiTranscription> {
  return apiClient.post('/api/thai/transcribe', { text, mode: 'sentence' });
}

export function transcribeThaiWordWithTones(text: string, signal?: AbortSignal): Promise<ThaiTranscription> {
  return apiClient.post('/api/thai/transcribe', { text, mode: 'word', withTones: true }, { signal });
}
