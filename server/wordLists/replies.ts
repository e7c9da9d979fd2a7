// Word lists and their entries in the form that replies have.
import type { WordList } from '../../src/features/wordLists/types';
import { publicName } from '../accounts/users';
import { inventedLearner } from '../content/inventedLearners';
import type { BankWord } from '../content/types';
import type { ServerContext } from '../context';
import { includesTyped } from '../dictionary/chineseScripts';
import { metadataOf } from '../dictionary/entries';
import { isGuessedId, thaiOfGlobalId, wordInTurn } from '../dictionary/guessedWords';
import { countDueWords } from '../learning/cards';
import { type MasteryLevel, masteryLevel } from '../learning/learnedWords';
import { type Learner, meaningsOf } from '../learning/learner';
import { spokenAddress } from '../speech/spokenAddress';
import { typedThai } from '../thai/typedThai';
import type { VisibleList } from './library';
import type { ListedWord } from './wordLists';

export function toWordList(
  { list, ownerId, isOwner, isSubscribed, words }: VisibleList,
  learner: Learner,
): WordList {
  const { id, name, nameZh, nameEn, description, descriptionZh, descriptionEn, isPublic } = list;
  return {
    id,
    name,
    nameZh,
    nameEn,
    description,
    descriptionZh,
    descriptionEn,
    isPublic,
    isOfficial: ownerId === null,
    isOwner,
    isSubscribed,
    wordCount: words.length,
    learnedCount: words.filter((word) => learner.learned.has(word.globalWordId)).length,
    dueReviewCount: countDueWords(
      learner,
      words.map((word) => word.globalWordId),
    ),
  };
}

/** With its owner's name, which lists of other people are shown with. */
export async function toSharedWordList(
  context: ServerContext,
  found: VisibleList,
  learner: Learner,
): Promise<WordList> {
  const { ownerId } = found;
  const name = ownerId && (inventedLearner(ownerId)?.name ?? (await publicName(context, ownerId)));
  return { ...toWordList(found, learner), ...(name !== null && { author: { name } }) };
}

/** A word as lists and Learned Words show it: `server` is any address of the server, as the client named it. */
export function toShownWord(word: BankWord, learner: Learner, server: string) {
  const { thai, ipa, example } = word;
  const meanings = meaningsOf(learner, word);
  const shown = meanings.map(({ key, ordinal, pos, domain, zh, en }, order) => ({
    id: key,
    order,
    pos,
    domain,
    translations: { zh, en },
    examples: ordinal === 1 ? example : null,
    isUserDefined: ordinal === null,
  }));
  return {
    globalWord: {
      thai,
      ipa,
      audioUrl: spokenAddress(thai, server),
      senses: shown,
      metadata: metadataOf(word),
    },
    boundSense: { translations: shown[0].translations },
  };
}

function toListEntry(entry: ListedWord, word: BankWord, learner: Learner, server: string) {
  const progress = learner.learned.get(word.id);
  return {
    id: entry.id,
    globalWordId: word.id,
    // What the learner defined in another list isn't this list's meaning.
    ...toShownWord(
      word,
      entry.own ? withOwn(learner, word.id, entry.own) : withoutOwn(learner, word.id),
      server,
    ),
    userEntry: entry.own ?? null,
    progress: progress ? { suspendedAt: progress.suspendedAt } : null,
  };
}

function withOwn(learner: Learner, wordId: string, own: NonNullable<ListedWord['own']>): Learner {
  return { ...learner, own: new Map([[wordId, own]]) };
}

function withoutOwn(learner: Learner, wordId: string): Learner {
  return learner.own.has(wordId) ? { ...learner, own: new Map() } : learner;
}

export const MASTERY_FILTERS = ['not_learned', 'learning', 'familiar', 'mastered'] as const;
type MasteryFilter = 'not_learned' | MasteryLevel;

function plainReading(ipa: string): string {
  return ipa.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
}

/** By the Thai, its reading or a meaning. */
export async function matchesSearch({ globalWordId, own }: ListedWord, text: string): Promise<boolean> {
  const query = typedThai(text).toLowerCase();
  // To guess what a word means takes a while; its owner said so already.
  const word = own && isGuessedId(globalWordId) ? null : await wordInTurn(globalWordId);
  const meanings = word?.senses.flatMap(({ zh, en }) => [zh, en]) ?? [];
  return (
    [thaiOfGlobalId(globalWordId), own?.zh, own?.en, ...meanings].some(
      (candidate) => candidate && includesTyped(candidate, query),
    ) ||
    (word !== null && /[a-z]/.test(query) && plainReading(word.ipa).startsWith(plainReading(query)))
  );
}

interface Page {
  page: number;
  limit: number;
  filter?: string;
  search: string;
}

export async function entryPage(
  { words }: VisibleList,
  learner: Learner,
  { page, limit, filter, search }: Page,
  server: string,
) {
  const levelOf = (wordId: string): MasteryFilter => {
    const progress = learner.learned.get(wordId);
    return progress ? masteryLevel(progress) : 'not_learned';
  };
  const matching: ListedWord[] = [];
  for (const entry of words) {
    if (filter && levelOf(entry.globalWordId) !== filter) continue;
    if (!search || (await matchesSearch(entry, search))) matching.push(entry);
  }
  const data: ReturnType<typeof toListEntry>[] = [];
  for (const entry of matching.slice((page - 1) * limit, page * limit)) {
    const word = await wordInTurn(entry.globalWordId);
    if (word) data.push(toListEntry(entry, word, learner, server));
  }
  return {
    data,
    pagination: { totalPages: Math.ceil(matching.length / limit) },
  };
}
