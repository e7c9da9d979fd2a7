import type { CourseV3ProgressMap } from '../src/features/courseContent/types';
import type { UserPreferences } from '../src/stores/userPreferences';
import type { StoredScan } from './capture/scanRoutes';
import type { StoredCapEntry } from './capture/wordRoutes';
import type { SavedLesson } from './course/saveLesson';
import type { WrittenEntry } from './dictionary/writtenEntries';
import type { StoredGameRecord } from './games/records';
import type { StoredRun } from './games/runs';
import type { LearnedWord } from './learning/learnedWords';
import type { LearningHour } from './learning/learningHours';
import type { ScriptMastery } from './learning/scriptMastery';
import type { StoredListening } from './listening/listeningRoutes';
import type { StoredPronunciation } from './pronunciations/pronunciations';
import type { StoredFeedback, StoredUiVersion } from './shell/shellRoutes';
import type { StoredLetterGroup } from './training/letterRoutes';
import type { StoredConversation } from './tutor/conversations';
import type { StoredTutorFile } from './tutor/sentFiles';
import type { StoredTopic } from './tutor/topicRoutes';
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
  /** When it was sent; one a screenshot. */
  'feedback-picture': string;
  /** One a list. */
  'word-list': StoredWordList;
  'course-progress': CourseV3ProgressMap;
  'saved-lesson': SavedLesson;
  /** One a word, by the word's id. */
  'learned-word': LearnedWord;
  /** One an hour, by its beginning. */
  'learning-hour': LearningHour;
  /** One a skill; in it one record a letter, vowel or word. */
  'script-mastery': Record<string, ScriptMastery>;
  /** One a group of letters that was cleared. */
  'letter-group': StoredLetterGroup;
  /** One a run of a game. */
  'game-run': StoredRun;
  /** One a game, by its id. */
  'game-record': StoredGameRecord;
  /** By list id, or "all", with a colon and the source of words. */
  listening: StoredListening;
  /** By list id: true for a list that was joined, false for one's own that was left. */
  subscriptions: Record<string, boolean>;
  /** The id of the one list that the learner studies from. */
  'current-word-list': string;
  /** One a recording that the learner shares. */
  pronunciation: StoredPronunciation;
  /** When the learner agreed to share recordings. */
  'pronunciation-consent': string;
  /** The ids of learners whose recordings they don't want to hear. */
  blocks: string[];
  /** One a photographed word. */
  'cap-entry': StoredCapEntry;
  /** One a photographed text. */
  'lens-capture': StoredScan;
  /** One a talk with Tiko. */
  conversation: StoredConversation;
  /** One a picture or document for Tiko. */
  'tutor-file': StoredTutorFile;
  /** One a topic of the learner's own. */
  'tutor-topic': StoredTopic;
  /** What a model wrote about a word, by the word; belongs to "server". */
  'written-entry': WrittenEntry;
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
  'feedback-picture': false,
  'word-list': true,
  'course-progress': true,
  'saved-lesson': false,
  'learned-word': true,
  'learning-hour': true,
  'script-mastery': true,
  'letter-group': true,
  'game-run': false,
  // What was learned in a game counts by itself.
  'game-record': false,
  listening: false,
  subscriptions: false,
  'current-word-list': false,
  pronunciation: true,
  'pronunciation-consent': false,
  blocks: false,
  'cap-entry': false,
  'lens-capture': false,
  conversation: false,
  'tutor-file': false,
  'tutor-topic': false,
  'written-entry': false,
  'first-start': false,
};
