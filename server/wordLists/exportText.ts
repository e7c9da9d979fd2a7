import type { GlossLanguage } from '../dictionary/glosses';
import { thaiOfGlobalId, wordInTurn } from '../dictionary/guessedWords';
import type { ListedWord } from './wordLists';

/** One word a line with its meaning, as the import reads it again. */
export async function exportText(words: ListedWord[], language: GlossLanguage): Promise<string> {
  let text = '';
  for (const { globalWordId, own } of words) {
    const meaning = own
      ? (own.note ?? own[language] ?? own.zh ?? own.en)
      : (await wordInTurn(globalWordId))?.senses[0][language];
    if (meaning) text += `${thaiOfGlobalId(globalWordId)}\t${meaning}\n`;
  }
  return text;
}
