// What a lesson is made of: a flow of steps, each with one card. The server makes the same records.
import type { I18nTextV3, LocaleV3, SpokenTextV3 } from './types';

export interface ThaiReading {
  thai: string;
  ipa: string;
}

/** A part of a word or phrase. */
export interface WordPart {
  thai: string;
  ipa?: string;
  translations?: I18nTextV3;
}

export interface WordBreakdown {
  word: ThaiReading;
  parts: WordPart[];
  note?: I18nTextV3;
}

/** Some texts are the same in all languages. */
export type PlainOrI18n = string | I18nTextV3;

export type Speaker = 'male' | (string & {});

// Sentences that the learner builds

export interface TrainerTile extends SpokenTextV3 {
  /** Unique among the tiles to choose from. */
  id: string;
}

/** The place where one of a slot's tiles goes. */
export interface SlotReference {
  slotId: string;
}

export type TrainerFrame = (TrainerTile | SlotReference)[];

export interface TrainerSlot {
  slotId: string;
  /** What the learner is asked while the slot is open. */
  ask: I18nTextV3;
  tiles: TrainerTile[];
}

/** Names the sentence that the learner finished in an earlier trainer. */
export interface TrainerReference {
  trainerId: string;
}

export interface SnowballStep {
  /** "prefix" puts the tile before the sentence, anything else after it. */
  position: string;
  ask: I18nTextV3;
  tiles: TrainerTile[];
}

export type CourseV3Trainer =
  | { mode: 'substitute'; frame: TrainerFrame; slots: TrainerSlot[] }
  | { mode: 'snowball'; base: TrainerTile | TrainerReference; steps: SnowballStep[] };

export interface DialogueTrainerTurn {
  turnId: string;
  npc: SpokenTextV3;
  /** What the other one says to the reply. */
  ack?: SpokenTextV3;
  reply: {
    frame: TrainerFrame;
    slots: TrainerSlot[];
    /** Names slots in braces. */
    translationTemplate: I18nTextV3;
  };
}

/** A sentence that the learner finished. `trainerId` is a pattern trainer's id or the id of a dialogue turn. */
export interface TrainerArtifact extends ThaiReading {
  trainerId: string;
}

export interface TrainerParagraph {
  parts: (TrainerReference | ThaiReading)[];
}

// Questions

interface OptionBase {
  id: string;
  isCorrect: boolean;
  imageUrl?: string;
}

/** An answer to choose: a word of the unit's vocabulary, or texts of its own. */
export type CourseV3ChoiceOption =
  | (OptionBase & { slug: string; thai?: undefined; text?: undefined })
  | (OptionBase & { slug?: undefined; thai?: string; text: I18nTextV3 });

export interface CourseV3WritingCharacter {
  /** One letter, or a vowel pattern with "-" or "◌" for the consonant. */
  letter: string;
  sound: ThaiReading;
  /** SVG text with a path for each stroke, in the order of writing. */
  strokeSvg: string;
  sample: SpokenTextV3;
}

export type ToneMarkName = 'mai-ek' | 'mai-tho' | 'mai-tri' | 'mai-chattawa' | 'none';
export type ThaiToneName = 'mid' | 'low' | 'falling' | 'high' | 'rising';

export interface ToneDecision {
  mark: ToneMarkName;
  initialClass: 'A' | 'B' | 'C';
  liveDead: 'live' | 'dead';
  vowelLength: 'short' | 'long';
  tone: ThaiToneName;
}

export type MatchingItem = { slug: string } | (SpokenTextV3 & { id?: string; slug?: undefined });

interface QuestionBase {
  /** Unique in the unit. */
  id: string;
  /** The prompt. */
  question: I18nTextV3;
  hint?: I18nTextV3;
}

/** The fields that a type adds, by type. */
interface QuestionFields {
  thai_to_meaning: { targetSlug: string; options: CourseV3ChoiceOption[] };
  meaning_to_thai: { targetSlug: string; options: CourseV3ChoiceOption[] };
  audio_to_thai: { targetSlug: string; options: CourseV3ChoiceOption[] };
  audio_to_tone: { targetSlug: string; options: CourseV3ChoiceOption[] };
  concept_choice: {
    targetSlug?: string;
    phraseId?: string;
    /** The word that is asked for: only the feedback shows and plays it. */
    answerSlug?: string;
    /** The same for a whole sentence. */
    sentenceId?: string;
    options: CourseV3ChoiceOption[];
  };
  sentence_to_meaning: { sentenceId: string; options: CourseV3ChoiceOption[] };
  dialogue_reply: { stimulus: SpokenTextV3 & { speaker: Speaker }; options: CourseV3ChoiceOption[] };
  matching: { items: MatchingItem[] };
  assemble_thai: { sentenceId: string; distractors?: string[] };
  assemble_audio: { sentenceId: string; distractors?: string[] };
  assemble_word: { targetSlug: string; pieces: string[]; distractors?: string[] };
  word_boundary: {
    targetSlug: string;
    boundary: { correctSplit: string[]; meanings: Record<LocaleV3, string[]> };
  };
  writing_check: { character: CourseV3WritingCharacter };
  meaning_to_writing: { targetSlug: string; expected: string; targetIpa?: string };
  speech_repeat: {
    /** The first of these that is there says what to repeat. */
    trainerParagraph?: TrainerParagraph;
    targetSlug?: string;
    phraseId?: string;
    sentenceId?: string;
  };
  audio_to_number: { targetSlug: string; expected: string };
  tone_decision: { targetSlug: string; presetMark?: boolean; decision: ToneDecision };
  sentence_cloze: { sentenceId: string; blankIndex: number; distractors: string[] };
}

export type CourseV3QuestionType = keyof QuestionFields;

export type CourseV3QuestionOf<Type extends CourseV3QuestionType> = {
  [Each in Type]: QuestionBase & { type: Each } & QuestionFields[Each];
}[Type];

export type CourseV3Question = CourseV3QuestionOf<CourseV3QuestionType>;

/** A choice question below a passage to read. */
export type ReadingQuestion = CourseV3Question & {
  options: CourseV3ChoiceOption[];
  stimulus?: { thai: string };
  sentenceId?: string;
};

// Cards

export type VowelPlace = 'left' | 'right' | 'above' | 'below' | 'surround';

export interface TeachSample {
  thai: string;
  ipa?: string;
  /** The word whose recording it has. */
  slug?: string;
  /** Else the text that is spoken. */
  audio?: string;
}

export interface TeachDiagram {
  matrix?: {
    columns: { label: PlainOrI18n; letters?: string }[];
    rows: {
      label: PlainOrI18n;
      cells: {
        tone: string;
        toneName: PlainOrI18n;
        example?: ThaiReading & { meaning?: PlainOrI18n };
        highlight?: boolean;
      }[];
    }[];
  };
  sections?: {
    title: PlainOrI18n;
    groups: { label: PlainOrI18n; items: { sound: PlainOrI18n; letters: string[] }[] }[];
  }[];
  cards?: {
    badge: PlainOrI18n;
    title: PlainOrI18n;
    sample?: {
      value: string;
      translation?: PlainOrI18n;
      caption?: PlainOrI18n;
      slug?: string;
      audio?: string;
    };
    tags?: PlainOrI18n[];
    body?: PlainOrI18n;
    highlight?: boolean;
  }[];
  note?: PlainOrI18n;
}

export interface TeachStep {
  text: PlainOrI18n;
  display?: TeachSample;
  display2?: TeachSample;
  diagram?: TeachDiagram;
  quiz?: {
    question: PlainOrI18n;
    options: { label: PlainOrI18n; correct?: boolean }[];
    feedback?: PlainOrI18n;
  };
}

/** The fields of a card, by kind. */
interface CardFields {
  vocab: { slug: string };
  consonant: {
    letter: string;
    class: 'A' | 'B' | 'C1' | 'C2';
    sound: ThaiReading;
    sample: SpokenTextV3;
    breakdown?: WordBreakdown;
    explanation?: I18nTextV3;
  };
  vowel: {
    vowel: string;
    group: 'short' | 'long' | 'diphthong';
    position?: VowelPlace;
    sound: ThaiReading;
    sample?: SpokenTextV3;
    breakdown?: WordBreakdown;
    explanation?: I18nTextV3;
  };
  vowel_position: {
    vowel: string;
    position: VowelPlace;
    sound: ThaiReading;
    sample?: SpokenTextV3;
    explanation?: I18nTextV3;
    anchorConsonant?: string;
    parts?: Partial<Record<'left' | 'right' | 'above' | 'below', string>>;
  };
  tone: { tone: ThaiToneName; label: I18nTextV3; sample: SpokenTextV3; explanation?: I18nTextV3 };
  phrase: SpokenTextV3 & { breakdown?: { words: WordPart[] }; explanation?: I18nTextV3 };
  grammar: { grammarPointId: string };
  theory: { builtin: 'toneRules' | 'syllableStructure' };
  question: { question: CourseV3Question };
  sentence: { sentenceId: string };
  writing: { characters: CourseV3WritingCharacter[] };
  ipa_board: {
    title: I18nTextV3;
    note?: I18nTextV3;
    /** "vowel" for vowel patterns. */
    mode: string;
    items: (ThaiReading & {
      imageUrl?: string;
      /** The picture by its name on the media server. */
      imageAssetId?: string;
      translations?: I18nTextV3;
      sound: ThaiReading;
      hint?: I18nTextV3;
    })[];
  };
  contrast_drill: {
    title: I18nTextV3;
    contrasts: { left: SpokenTextV3; right: SpokenTextV3; explanation: I18nTextV3 }[];
  };
  markdown: {
    title: I18nTextV3;
    content: I18nTextV3;
    requireReadToEnd?: boolean;
    callouts?: { kind: 'tip' | 'info' | 'warning'; title: I18nTextV3; text: I18nTextV3 }[];
  };
  teach: { title: PlainOrI18n; steps: TeachStep[] };
  note: { topic: 'pedagogy' | 'culture' | 'phonics' | 'grammar'; body: I18nTextV3 };
  vocab_builder: { items: { slug: string }[] };
  pattern: {
    template: I18nTextV3;
    slots: { options: ({ slug: string } | (SpokenTextV3 & { slug?: undefined }))[] }[];
    examples: SpokenTextV3[];
  };
  pattern_trainer: { trainerId: string; intro: I18nTextV3; trainer: CourseV3Trainer };
  dialogue_trainer: {
    trainerId: string;
    scenario: I18nTextV3;
    intro: I18nTextV3;
    npcSpeaker: { role: Speaker; name: I18nTextV3 };
    turns: DialogueTrainerTurn[];
  };
  dialogue: {
    title?: I18nTextV3;
    speakers: { id: string; name: I18nTextV3; role: Speaker }[];
    turns: (SpokenTextV3 & { speakerId: string })[];
  };
  reading: { passageId: string; questions?: ReadingQuestion[] };
  talk_time: { goal: I18nTextV3; scenario: I18nTextV3; states: { ask: I18nTextV3 }[]; freeForm: boolean };
  ai_report: {};
}

export type CourseV3CardKind = keyof CardFields;

export type CourseV3CardOf<Kind extends CourseV3CardKind> = {
  [Each in Kind]: { kind: Each } & CardFields[Each];
}[Kind];

export type CourseV3Card = CourseV3CardOf<CourseV3CardKind>;

/** A first answer, in the form in which the server compares it. */
export interface CourseV3AnswerEvidence {
  questionId: string;
  /** An option's id, a text, or the placed pieces in order. */
  answer: AnswerEvidence;
}

export type AnswerEvidence = string | string[];
