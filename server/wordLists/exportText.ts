import type { GlossLanguage } from '../dictionary/glosses';
import { thaiOfGlobalId, wordByGlobalId } from '../dictionary/guessedWords';
import type { ListedWord } from './wordLists';

/** One word a line with its meaning, as the import reads it again. */
export function exportText(words: ListedWord[], language: GlossLanguage): string {
  return words
    .map(({ globalWordId, own }) => {
      const meaning = own
        ? (own.note ?? own[language] ?? own.zh ?? own.en)
        : wordByGlobalId(globalWordId)?.senses[0][language];
      return meaning ? `${thaiOfGlobalId(globalWordId)}\t${meaning}\n` : '';
    })
    .join('');
}
