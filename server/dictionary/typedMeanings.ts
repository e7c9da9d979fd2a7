// Finds what a learner typed in English or Chinese, who may type what an entry shows: "a dog", "hello!", "rice; meal".
import { isRare } from '../content/wordBank';
import { readChinese } from './chineseWords';
import { readEnglish } from './englishWords';
import { type GlossLanguage, type Meaning, meaningsOf } from './glosses';

const ARTICLE = /^(an?|the) (?=\S)/;

/** What the text may stand for, likeliest first. */
function readingsOf(typed: string, language: GlossLanguage): string[] {
  const text = typed
    .toLowerCase()
    .replace(/\s+/g, ' ')
    .replace(/^the (?=\S)/, '');
  const plain = text.replace(/[(（].*?[)）]/g, '').replace(/^[\s\p{P}]+|[\s\p{P}]+$/gu, '');
  if (language === 'zh') return [text, plain, readChinese(plain)];
  const bare = plain.replace(/^to (be )?(?=\S)/, '').replace(ARTICLE, '');
  // The bank has some things only in the plural: "egg noodles". Others it has in both, but the plural only in a phrase.
  const read = [text, plain, bare, `${bare}s`, readEnglish(bare).join(' '), bare.replace(/s$/, '')];
  // Thai has verbs for a headache, toothache and a haircut.
  return [...read, `have a ${bare}`, `have ${bare}`, `get a ${bare}`];
}

/** Words that mean exactly this, best first. */
export function typedMeanings(typed: string, language: GlossLanguage): Meaning[] {
  const found: Meaning[] = [];
  for (const part of typed.split(/[;；]/)) {
    const meanings = readingsOf(part, language)
      .map((reading) => meaningsOf(reading, language))
      .filter((list) => list.length > 0);
    // "Children" are rather several of "a child" than what a rare word means.
    for (const meaning of meanings.find(([best]) => !isRare(best.word)) ?? meanings[0] ?? []) {
      if (!found.some(({ word }) => word === meaning.word)) found.push(meaning);
    }
  }
  return found;
}
