// Which word lists a learner can see and studies from: their own, the app's, and those that others share.
import type { Context } from 'hono';

import type { ServerContext } from '../context';
import type { Database } from '../database';
import { isGuessedId } from '../dictionary/guessedWords';
import { refusal } from '../refusal';
import { textOf } from '../requestFields';
import { officialLists, readyList, sharedReadyLists } from './readyLists';
import { TEXTS } from './texts';
import { type ListedWord, openWordLists, type StoredWordList } from './wordLists';

/** A list as one learner sees it. */
export interface VisibleList {
  list: StoredWordList & { descriptionZh?: string; descriptionEn?: string };
  /** Null for one of the app's own. */
  ownerId: string | null;
  isOwner: boolean;
  isSubscribed: boolean;
  /** Without the definitions of other people, and without words that have no other meaning. */
  words: ListedWord[];
}

type Subscriptions = Record<string, boolean>;

const KIND = 'subscriptions';

function readSubscriptions({ database }: ServerContext, userId: string): Promise<Subscriptions> {
  return database.documents.read(userId, KIND).then((stored) => stored ?? {});
}

function withoutDefinitions(words: ListedWord[]): ListedWord[] {
  return words
    .filter(({ own, globalWordId }) => !own || !isGuessedId(globalWordId))
    .map(({ id, globalWordId, addedAt }) => ({ id, globalWordId, addedAt }));
}

function seenBy(
  userId: string,
  subscriptions: Subscriptions,
  list: StoredWordList,
  ownerId: string | null,
): VisibleList {
  const isOwner = ownerId === userId;
  return {
    list,
    ownerId,
    isOwner,
    isSubscribed: subscriptions[list.id] ?? isOwner,
    words: isOwner ? list.words : withoutDefinitions(list.words),
  };
}

/** One of the app's own, or somebody's that everybody may see. */
async function findPublic({ database }: ServerContext, listId: string) {
  const ready = readyList(listId);
  if (ready) return { list: ready, ownerId: ready.ownerId };
  const [found] = await database.documents.search('word-list', { id: listId });
  return found?.value.isPublic ? { list: found.value, ownerId: found.owner } : null;
}

/** Null for a list that isn't there, and for somebody else's that is private. */
export async function findList(
  context: ServerContext,
  userId: string,
  listId: string,
): Promise<VisibleList | null> {
  const own = await openWordLists(context).find(userId, listId);
  const found = own ? { list: own, ownerId: userId } : await findPublic(context, listId);
  return found && seenBy(userId, await readSubscriptions(context, userId), found.list, found.ownerId);
}

/** The list, or a 404 to the caller. */
export async function requireList(
  c: Context,
  context: ServerContext,
  userId: string,
  listId: unknown,
): Promise<VisibleList> {
  const found = await findList(context, userId, textOf(listId));
  if (!found) throw refusal(c, 404, TEXTS.notFound, 'WORD_LIST_NOT_FOUND');
  return found;
}

/** The learner's own lists, the word book first, then those of others that they joined. */
export async function listsOfLearner(context: ServerContext, userId: string): Promise<VisibleList[]> {
  const subscriptions = await readSubscriptions(context, userId);
  const own = await openWordLists(context).listsOf(userId);
  const joined = Object.keys(subscriptions).filter(
    (id) => subscriptions[id] && !own.some((list) => list.id === id),
  );
  const others = await Promise.all(joined.map((id) => findPublic(context, id)));
  return [...own.map((list) => ({ list, ownerId: userId })), ...others.filter((found) => found !== null)].map(
    ({ list, ownerId }) => seenBy(userId, subscriptions, list, ownerId),
  );
}

/** Those that they take new words and reviews from. */
export async function studiedLists(context: ServerContext, userId: string): Promise<VisibleList[]> {
  return (await listsOfLearner(context, userId)).filter(({ isSubscribed }) => isSubscribed);
}

/** What learners share, the newest first; then what was there from the first day. */
export async function sharedLists(context: ServerContext, userId: string): Promise<VisibleList[]> {
  const subscriptions = await readSubscriptions(context, userId);
  const shared = await openWordLists(context).shared();
  return [
    ...shared.reverse().map(({ owner, list }) => seenBy(userId, subscriptions, list, owner)),
    ...sharedReadyLists.map((list) => seenBy(userId, subscriptions, list, list.ownerId)),
  ];
}

export async function listsOfTheApp(context: ServerContext, userId: string): Promise<VisibleList[]> {
  const subscriptions = await readSubscriptions(context, userId);
  return officialLists.map((list) => seenBy(userId, subscriptions, list, null));
}

export async function subscribe(
  { database }: ServerContext,
  userId: string,
  { list, isOwner }: VisibleList,
  isSubscribed: boolean,
): Promise<void> {
  await database.documents.update(userId, KIND, (stored) => {
    const { [list.id]: _, ...others } = stored ?? {};
    // Owners subscribe without being asked.
    return isSubscribed === isOwner ? others : { ...others, [list.id]: isSubscribed };
  });
  if (!isSubscribed) await dropCurrentList(database, userId, list.id);
}

/** Who joins the list again later hasn't chosen it again. */
async function dropCurrentList({ documents }: Database, userId: string, listId: string): Promise<void> {
  await documents.update(userId, 'current-word-list', (id) => (id === listId ? null : id));
}

async function subscribersOf({ database }: ServerContext, listId: string): Promise<string[]> {
  const found = await database.documents.search(KIND, { fields: { [listId]: true } });
  return found.map(({ owner }) => owner);
}

/** Others, that is: for an owner nothing is stored. */
export async function hasSubscribers(context: ServerContext, listId: string): Promise<boolean> {
  return (await subscribersOf(context, listId)).length > 0;
}

export async function endSubscriptions(context: ServerContext, listId: string): Promise<void> {
  for (const subscriber of await subscribersOf(context, listId)) {
    await context.database.documents.update(subscriber, KIND, (stored) => {
      const { [listId]: _, ...others } = stored ?? {};
      return others;
    });
    await dropCurrentList(context.database, subscriber, listId);
  }
}

/** Null while the learner studies from all lists; also once the one that they had chosen is gone. */
export async function currentListId(
  { database }: ServerContext,
  userId: string,
  studied: VisibleList[],
): Promise<string | null> {
  const id = await database.documents.read(userId, 'current-word-list');
  return studied.some(({ list }) => list.id === id) ? id : null;
}
