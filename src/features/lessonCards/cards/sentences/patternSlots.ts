import type { CourseV3CardOf, ThaiReading } from '@/features/courseContent/cardTypes';
import type { LocaleV3 } from '@/features/courseContent/types';
import type { VocabIndex } from '@/features/lessonKit/cards/cardProps';

type PatternSlot = CourseV3CardOf<'pattern'>['slots'][number];

export interface SlotWord extends ThaiReading {
  key: string;
  translation: string;
}

/** The words that fit a slot. Those that the unit doesn't know are left out. */
export function resolveSlotWords(slot: PatternSlot, vocabIndex: VocabIndex, locale: LocaleV3): SlotWord[] {
  return slot.options.flatMap((option) => {
    const word = option.slug === undefined ? option : vocabIndex.get(option.slug);
    if (!word) return [];
    const { thai, ipa, translations } = word;
    return [{ key: option.slug ?? thai, thai, ipa, translation: translations[locale] }];
  });
}

/** The chosen words in their order. Where the chosen one is gone, the slot's first stands in. */
export function fillPattern(slots: SlotWord[][], chosenKeys: string[]): ThaiReading {
  const picks = slots.flatMap(
    (words, slot) => words.find(({ key }) => key === chosenKeys[slot]) ?? words.slice(0, 1),
  );
  return {
    thai: picks.map(({ thai }) => thai).join(' '),
    ipa: picks.map(({ ipa }) => ipa).join(' '),
  };
}
