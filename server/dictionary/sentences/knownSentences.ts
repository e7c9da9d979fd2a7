// Sentences that are known as a whole: those of the word bank, and the lines without a gap.
import { words } from '../../content/wordBank';
import { MENS_I } from '../../thai/spokenWords';
import { spelledOut } from '../englishWords';
import type { GlossLanguage } from '../glosses';
import { rewrite, type Rewriting } from '../rewrite';
import { textsOf } from './lines';
import { phrases } from './phrases';
import { isRough } from './roughSentences';

/** Without what only makes it polite, and who says it: men say ผม, and women ดิฉัน, where anybody says ฉัน. */
const AS_ANYBODY: Rewriting[] = [
  [/(?:ครับ|ค่ะ|คะ)(?=\s|$)/g, ''],
  [new RegExp(`${MENS_I}|ดิฉัน`, 'g'), 'ฉัน'],
];

/** The same with and without "please". */
const keyOf = (text: string): string =>
  spelledOut(text)
    .replace(/^please (?=\w)|(?<=\w),? please(?=\W*$)/g, '')
    .replace(/[\s\p{P}]+/gu, '');

function indexSentences(language: GlossLanguage): ReadonlyMap<string, string> {
  const lines = phrases.flatMap((line) =>
    textsOf(line, language).map((text): [string, string] => [text, line[0]]),
  );
  // Of sentences that mean the same, the last one counts: a line, or else the one with the most usual word.
  return new Map([
    ...words
      .toReversed()
      .filter(({ example }) => !isRough(example.th))
      .map(({ example }) => [keyOf(example[language]), rewrite(example.th, AS_ANYBODY).trim()] as const),
    ...lines
      .filter(([text]) => text && !text.includes('{'))
      .map(([text, thai]) => [keyOf(text), thai] as const),
  ]);
}

const sentences = { en: indexSentences('en'), zh: indexSentences('zh') };

export const knownSentence = (text: string, language: GlossLanguage): string | undefined =>
  sentences[language].get(keyOf(text));
