/** Units for tests. */
import type { CourseV3Card } from './cardTypes';
import type { CourseUnitV3, CourseV3VocabItem, I18nTextV3 } from './types';

export function textIn(en: string): I18nTextV3 {
  return { en, zh: en, 'zh-Hant': en, ko: en, ja: en };
}

export function makeWord(thai: string): CourseV3VocabItem {
  const spoken = { thai, ipa: 'maa', translations: textIn(`meaning of ${thai}`) };
  return { slug: `w-${thai}`, ...spoken, exampleSentence: spoken };
}

/** With one lesson. */
export function unitWith(cards: CourseV3Card[], vocabulary: CourseV3VocabItem[] = []): CourseUnitV3 {
  return {
    schemaVersion: 3,
    unit: {
      level: 'LEVEL_1',
      order: 2,
      kind: 'unit',
      titles: textIn('Order a drink'),
      descriptions: textIn('Cold or hot?'),
    },
    vocabulary,
    subLessons: [
      { order: 1, titles: textIn('First'), flow: cards.map((card, index) => ({ step: index + 1, card })) },
    ],
  };
}
