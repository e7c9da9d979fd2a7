// What the bank's words mean, as single words and phrases to search by.
import type { BankSense, BankWord } from '../content/types';
import { isTaught, taughtWords, words } from '../content/wordBank';

export type GlossLanguage = 'zh' | 'en';

/** A word with the sense that was looked for. */
export interface Meaning {
  word: BankWord;
  sense: BankSense;
}

export function glossLanguage(locale: unknown): GlossLanguage {
  return locale === 'en' ? 'en' : 'zh';
}

/** Of a text that isn't Thai. */
export function languageOf(text: string): GlossLanguage {
  return /[\u3400-\u9fff]/.test(text) ? 'zh' : 'en';
}

/** "to eat (polite); meal" gives "eat" and "meal", "好吃的（俗）" gives "好吃的" and "好吃". */
export function writtenGlosses(text: string, language: GlossLanguage): string[] {
  const glosses = text
    .replace(/[(（].*?[)）]/g, '')
    .split(/[;；,，、/]/)
    .map((gloss) => gloss.trim())
    .flatMap((gloss) => {
      if (language === 'en') return withoutTo(gloss);
      return gloss.length > 1 && gloss.endsWith('的') ? [gloss, gloss.slice(0, -1)] : gloss;
    });
  return glosses.filter((gloss) => gloss !== '' && gloss !== '……');
}

function readGlosses(text: string, language: GlossLanguage): string[] {
  return writtenGlosses(text, language).map((gloss) => gloss.toLowerCase());
}

/** The first one as it is written: names have a capital. */
export function mainGloss(word: BankWord, language: GlossLanguage): string {
  return word.senses.flatMap((sense) => writtenGlosses(sense[language], language))[0];
}

/** As an entry tells them, in one line. */
export function allMeanings({ senses }: BankWord, language: GlossLanguage): string {
  return senses.map((sense) => sense[language]).join(language === 'en' ? '; ' : '；');
}

function withoutTo(english: string): string {
  return english.replace(/^to (be )?/, '');
}

const readSenses = { zh: new WeakMap<BankSense, string[]>(), en: new WeakMap<BankSense, string[]>() };

export function senseGlosses(sense: BankSense, language: GlossLanguage): string[] {
  const known = readSenses[language].get(sense);
  if (known) return known;
  const glosses = readGlosses(sense[language], language);
  readSenses[language].set(sense, glosses);
  return glosses;
}

export function glossesOf(word: BankWord, language: GlossLanguage): string[] {
  return word.senses.flatMap((sense) => senseGlosses(sense, language));
}

/** Crude words and second spellings: they are known, but nobody is to learn them for want of a better look. */
export function isLastChoice({ en }: BankSense): boolean {
  return /\(.*\b(?:vulgar|rude|spelling)\b.*\)/.test(en);
}

/** How common a taught word is: in how many of their sentences it stands. The others stand in the order of use. */
function countUses(word: BankWord): number {
  if (!isTaught(word)) return 0;
  return taughtWords.filter(({ example }) => example.th.includes(word.thai)).length;
}

function indexGlosses(language: GlossLanguage): ReadonlyMap<string, Meaning[]> {
  const index = new Map<string, (Meaning & { place: number })[]>();
  for (const word of words) {
    const glosses = word.senses.flatMap((sense) =>
      senseGlosses(sense, language).map((gloss) => ({ sense, gloss })),
    );
    glosses.forEach(({ sense, gloss }, place) => {
      // Nobody looks for "the moon" apart from "moon".
      for (const key of new Set([gloss, gloss.replace(/^the /, '')])) {
        const found = index.get(key) ?? [];
        if (!found.some((meaning) => meaning.word === word))
          index.set(key, [...found, { word, sense, place }]);
      }
    });
  }
  // Taught words go before others, the word whose first meaning it is before one that means it among other things, then
  // the more common one.
  for (const found of index.values()) {
    found.sort(
      (a, b) =>
        Number(isTaught(b.word)) - Number(isTaught(a.word)) ||
        Number(isLastChoice(a.sense)) - Number(isLastChoice(b.sense)) ||
        a.place - b.place ||
        countUses(b.word) - countUses(a.word),
    );
  }
  return index;
}

const indexes = { zh: indexGlosses('zh'), en: indexGlosses('en') };

/** Best first. */
export function meaningsOf(gloss: string, language: GlossLanguage): Meaning[] {
  return indexes[language].get(withoutTo(gloss.trim().toLowerCase())) ?? [];
}

/** Whether taught words say it, one by one. */
function isPlain(gloss: string, language: GlossLanguage): boolean {
  return (language === 'en' ? gloss.split(' ') : [...gloss]).every((part) => {
    const [best] = meaningsOf(part, language);
    return best !== undefined && isTaught(best.word);
  });
}

/**
 * For translations. Others than taught words only stand for their first meaning, and for what taught ones can't say: "he
 * works in" isn't "he slips in". A single Chinese character is rather a part of a word.
 */
export function wordsMeaning(gloss: string, language: GlossLanguage): BankWord[] {
  const meanings = meaningsOf(gloss, language);
  const found = meanings.map(({ word }) => word);
  const taught = found.filter(isTaught);
  if (taught.length > 0 || (language === 'zh' && gloss.length === 1)) return taught;
  // A "train station" is one thing, whatever "train" and "station" are.
  const things = meanings.filter(({ sense }) => sense.pos === 'n' && / /.test(gloss));
  if (things.length > 0 || isPlain(gloss, language)) return things.map(({ word }) => word);
  return found.filter((word) => senseGlosses(word.senses[0], language)[0] === withoutTo(gloss));
}

/** The best word that has the meaning as one of these parts of speech. */
export function wordUsedAs(
  partsOfSpeech: string[] | undefined,
  gloss: string,
  language: GlossLanguage,
): BankWord | undefined {
  if (!partsOfSpeech) return undefined;
  return wordsMeaning(gloss, language).find((word) =>
    word.senses.some(
      (sense) => partsOfSpeech.includes(sense.pos) && senseGlosses(sense, language).includes(gloss),
    ),
  );
}
