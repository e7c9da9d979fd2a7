import type { DisplayLocale } from '@/locales/localeStore';

export type FeedbackType = 'bug' | 'feature' | 'word_report' | 'other';

export type FeedbackIssueType =
  | 'user_text'
  | 'other'
  | 'wrong_answer'
  | 'pronunciation_issue'
  | 'tone_issue'
  | 'translation_issue'
  | 'annotation_issue';

/** Where in the app the report was made. */
export type FeedbackContext = (
  | { area: 'course'; unitId: string; subLessonId: string; /** From 1. */ flowStep: number }
  | { area: 'study' | 'training'; mode: string; index: number }
) & {
  /** What was played last, if that was the reported word. */
  audioUrl?: string;
};

/** What a report about a word or question says of it. */
export interface ReportSubject {
  issueType?: FeedbackIssueType;
  /** Also an id of our own such as "consonant-ก". */
  globalWordId?: string;
  /** Of a card with several words. */
  cardWordIds?: string[];
  wordThai?: string;
  wordIpa?: string;
  /** In the UI language. */
  wordTranslation?: string;
  /** The letter that the question was about. */
  testedItem?: string;
  questionType?: string;
  context?: FeedbackContext;
}

export interface FeedbackReport extends ReportSubject {
  type: FeedbackType;
  description: string;
  userAnswer?: string;
  correctAnswer?: string;
  imageUrls?: string[];
}

export interface MobileEnvironment {
  platform: 'mobile';
  appVersion?: string;
  appBuild?: string;
  releaseChannel: string;
  deviceModel?: string;
  osName: 'Android';
  osVersion: string;
  /** Of the window, in points. */
  screenWidth: number;
  screenHeight: number;
  locale: DisplayLocale;
  /** An IANA name such as "Asia/Bangkok". */
  timezone: string;
}
