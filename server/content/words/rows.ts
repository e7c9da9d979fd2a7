// How the word files are written: short rows, so that a word is one line to read and to add.

import type { BankSense } from '../types';

interface RowExtras {
  /** Further senses: part of speech, Chinese, English. */
  also?: [pos: string, zh: string, en: string][];
  domain?: string;
  /** Thai classifiers, separated by ";"; each is a word of the bank itself. */
  cl?: string;
  /** Thai synonyms, separated by ";". */
  syn?: string;
}

/**
 * The id goes without its "w-". The syllables stand as written, separated by spaces, each followed by "=" and the
 * way it is spoken where that differs: "ส=สะ นุก=หฺนุก". A letter with ์ needs no such note.
 */
export type WordRow = [
  id: string,
  syllables: string,
  pos: BankSense['pos'],
  zh: string,
  en: string,
  exampleTh: string,
  exampleZh: string,
  exampleEn: string,
  extras?: RowExtras,
];

export interface WordTopic {
  /** Field of use of every word in the file that names none itself. */
  domain?: string;
  /** The most used first. */
  rows: WordRow[];
  /** Words that are used less than the rows of any topic. */
  rarer?: WordRow[];
}
