/** Both languages of a namespace come in one download. Those that the first screens read aren't here: see startTables. */
import type { TextNamespace, TextTable } from './namespaces';

interface Chunk {
  en: TextTable;
  zh: TextTable;
}

export const TEXT_CHUNKS: Partial<Record<TextNamespace, () => Promise<Chunk>>> = {
  auth: () => import('./chunks/auth'),
  settings: () => import('./chunks/settings'),
  course: () => import('./chunks/course'),
  study: () => import('./chunks/study'),
  dashboard: () => import('./chunks/dashboard'),
  explore: () => import('./chunks/explore'),
  games: () => import('./chunks/games'),
  leaderboard: () => import('./chunks/leaderboard'),
  referral: () => import('./chunks/referral'),
  training: () => import('./chunks/training'),
  dictionary: () => import('./chunks/dictionary'),
  home: () => import('./chunks/home'),
  feedback: () => import('./chunks/feedback'),
  legal: () => import('./chunks/legal'),
  'word-lists': () => import('./chunks/word-lists'),
  cap: () => import('./chunks/cap'),
  announcement: () => import('./chunks/announcement'),
  tutor: () => import('./chunks/tutor'),
  conversation: () => import('./chunks/conversation'),
  messages: () => import('./chunks/messages'),
  listen: () => import('./chunks/listen'),
  basics: () => import('./chunks/basics'),
};
