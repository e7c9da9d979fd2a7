import type { WordList } from '../types';

/** The word book is known by its name alone, which replies give in the script that is displayed. */
export const WORDBOOK_NAME = '生词本';
const WORDBOOK_NAMES = [WORDBOOK_NAME, '生詞本'];

export function isWordbookList({
  name,
  nameZh,
  nameEn,
}: Pick<WordList, 'name' | 'nameZh' | 'nameEn'>): boolean {
  return [name, nameZh, nameEn].some((text) => typeof text === 'string' && WORDBOOK_NAMES.includes(text));
}

export function findWordbook<List extends Pick<WordList, 'name' | 'nameZh' | 'nameEn'>>(
  lists: readonly List[],
): List | undefined {
  return lists.find(isWordbookList);
}
