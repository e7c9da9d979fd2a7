import type { DictionaryWordListChoice } from '@/features/words/types';

/** The words that a list will hold once the choice is sent. */
export function wordCountAfter(list: DictionaryWordListChoice, isSelected: boolean): number {
  return list.wordCount - Number(list.containsWord) + Number(isSelected);
}

export function isChoiceChanged(lists: DictionaryWordListChoice[], selection: string[]): boolean {
  return lists.some((list) => list.containsWord !== selection.includes(list.id));
}

/** A list made just now stands right after the word book. The server may have had one of this name. */
export function withNewList(
  lists: DictionaryWordListChoice[],
  { id, name }: { id: string; name: string },
): DictionaryWordListChoice[] {
  if (lists.some((list) => list.id === id)) return lists;
  const created = { id, name, wordCount: 0, isDefault: false, containsWord: false };
  return [...lists.slice(0, 1), created, ...lists.slice(1)];
}
