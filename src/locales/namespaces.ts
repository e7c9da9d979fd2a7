/** One text table a namespace and language. */
export const TEXT_NAMESPACES = [
  'common',
  'settings',
  'auth',
  'course',
  'study',
  'dashboard',
  'nav',
  'errors',
  'explore',
  'games',
  'leaderboard',
  'referral',
  'training',
  'dictionary',
  'home',
  'feedback',
  'legal',
  'word-lists',
  'cap',
  'announcement',
  'tutor',
  'conversation',
  'messages',
  'listen',
  'basics',
] as const;

export type TextNamespace = (typeof TEXT_NAMESPACES)[number];

/** Texts by key; inner tables group them by screen or feature. */
export interface TextTable {
  [key: string]: string | TextTable;
}

export type TextTables = Record<TextNamespace, TextTable>;
