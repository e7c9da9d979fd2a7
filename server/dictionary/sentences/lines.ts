/**
 * How Thais say something, and what means the same in English and Chinese. The first of the texts between "|" is the
 * translation, the others are understood as well. A name in braces is a gap, such as "{thing}" and "{thing2}": what may
 * stand there has lines of its own in `parts/`, or is a word of the bank.
 *
 * Thai stands without "I" where nobody says it, and without what only makes it polite. English and Chinese need no second
 * text for "please", an article, a contraction or another form of a word: `tokens.ts` reads them alike.
 */
export type Line = [th: string, en: string, zh: string, classifier?: string];

export type Language = 'th' | 'en' | 'zh';

const COLUMNS = { th: 0, en: 1, zh: 2 } as const;

/** All that it is read by in a language. Out of Thai, the first one is said. */
export const textsOf = (line: Line, language: Language): string[] => line[COLUMNS[language]].split('|');
