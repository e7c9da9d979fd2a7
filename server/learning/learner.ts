// Everything about a learner that decides which meanings are taught and asked, read once a request.
import type { CourseV3ProgressMap } from '../../src/features/courseContent/types';
import type { UserPreferences } from '../../src/stores/userPreferences';
import { now } from '../clock';
import type { BankWord } from '../content/types';
import type { ServerContext } from '../context';
import { readProgress } from '../course/progress';
import { type CanRead, readerWith } from '../course/reading';
import { isGuessedId, thaiOfGlobalId } from '../dictionary/guessedWords';
import { openWordLists, type OwnDefinition, type StoredWordList } from '../wordLists/wordLists';
import { type LearnedWord, learnedWords, mainMeaningKey, ownMeaningKey } from './learnedWords';

type SenseScope = NonNullable<UserPreferences['studySenseScopes']>[number];

export interface Learner {
  id: string;
  today: Date;
  /** By word id. Words that the dictionary no longer has are left out. */
  learned: Map<string, LearnedWord>;
  /** The lists that they made, the word book first. */
  lists: StoredWordList[];
  /** Their own definitions, by word id. */
  own: Map<string, OwnDefinition>;
  scopes: ReadonlySet<SenseScope>;
  /** In the course. */
  progress: CourseV3ProgressMap;
  canRead: CanRead;
}

export async function readLearner(context: ServerContext, userId: string): Promise<Learner> {
  const [learned, progress, lists, preferences] = await Promise.all([
    learnedWords(context, userId),
    readProgress(context, userId),
    openWordLists(context).listsOf(userId),
    context.database.documents.read(userId, 'preferences'),
  ]);
  const own = new Map<string, OwnDefinition>();
  for (const word of lists.flatMap((list) => list.words)) {
    if (word.own && !own.has(word.globalWordId)) own.set(word.globalWordId, word.own);
  }
  const scopes = preferences?.studySenseScopes;
  return {
    id: userId,
    today: now(userId),
    learned: new Map([...learned].filter(([wordId]) => thaiOfGlobalId(wordId) !== null)),
    lists,
    own,
    scopes: new Set(scopes?.length ? scopes : ['default']),
    progress,
    canRead: readerWith(progress, learned.values()),
  };
}

/** A definition of one's own takes the place of a guess. */
const hasOnlyOwn = ({ own }: Learner, wordId: string) => isGuessedId(wordId) && own.has(wordId);

export interface Meaning {
  key: string;
  /** Among the dictionary's senses, from 1; null for the learner's own definition. */
  ordinal: number | null;
  pos: string;
  domain?: string;
  zh: string;
  en: string;
}

/** The learner's own definition first, then the dictionary's senses. */
export function meaningsOf(learner: Learner, word: BankWord): Meaning[] {
  const own = learner.own.get(word.id);
  const senses = hasOnlyOwn(learner, word.id) ? [] : word.senses;
  return [
    ...(own ? [{ key: ownMeaningKey(word.id), ordinal: null, pos: '', ...bothLanguages(own) }] : []),
    ...senses.map((sense, index) => ({ key: `${word.id}-${index + 1}`, ordinal: index + 1, ...sense })),
  ];
}

/** Written in one language, a definition is shown in both. */
export function bothLanguages({ zh, en }: OwnDefinition): { zh: string; en: string } {
  return { zh: zh ?? en ?? '', en: en ?? zh ?? '' };
}

/** Whether the learner wants to study this meaning. What is switched off keeps its progress. */
export function isWanted(learner: Learner, wordId: string, key: string): boolean {
  const { own, scopes } = learner;
  const isOnlyOwn = hasOnlyOwn(learner, wordId);
  if (key === ownMeaningKey(wordId)) {
    return own.has(wordId) && (scopes.has('uwe') || (isOnlyOwn && scopes.has('default')));
  }
  return !isOnlyOwn && scopes.has(key === mainMeaningKey(wordId) ? 'default' : 'common');
}
