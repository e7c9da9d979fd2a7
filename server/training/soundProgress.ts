// What the set-up pages of the sound trainings show: every letter or vowel with how well the learner knows it.
import type { IpaProgressResponse, SoundProgress, SoundType } from '../../src/features/training/sounds/types';
import { FINAL_LETTERS_DATA } from '../../src/ui/thai/script/finalConsonants';
import { INITIAL_LETTERS_DATA } from '../../src/ui/thai/script/initialConsonants';
import { VOWEL_GROUPS } from '../../src/ui/thai/script/vowelGroups';
import { isDue } from '../learning/schedule';
import { isMastered, type ScriptMastery } from '../learning/scriptMastery';
import { isAsked } from './soundQuiz';

type Shown = Omit<SoundProgress, 'mastery' | 'isDue' | 'skipTraining'>;

const items: Record<SoundType, readonly [item: string, Shown][]> = {
  initials: INITIAL_LETTERS_DATA.map(({ thaiLetter, initialSound }) => [
    thaiLetter,
    { thaiLetter, ipa: initialSound },
  ]),
  vowels: VOWEL_GROUPS.flatMap(({ vowels }) =>
    vowels.map(({ pattern, ipa, length, example }): [string, Shown] => [
      pattern,
      { pattern, ipa, length, example },
    ]),
  ),
  finals: FINAL_LETTERS_DATA.map(({ thaiLetter, finalSound }) => [thaiLetter, { thaiLetter, finalSound }]),
};

const LIST_NAMES = { initials: 'letters', vowels: 'patterns', finals: 'finals' } as const;

const COMPLETE = 100;

export function soundProgress(
  type: SoundType,
  known: ReadonlyMap<string, ScriptMastery>,
  today: Date,
): IpaProgressResponse {
  const list = items[type].map(([item, shown]): SoundProgress => {
    const mastery = known.get(item);
    return {
      ...shown,
      mastery: mastery?.mastery ?? 0,
      ...(isAsked(type, item) ? { isDue: !!mastery && isDue(mastery, today) } : { skipTraining: true }),
    };
  });
  const asked = items[type].map(([item]) => item).filter((item) => isAsked(type, item));
  const begun = asked.flatMap((item) => known.get(item) ?? []);
  const masteredCount = begun.filter(isMastered).length;
  return {
    stats: {
      total: asked.length,
      newCount: asked.length - begun.length,
      learningCount: begun.length - masteredCount,
      masteredCount,
      // As many as the page marks.
      dueCount: begun.filter((one) => one.mastery < COMPLETE && isDue(one, today)).length,
    },
    [LIST_NAMES[type]]: list,
  };
}
