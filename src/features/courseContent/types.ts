// The course as the server tells it. The local server builds the same records.
import type { CourseV3AnswerEvidence, CourseV3Card } from './cardTypes';

/** The languages of course texts. */
export type LocaleV3 = 'zh' | 'zh-Hant' | 'en' | 'ko' | 'ja';

/** Course texts come in all five languages; one that lacks a language is a fault of the content. */
export type I18nTextV3 = Record<LocaleV3, string>;

/** Something Thai with its reading and meaning. */
export interface SpokenTextV3 {
  thai: string;
  ipa: string;
  translations: I18nTextV3;
}

// The course and the learner's way through it

export interface CourseV3UnitAccess {
  canAccess: boolean;
  /** "requires_previous", or a lock without further explanation. */
  reason?: string;
  /** The unit to complete first. */
  requiredUnitId?: string;
}

export interface CourseV3UnitProgress {
  /** "completed", or anything else while it is not. */
  status: string;
  /** By the order of the sub-lesson, as text. */
  subLessonProgress: Record<string, true>;
  bestScores: Record<string, number>;
}

/** By unit id. A unit without an entry hasn't been started. */
export type CourseV3ProgressMap = Record<string, CourseV3UnitProgress>;

/** Only while content is being written: whether the listed revision is the content's own. */
export interface CourseV3DevRevision {
  actual: string;
  manifest: string;
  stale: boolean;
}

export interface CourseV3UnitSummary {
  meta: {
    /** Such as LEVEL_2_UNIT_3 or LEVEL_1_MILESTONE_14. */
    id: string;
    level: string;
    /** "milestone" for a unit that reviews others. */
    kind: string;
    /** Within the level. */
    order: number;
    titles: I18nTextV3;
    subLessons: { order: number }[];
    wordCount?: number;
  };
  access: CourseV3UnitAccess;
  contentRevision: string;
  nextUnitId?: string;
  devRevision?: CourseV3DevRevision;
}

export interface CourseV3Level {
  /** LEVEL_0 to LEVEL_7 */
  id: string;
  /** Chinese */
  name: string;
  nameEn: string;
  /** Chinese */
  description: string;
  descriptionEn: string;
  units: CourseV3UnitSummary[];
}

export interface CourseV3Assets {
  audioRevision: string;
  /** Where the course's sounds and pictures lie. */
  cdnOrigin: string;
}

export type CourseV3Bootstrap =
  | {
      courseV3Enabled: true;
      progress: CourseV3ProgressMap;
      levels: CourseV3Level[];
      assets: CourseV3Assets;
    }
  | { courseV3Enabled: false; progress: CourseV3ProgressMap };

export interface CourseV3ProgressSubmission {
  unitId: string;
  subLessonOrder: number;
  /** The first answer to each question. */
  answers: CourseV3AnswerEvidence[];
}

export interface CourseV3ProgressResult {
  success: true;
  /** The server's verdict; it opens the next sub-lesson. */
  passed: boolean;
  score: number | null;
  isUnitComplete: boolean;
  /** Only for the save that completed the unit. */
  unitJustCompleted: boolean;
  xpAwarded: number;
  vocabularyUpdated: number;
  progress: CourseV3UnitProgress;
}

// What a unit teaches

export interface CourseV3VocabItem extends SpokenTextV3 {
  /** Names the word in cards and in the paths of its sounds. */
  slug: string;
  exampleSentence: SpokenTextV3 & {
    /** In place of the usual path of the example's sound. */
    audioPath?: string;
  };
  /** The sense that the picture shows. */
  senseIndex?: number;
  imageUrl?: string;
  explanations?: I18nTextV3;
}

export interface CourseV3SentenceWord {
  thai: string;
  ipa?: string;
  translations?: I18nTextV3;
  slug?: string;
}

export interface CourseV3Sentence extends SpokenTextV3 {
  id: string;
  words: CourseV3SentenceWord[];
  context?: I18nTextV3;
  grammarHint?: I18nTextV3;
}

export interface CourseV3PracticalPhrase extends SpokenTextV3 {
  id: string;
}

export interface CourseV3ReadingPassage {
  id: string;
  title: I18nTextV3;
  passage: SpokenTextV3;
  /** Words of the passage. */
  slugs?: string[];
}

export interface CourseV3GrammarPoint {
  id: string;
  titles: I18nTextV3;
  formulas?: I18nTextV3;
  rules: I18nTextV3;
  contrasts?: I18nTextV3;
  examples: SpokenTextV3[];
}

export interface CourseV3FlowStep {
  /** Counted from 1. */
  step: number;
  card: CourseV3Card;
}

export interface CourseV3SubLesson {
  /** Counted from 1. */
  order: number;
  titles: I18nTextV3;
  /** Without it, getting to the end is enough. */
  completion?: { mode: 'complete' } | { mode: 'pass'; passingScore: number };
  flow: CourseV3FlowStep[];
}

export interface CourseUnitV3 {
  schemaVersion: 3;
  unit: {
    level: string;
    order: number;
    kind: string;
    titles: I18nTextV3;
    descriptions: I18nTextV3;
  };
  /** The unit's own words first, then those that its lessons borrow. */
  vocabulary: CourseV3VocabItem[];
  subLessons: CourseV3SubLesson[];
  sentences?: CourseV3Sentence[];
  practicalPhrases?: CourseV3PracticalPhrase[];
  readingPassages?: CourseV3ReadingPassage[];
  grammarPoints?: CourseV3GrammarPoint[];
  metadata?: {
    estimatedMinutes?: number;
    /** How many of `vocabulary` are the unit's own. */
    wordCount?: number;
    questionCount?: number;
    /** The units that a milestone reviews. */
    reviewScope?: string[];
  };
  preview?: { outcomes?: Partial<Record<LocaleV3, string[]>> };
}

/** By relative path. Screens play a clip by looking its path up here. */
export type CourseV3AudioUrls = Record<string, string>;

export interface CourseV3ContentEnvelope {
  revision: string;
  unit: CourseUnitV3;
  assets: CourseV3Assets;
  audioUrls: CourseV3AudioUrls;
}

/** Everything that a unit's page or a lesson needs. */
export interface CourseV3OpenedUnit {
  revision: string;
  access: CourseV3UnitAccess;
  progress?: CourseV3UnitProgress;
  nextUnitId?: string;
  devRevision?: CourseV3DevRevision;
  unit: CourseUnitV3;
  assets: CourseV3Assets;
  audioUrls: CourseV3AudioUrls;
  source: 'cache' | 'network';
}
