import { CONSONANT_BY_LETTER } from '../../src/features/courseContent/assets/consonants';
import type { GameDeal } from '../../src/features/gameKit/wireSchemas';
import { TRAINABLE_INITIAL_LETTERS } from '../../src/ui/thai/script/initialConsonants';
import type { ScriptMastery } from '../learning/scriptMastery';

const consonants = TRAINABLE_INITIAL_LETTERS.map(({ thaiLetter, initialSound, class: letterClass }) => {
  const { letterThaiName, sampleThai } = CONSONANT_BY_LETTER.get(thaiLetter)!;
  return {
    thaiLetter,
    initialSound,
    class: letterClass,
    thaiName: letterThaiName,
    sampleWord: sampleThai,
  };
});

/** All letters in use, with how well the learner knows them from training. */
export function consonantDeal(known: ReadonlyMap<string, ScriptMastery>): GameDeal {
  const userProgress = Object.fromEntries(
    [...known].map(([letter, { mastery, right, asked }]) => [
      letter,
      { mastery, correctCount: right, studyCount: asked },
    ]),
  );
  return { kind: 'consonants', consonants, userProgress };
}
