import type { ConsonantClass, InitialSound } from '@/ui/thai/script/initialConsonants';
import type { BilingualText, IpaSource } from '@/ui/thai/script/letterReadings';
import type { ToneMark, ToneName } from '@/ui/thai/script/toneTable';

// What the drills are made of

export interface DrillAudioRef {
  /** The store that has the file. */
  pool: 'vocab' | 'dictionary' | 'tts';
  key: string;
}

export interface DrillWord {
  thai: string;
  ipa: string;
  ipaSource: IpaSource;
  meaning: BilingualText;
  imageAssetId: string | null;
  audio: DrillAudioRef;
}

/** Words that differ only in the contrasted sound. */
export interface DrillWordSet {
  words: DrillWord[];
}

export interface DrillPictureItem {
  target: DrillWord;
  distractors: DrillWord[];
}

interface FillItem {
  word: DrillWord;
  /** In characters of the word, as its length. */
  blankStart: number;
  blankLength: number;
  answer: string;
  candidates: string[];
}

export interface DrillConsonantFillItem extends FillItem {
  tone: ToneName;
  syllableType: 'live' | 'dead';
  toneMark: ToneMark;
  /** Those that give this tone here. */
  possibleClasses: ConsonantClass[];
}

export interface DrillVowelFillItem extends FillItem {
  answerIpa: string;
}

export type ListenKind =
  | 'listen-consonant'
  | 'listen-vowel-length'
  | 'listen-vowel-confusable'
  | 'listen-tone';
export type DrillKind = ListenKind | 'picture' | 'fill-consonant' | 'fill-vowel';

interface ListenGroup {
  id: string;
  kind: ListenKind;
  /** Sounds or tones. */
  contrast: string[];
  sets: DrillWordSet[];
}

export type DrillGroup =
  | ListenGroup
  | { id: string; kind: 'picture'; items: DrillPictureItem[] }
  | { id: string; kind: 'fill-consonant'; items: DrillConsonantFillItem[] }
  | { id: string; kind: 'fill-vowel'; items: DrillVowelFillItem[] };

export type GroupOf<Kind extends DrillKind> = Kind extends ListenKind
  ? ListenGroup
  : Extract<DrillGroup, { kind: Kind }>;

// What a run asks

/** What is left out of words that are to be filled in. */
export type DrillFillMode = 'consonant' | 'vowel' | 'mixed';

export interface DrillOption {
  /** Its Thai text. */
  id: string;
  thai: string;
  ipa: string;
  /** Only where tones are asked. */
  tone: ToneName | null;
  /** Only of consonants to fill in. */
  letterClass: ConsonantClass | null;
  audioUrl?: string;
}

export interface PictureOption extends DrillOption {
  imageUrl: string;
  meaning: BilingualText;
}

interface QuestionBase {
  /** Unique in the run. */
  id: string;
  groupId: string;
  answerId: string;
}

export interface ListenQuestion extends QuestionBase {
  type: 'listen';
  kind: ListenKind;
  options: DrillOption[];
  audioText: string;
  audioUrl: string;
}

export interface PictureQuestion extends QuestionBase {
  type: 'picture';
  kind: 'picture';
  options: PictureOption[];
  audioText: string;
  audioUrl: string;
}

export interface ConsonantExplanation extends Pick<
  DrillConsonantFillItem,
  'tone' | 'syllableType' | 'toneMark' | 'possibleClasses'
> {
  kind: 'consonant';
  sound: InitialSound;
  answerClass: ConsonantClass;
  /** Candidates whose class would give another tone. */
  excluded: string[];
  /** Candidates that only the spelling tells from the answer, itself among them. */
  sameClassLetters: string[];
}

export type DrillExplanation = ConsonantExplanation | { kind: 'vowel'; ipa: string; answerIpa: string };

export interface FillQuestion extends QuestionBase {
  type: 'fill';
  kind: 'fill-consonant' | 'fill-vowel';
  options: DrillOption[];
  word: { thai: string; ipa: string; meaning: BilingualText; audioUrl: string };
  blankStart: number;
  blankLength: number;
  explanation: DrillExplanation;
}

export type DrillQuestion = ListenQuestion | PictureQuestion | FillQuestion;
