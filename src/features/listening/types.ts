/** What the app and the server tell each other about listening sessions. */

export type ListenSource = 'review' | 'new' | 'learned' | 'all';

/** A word of the queue. */
export interface ListenQueueItem {
  wordId: string;
  /** Which of the word's meanings is played. */
  senseKey: string;
  thai: string;
  meaning: string;
  /** "course" for a word from a course unit. */
  origin: string;
  /** The label of that unit. */
  courseUnit?: string;
}

/** A window of the queue, in play order. */
export interface ListenQueuePage {
  items: ListenQueueItem[];
  /** Where the first item stands in the whole queue, from 1. */
  startOrdinal: number;
  /** Words in the whole queue. */
  total: number;
  hasPrevious: boolean;
  /** Ask with it as `beforeWordId` for the window before. */
  prevBeforeWordId: string | null;
  hasMore: boolean;
  /** Ask with it as `afterWordId` for the window after. */
  nextAfterWordId: string | null;
  /** The window starts where the learner last was. */
  resumed: boolean;
}

/** Words by source. */
export type ListenQueueCounts = Record<ListenSource, number>;

export interface ListenPreview extends Pick<ListenQueuePage, 'resumed' | 'startOrdinal' | 'total'> {
  first: ListenQueueItem | null;
}

/** Everything that is shown and played of one word. */
export interface ListenUnit {
  wordId: string;
  senseKey: string;
  thai: string;
  meaning: string;
  ipa?: string;
  pos?: string;
  /** Addresses of recordings; the last two are for the example. */
  audio: { word: string; meaning: string; example: string; translation: string };
  example?: { th: string; ipa?: string; translation: string };
}

export interface ListenProgressReport {
  sessionId: string;
  /** A word list's id, or "all". */
  scope: string;
  source: ListenSource;
  /** Listened since the last report, at most 60. */
  seconds: number;
  current?: { wordId: string };
  /** The queue was played to its end. */
  completed?: true;
}
