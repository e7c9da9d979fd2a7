// Finds what a learner typed in English or Chinese, who may type what an entry shows: "a dog", "hello!", "rice; meal".
import { isRare } from '../content/wordBank';
import { readChinese } from './chineseWords';
import { isMeant, withWordsMeant } from './englishSearches';
import { readEnglish, stemsOf } from './englishWords';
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

const RELATED: [ending: RegExp, rest: string][] = [
  // American spellings
  [/or(?=s?$|ed$|ing$|hood)/, 'our'],
  [/iz(?=e|ing|ation)/, 'is'],
  [/ter$/, 'tre'],
  [/ense$/, 'ence'],
  // Thai says "quick" for "quickly", too, and has "big" in "bigger".
  [/ly$/, ''],
  [/ally$/, ''],
  [/ly$/, 'le'],
  [/ily$/, 'y'],
  [/ness$/, ''],
  [/iness$/, 'y'],
  [/^(?:more|most) /, ''],
];

const SHORTEST_STEM = 3;

/** What comes closest to an English text that nothing means exactly. */
function relatedReadings(typed: string): string[] {
  const [, plain] = readingsOf(typed, 'en');
  return [plain, readEnglish(plain).join(' ')]
    .flatMap((text) => [
      ...RELATED.flatMap(([ending, rest]) => (ending.test(text) ? text.replace(ending, rest) : [])),
      ...stemsOf(text),
    ])
    .flatMap((text) => [text, readEnglish(text).join(' ')])
    .filter((text) => text.length >= SHORTEST_STEM);
}

/** Words that mean exactly this, best first. */
export function typedMeanings(typed: string, language: GlossLanguage): Meaning[] {
  const found: Meaning[] = [];
  const meaningsOfEach = (readings: string[]) =>
    readings
      .map((reading) => withWordsMeant(reading, meaningsOf(reading, language)))
      .filter((list) => list.length > 0);
  for (const part of typed.split(/[;；]/)) {
    const exact = meaningsOfEach(readingsOf(part, language));
    const meanings = exact.length > 0 || language === 'zh' ? exact : meaningsOfEach(relatedReadings(part));
    // "Children" are rather several of "a child" than what a rare word means.
    const usual = meanings.find(([best]) => isMeant(best) || !isRare(best.word));
    for (const meaning of usual ?? meanings[0] ?? []) {
      if (!found.some(({ word }) => word === meaning.word)) found.push(meaning);
    }
  }
  return found;
}
