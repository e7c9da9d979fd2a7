// The word lists that learners made, with the word book that everybody has.
import { randomUUID } from 'node:crypto';

import type { ServerContext } from '../context';

/** What a word means to the owner of a list. Nobody else sees it. */
export interface OwnDefinition {
  zh?: string;
  en?: string;
  /** In full, when the definition had to be shortened. */
  note?: string;
}

export interface ListedWord {
  /** Of the entry within its list. */
  id: string;
  globalWordId: string;
  addedAt: string;
  own?: OwnDefinition;
}

export interface StoredWordList {
  id: string;
  name: string;
  nameZh: string | null;
  nameEn: string | null;
  description: string | null;
  isPublic: boolean;
  /** The word book. */
  isDefault: boolean;
  /** Oldest first. */
  words: ListedWord[];
  createdAt?: string;
}

type NewList = Pick<StoredWordList, 'name' | 'nameZh' | 'nameEn' | 'description' | 'isPublic'>;

const KIND = 'word-list';
const REPEATED_WITHIN_MS = 10 * 60 * 1000;

/** The app knows the word book by this name. */
export const WORD_BOOK_NAME = '生词本';

function newWordBook(userId: string): StoredWordList {
  return {
    id: `book-${userId}`,
    name: WORD_BOOK_NAME,
    nameZh: WORD_BOOK_NAME,
    nameEn: 'Word Book',
    description: null,
    isPublic: false,
    isDefault: true,
    words: [],
  };
}

export function openWordLists({ database: { documents } }: Pick<ServerContext, 'database'>) {
  /** The word book first, whether or not anything was ever saved to it. */
  async function listsOf(userId: string): Promise<StoredWordList[]> {
    const stored = (await documents.list(userId, KIND)).map(({ value }) => value);
    const wordBook = stored.find((list) => list.isDefault) ?? newWordBook(userId);
    return [wordBook, ...stored.filter((list) => list !== wordBook)];
  }

  async function find(userId: string, listId: string): Promise<StoredWordList | null> {
    const wordBook = newWordBook(userId);
    return (await documents.read(userId, KIND, listId)) ?? (listId === wordBook.id ? wordBook : null);
  }

  /** Changes a list of this owner. Null when it is gone: deleted meanwhile, or never theirs. */
  function change(
    userId: string,
    listId: string,
    changed: (list: StoredWordList) => StoredWordList,
  ): Promise<StoredWordList | null> {
    return documents.update(
      userId,
      KIND,
      (stored) => {
        // The word book is stored with its first word.
        const wordBook = newWordBook(userId);
        const current = stored ?? (listId === wordBook.id ? wordBook : null);
        if (!current) return null;
        const next = changed(current);
        return next === current ? stored : next;
      },
      listId,
    );
  }

  /** Answers whether the list changed. */
  async function setMembership(
    userId: string,
    list: StoredWordList,
    globalWordId: string,
    isMember: boolean,
  ): Promise<boolean> {
    let isChanged = false;
    await change(userId, list.id, (current) => {
      if (holds(current, globalWordId) === isMember) return current;
      isChanged = true;
      const words = isMember
        ? [...current.words, newEntry(globalWordId)]
        : current.words.filter((word) => word.globalWordId !== globalWordId);
      return { ...current, words };
    });
    return isChanged;
  }

  return {
    listsOf,
    find,
    change,
    setMembership,
    /** Asked for again after a lost reply, it is the list that was made then. */
    async create(userId: string, list: NewList): Promise<StoredWordList> {
      const since = new Date(Date.now() - REPEATED_WITHIN_MS).toISOString();
      const made = (await listsOf(userId)).find(
        ({ name, description, isPublic, words, createdAt = '' }) =>
          name === list.name &&
          description === list.description &&
          isPublic === list.isPublic &&
          words.length === 0 &&
          createdAt > since,
      );
      if (made) return made;
      const created = {
        ...list,
        id: randomUUID(),
        isDefault: false,
        words: [],
        createdAt: new Date().toISOString(),
      };
      await documents.write(userId, KIND, created, created.id);
      return created;
    },
    remove(userId: string, listId: string): Promise<void> {
      return documents.remove(userId, KIND, listId);
    },
    /** Those that learners share with everybody. */
    async shared(): Promise<{ owner: string; list: StoredWordList }[]> {
      const found = await documents.search(KIND, { fields: { isPublic: true } });
      return found.map(({ owner, value }) => ({ owner, list: value }));
    },
    async isInAnyList(userId: string, globalWordId: string): Promise<boolean> {
      return (await listsOf(userId)).some((list) => holds(list, globalWordId));
    },
  };
}

export function newEntry(globalWordId: string, own?: OwnDefinition): ListedWord {
  return { id: randomUUID(), globalWordId, addedAt: new Date().toISOString(), ...(own && { own }) };
}

export function holds(list: StoredWordList, globalWordId: string): boolean {
  return list.words.some((word) => word.globalWordId === globalWordId);
}
