// Texts of questions for learners who can't read Thai yet: how words sound stands in place of their letters.
import { transcribeSentence } from '../../speech/transcribe';
import { findTaughtWord } from '../wordBank';
import { firstMeaning } from './meanings';
import type { Texts } from './types';

/** Of words that English can only describe: "classifier for books", "polite particle (men)". */
const DESCRIPTION = /\b(classifier|particle|prefix|marker)\b/;

export function howToSay(meanings: Texts): Texts {
  const [en, zh] = firstMeaning(meanings);
  return [
    DESCRIPTION.test(en) ? `Which one is the ${en}?` : `How do you say “${en}”?`,
    `“${zh}”用泰语怎么说？`,
  ];
}

export const WHAT_IS_HEARD: Texts = ['What do you hear?', '你听到的是什么？'];

export const howToSayAll = ([en, zh]: Texts): Texts => [
  `How do you say this?\n${en}`,
  `这句话用泰语怎么说？\n${zh}`,
];

/** How a sentence sounds, with a gap in place of a word; null for one that doesn't hold it once. */
export function readingWithGap(sentence: string, missing: string): string | null {
  const words = (transcribeSentence(sentence, findTaughtWord).words ?? []).filter(({ ipa }) => ipa);
  if (words.length < 2 || words.filter(({ thai }) => thai === missing).length !== 1) return null;
  return words.map(({ thai, ipa }) => (thai === missing ? '…' : ipa)).join(' ');
}

/** Without a meaning when the sentence is heard. */
export const whatIsMissing = (reading: string, [en, zh]: Texts | [] = []): Texts => [
  ['Which word is missing?', reading, en].filter(Boolean).join('\n'),
  ['缺了哪个词？', reading, zh].filter(Boolean).join('\n'),
];
