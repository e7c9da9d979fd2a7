// The word lists that a learner made, with the word book that everybody has.
import { randomUUID } from 'node:crypto';

import type { ServerContext } from '../context';

export interface ListedWord {
  /** Of the entry within its list. */
  id: string;
  globalWordId: string;
  addedAt: string;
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
}

type NewList = Pick<StoredWordList, 'name' | 'nameZh' | 'nameEn' | 'description' | 'isPublic'>;

const KIND = 'word-list';

function newWordBook(userId: string): StoredWordList {
  return {
    id: `book-${userId}`,
    name: '生词本',
    nameZh: '生词本',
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

  /** Answers whether the list changed. */
  async function setMembership(
    userId: string,
    list: StoredWordList,
    globalWordId: string,
    isMember: boolean,
  ): Promise<boolean> {
    let isChanged = false;
    await documents.update(
      userId,
      KIND,
      (stored) => {
        // The word book is stored with its first word. Any other list that isn't there was deleted meanwhile.
        const current = stored ?? (list.isDefault ? list : null);
        if (!current || holds(current, globalWordId) === isMember) return stored;
        isChanged = true;
        const added = { id: randomUUID(), globalWordId, addedAt: new Date().toISOString() };
        const words = isMember
          ? [...current.words, added]
          : current.words.filter((word) => word.globalWordId !== globalWordId);
        return { ...current, words };
      },
      list.id,
    );
    return isChanged;
  }

  return {
    listsOf,
    setMembership,
    async create(userId: string, list: NewList): Promise<StoredWordList> {
      const created = { ...list, id: randomUUID(), isDefault: false, words: [] };
      await documents.write(userId, KIND, created, created.id);
      return created;
    },
    async isInAnyList(userId: string, globalWordId: string): Promise<boolean> {
      return (await listsOf(userId)).some((list) => holds(list, globalWordId));
    },
  };
}

export function holds(list: StoredWordList, globalWordId: string): boolean {
  return list.words.some((word) => word.globalWordId === globalWordId);
}
