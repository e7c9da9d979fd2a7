/**
 * How Thais say something, and what means the same in English and Chinese. The first of the texts between "|" is the
 * translation, the others are understood as well. A name in braces is a gap, such as "{thing}" and "{thing2}": what may
 * stand there has lines of its own in `parts/`, or is a word of the bank.
 *
 * Thai stands without "I" where nobody says it, and without what only makes it polite.
 */
export type Line = [th: string, en: string, zh: string, classifier?: string];
