// How Thai is read, beside the Thai itself, for those who can't read it yet.
import type { GlossLanguage } from '../dictionary/glosses';
import { plainReading, readingOf } from '../dictionary/soundKey';

/** The text with the reading of its Thai words behind them, for those who can't read them yet. */
export function withReadings(text: string, locale: GlossLanguage): string {
  const told = new Set<string>();
  return text.replace(
    /([\u0e00-\u0e7f]+(?:[ /]+[\u0e00-\u0e7f]+)*)(?!\s*[(（\u0e00-\u0e7f])( ?)/gu,
    (whole, thai: string, space: string, at: number) => {
      const reading = text[at - 1] === '-' || told.has(thai) ? '' : readingOf(thai);
      told.add(thai);
      if (!reading) return whole;
      // Full-width brackets bring their own space.
      return locale === 'en' ? `${thai} (${reading})${space}` : `${thai}（${reading}）`;
    },
  );
}

/** So for a whole text: under a line that is all Thai, else behind the words. */
export function withReadingLines(text: string, locale: GlossLanguage): string {
  const lines = text.split('\n');
  return lines
    .map((line, at) => {
      if (!/[ก-ฮ]/.test(line)) return line;
      if (/[a-z]|\p{Script=Han}/iu.test(line)) return withReadings(line, locale);
      const isRead = /^[\s(（[]*[a-zɛɔəʉà-ǜ]/u.test(lines[at + 1] ?? '');
      return isRead ? line : `${line}\n${readingOf(line)}`;
    })
    .join('\n');
}

const LATIN_WORDS = /\p{Script=Latin}[\p{Script=Latin}\p{M}]*/gu;
const MARKED = /[^a-z\s\p{P}]/u;

/**
 * What somebody copied from a reading, as others type it: "kɔ̌ɔ kéek chín nʉ̀ng" becomes "ko kek chin nueng". Names keep their
 * accents.
 */
export function withoutToneMarks(text: string): string {
  const plain = text.normalize('NFC');
  const words = plain.match(LATIN_WORDS) ?? [];
  const isReading = words.filter((word) => MARKED.test(word.toLowerCase())).length * 3 >= words.length;
  return plain.replace(LATIN_WORDS, (word) =>
    word === word.toLowerCase() && (isReading || MARKED.test(word))
      ? plainReading(word).replace(/([eiou])\1/g, '$1')
      : word,
  );
}
