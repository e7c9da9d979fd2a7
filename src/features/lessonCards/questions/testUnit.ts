/** What the questions of tests are about. */
import { makeWord, textIn, unitWith } from '@/features/courseContent/testUnit';
import type { CourseUnitV3 } from '@/features/courseContent/types';

/** หมา and แมว are words; "s1" is แมว กิน ปลา. */
export const TEST_UNIT: CourseUnitV3 = {
  ...unitWith([], [makeWord('หมา'), makeWord('แมว')]),
  sentences: [
    {
      id: 's1',
      thai: 'แมวกินปลา',
      ipa: 'mɛɛw gin bplaa',
      translations: textIn('The cat eats fish.'),
      words: ['แมว', 'กิน', 'ปลา'].map((thai) => ({ thai, translations: textIn(`word ${thai}`) })),
    },
  ],
  practicalPhrases: [{ id: 'p1', thai: 'สวัสดี', ipa: 'sawatdii', translations: textIn('hello') }],
};
