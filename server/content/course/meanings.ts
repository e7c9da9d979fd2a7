import type { BankWord } from '../types';

/** The meanings that a text lists; a whole sentence is one. */
export const glosses = (text: string): string[] =>
  (/[.!?。！？]$/.test(text) ? [text] : text.split(/[;；,，/]/))
    .map((gloss) =>
      gloss
        .toLowerCase()
        .replace(/\(.*?\)|（.*?）/g, '')
        .replace(/^\s*(to|a|an|the) /, '')
        .trim(),
    )
    .filter((gloss) => gloss !== '');

export const wordGlosses = (word: BankWord): string[] =>
  word.senses.flatMap(({ en, zh }) => [...glosses(en), ...glosses(zh)]);
