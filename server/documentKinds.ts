import type { CourseV3ProgressMap } from '../src/features/course/types';
import type { UserPreferences } from '../src/stores/userPreferences';
import type { StoredFeedback, StoredUiVersion } from './shell/shellRoutes';
import type { StoredWordList } from './wordLists/wordLists';

/** What each kind of document holds. A feature adds its own kinds here and below. */
export interface DocumentKinds {
  preferences: UserPreferences;
  /** When the learner agreed to the AI features. */
  'ai-consent': string;
  /** One a message. */
  'message-read': true;
  'ui-version': StoredUiVersion;
  /** One a report. */
  feedback: StoredFeedback;
  /** One a list. */
  'word-list': StoredWordList;
  'course-progress': CourseV3ProgressMap;
  /** When this server was first started; belongs to "server". */
  'first-start': string;
}

export type DocumentKind = keyof DocumentKinds;

/**
 * Whether a kind counts as learning. Two accounts of one person become one only while nothing that was learned would
 * be lost: of the other kinds the account that stays keeps its own.
 */
export const COUNTS_AS_LEARNING: Record<DocumentKind, boolean> = {
  preferences: false,
  'ai-consent': false,
  'message-read': false,
  'ui-version': false,
  feedback: false,
  'word-list': true,
  'course-progress': true,
  'first-start': false,
};
