/** What the app and the server tell each other about Thai words. A field that may be absent may also be null. */
import type { AppLocale } from '@/locales/localeStore';
import type { ConsonantClass, ToneName } from '@/services/thaiTranscription';

export interface BilingualText {
  zh?: string | null;
  en?: string | null;
}

export interface DictionaryExample extends BilingualText {
  th: string;
}

export interface DictionarySense {
  id?: string | null;
  /** Such as "n" or "classifier"; see getPosLabel. */
  pos?: string | null;
  /** Subject areas, codes separated by ";"; see useSenseDomainLabel. */
  domain?: string | null;
  translations: BilingualText;
  /** One example, despite its name. */
  examples?: DictionaryExample | null;
  /** The user's own definition. */
  isUserDefined?: boolean | null;
}

export interface DictionaryWordPart {
  thai: string;
  ipa: string;
}

export interface DictionaryEntryMetadata {
  /** Several separated by ";", each Thai text or "reading (Thai text)". */
  classifier?: string | null;
  etymology?: BilingualText | null;
  /** Each in the form of a classifier. */
  synonyms?: string[] | null;
  usage?: BilingualText | null;
}

/** Why one syllable has its tone. */
export interface ToneBreakdownSyllable {
  thai: string;
  ipa: string;
  tone: ToneName;
  consonantClass: ConsonantClass;
  /** "special", "leading-h", "boss", or anything else for a plain initial. */
  classSource: string;
  initial: string;
  syllableType?: 'live' | 'dead' | null;
  finalSound?: string | null;
  vowelLength?: 'short' | 'long' | null;
  toneMark?: string | null;
}

export interface DictionaryEntry {
  thai: string;
  ipa?: string | null;
  /** The first is the primary one. */
  senses?: DictionarySense[] | null;
  syllables?: string[] | null;
  /** The words of a compound. */
  wordParts?: DictionaryWordPart[] | null;
  toneBreakdown?: ToneBreakdownSyllable[] | null;
  metadata?: DictionaryEntryMetadata | null;
  /** A prepared recording; without one the word is spoken by text-to-speech. */
  audioUrl?: string | null;
  ttsUrl?: string | null;
  /** Absent for an AI entry that isn't stored yet. */
  globalWordId?: string | null;
}

/** The entry that screens work on: its syllables and word parts are Thai text, never blanks or hyphens. */
export interface NormalizedEntry extends DictionaryEntry {
  syllables: string[];
  wordParts: DictionaryWordPart[];
}

export interface DictionarySuggestion {
  thai: string;
  ipa?: string | null;
  translation?: string | null;
}

export interface DictionaryLookupRequest {
  /** In Simplified script. */
  word: string;
  /** Lets AI write an entry for a word that the dictionary lacks. */
  aiFallback?: true;
  /** The word may be Chinese or English text to be translated. */
  allowTranslate?: true;
}

export type LookupOutcome = 'entry' | 'suggestions' | 'not_found';

export interface DictionaryLookupResponse {
  outcome: LookupOutcome;
  data?: DictionaryEntry | null;
  globalWordId?: string | null;
  suggestions?: DictionarySuggestion[] | null;
  isAiResult?: boolean | null;
  /** "ai-fallback" marks an AI entry, as isAiResult does. */
  source?: string | null;
  savable?: boolean | null;
  /** In any of the user's lists, the word book among them. */
  inMyWordLists?: boolean | null;
  /** In the word book itself, which is all that saving and removing change. */
  inVocabularyBook?: boolean | null;
}

export interface ReverseLookupRequest {
  word: string;
  locale: AppLocale;
  aiFallback: boolean;
}

export interface ReverseLookupEntry {
  thai: string;
  ipa?: string | null;
  translation?: string | null;
  /** Anything but "dictionary" is an AI guess. */
  origin: string;
}

export interface ReverseLookupResult {
  /** The query that it answers, English too. */
  chinese: string;
  entries?: ReverseLookupEntry[] | null;
  /** The older form, without entries: see reverseCandidates. */
  thai?: string[] | null;
}

export interface DictionaryAnalysisRequest {
  word: string;
  locale: AppLocale;
  note?: string;
  senses?: Pick<DictionarySense, 'pos' | 'translations'>[];
  metadata?: DictionaryEntryMetadata;
}

export interface AnalysisExample {
  thai?: string;
  translation?: string;
}

/** Any field may be missing or cut short while it streams. */
export interface DictionaryAnalysis {
  usage?: { explanation?: string; examples?: AnalysisExample[] };
  synonyms?: { words?: AnalysisExample[]; explanation?: string };
  culture?: string;
  /** The answer to the user's own note, in light Markdown. */
  personalNote?: string;
}

export type DictionarySaveRequest = { globalWordId: string } | { thai: string; aiResult?: true };

export interface DictionarySaveResult {
  globalWordId: string;
  alreadyExists?: boolean | null;
}

/** One of the user's word lists, as seen from one word. */
export interface DictionaryWordListChoice {
  id: string;
  name: string;
  /** Counts the word already when containsWord is true. */
  wordCount: number;
  /** The word book. */
  isDefault: boolean;
  containsWord: boolean;
}

export type TranslateLanguage = 'zh' | 'en' | 'th';

export interface TranslateTextRequest {
  text: string;
  /** One side is always Thai. */
  from: TranslateLanguage;
  to: TranslateLanguage;
}

export interface TranslateTextResult {
  success: boolean;
  translation: string;
}

export interface TranslateExplainRequest {
  source: string;
  translation: string;
  from: TranslateLanguage;
  to: TranslateLanguage;
  locale: AppLocale;
}

export interface TranslateExplanation {
  keyPoints: string[];
  register: string;
  culture: string;
}
