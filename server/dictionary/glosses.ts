// What the bank's words mean, as single words and phrases to search by.
import type { BankWord } from '../content/types';
import { words } from '../content/wordBank';

export type GlossLanguage = 'zh' | 'en';

export function glossLanguage(locale: unknown): GlossLanguage {
  return locale === 'en' ? 'en' : 'zh';
}

/** "to eat (polite); meal" gives "eat" and "meal", "好吃的（俗）" gives "好吃的" and "好吃". */
function readGlosses(text: string, language: GlossLanguage): string[] {
  const glosses = text
    .replace(/[(（].*?[)）]/g, '')
    .split(/[;；,，、/]/)
    .map((gloss) => gloss.trim().toLowerCase())
    .flatMap((gloss) => {
      if (language === 'en') return gloss.replace(/^to (be )?/, '');
      return gloss.length > 1 && gloss.endsWith('的') ? [gloss, gloss.slice(0, -1)] : gloss;
    });
  return glosses.filter((gloss) => gloss !== '' && gloss !== '……');
}

export function glossesOf(word: BankWord, language: GlossLanguage): string[] {
  return word.senses.flatMap((sense) => readGlosses(sense[language], language));
}

/** How common a word is: in how many of the bank's sentences it stands. */
function countUses({ thai }: BankWord): number {
  return words.filter(({ example }) => example.th.includes(thai)).length;
}

function indexGlosses(language: GlossLanguage): ReadonlyMap<string, BankWord[]> {
  const index = new Map<string, BankWord[]>();
  for (const word of words) {
    for (const gloss of new Set(glossesOf(word, language))) {
      index.set(gloss, [...(index.get(gloss) ?? []), word]);
    }
  }
  // The word whose first meaning it is goes before one that means it among other things, then the more common one.
  for (const [gloss, found] of index) {
    const place = (word: BankWord) => glossesOf(word, language).indexOf(gloss);
    found.sort((a, b) => place(a) - place(b) || countUses(b) - countUses(a));
  }
  return index;
}

const indexes = { zh: indexGlosses('zh'), en: indexGlosses('en') };

/** Best first. */
export function wordsMeaning(gloss: string, language: GlossLanguage): BankWord[] {
  return indexes[language].get(gloss.trim().toLowerCase()) ?? [];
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
      (sense) => partsOfSpeech.includes(sense.pos) && readGlosses(sense[language], language).includes(gloss),
    ),
  );
}
