// The lessons of units for which nobody wrote any: made from the plan, the word bank and its examples.
import {
  audioToMeaning,
  audioToThai,
  grammar,
  type Lesson,
  lesson,
  meaningToThai,
  speechRepeat,
  type Step,
  thaiToMeaning,
} from '../content/course/compose';
import { storyOf, writtenLessons } from '../content/course/plan';
import type { CourseUnit } from '../content/course/types';
import type { BankWord } from '../content/types';
import { wordById } from '../content/wordBank';
import { shuffled } from '../steadyChance';
import type { ListedUnit } from './catalogue';
import { wordsBefore, wrongByEar, wrongWords } from './choices';
import { type CanRead, readerIn, teachesScript } from './reading';
import { scriptLessons } from './scriptLessons';
import { sentences } from './sentenceSteps';
import { sentencesOf } from './unitSentences';
import { type Ask, inScriptOr, newWords, pairs, putWordTogether, recallSound, spellSound } from './wordSteps';

const PASSING_SCORE = 70;

const seeAndPick: Ask = (word, pool) => thaiToMeaning(word.thai, wrongWords(word, pool));
const hearAndPick: Ask = (word, pool) => audioToMeaning(word.thai, wrongWords(word, pool));
const findThai: Ask = (word, pool) => meaningToThai(word.thai, wrongWords(word, pool));
const hearAndFind: Ask = (word, pool) => audioToThai(word.thai, wrongByEar(word, pool));

/** Everything once more, in another order. */
function practice(words: readonly BankWord[], before: readonly BankWord[], canRead: CanRead): Step[] {
  const inOrder = shuffled(words, 'practice', ({ id }) => id);
  const half = Math.ceil(inOrder.length / 2);
  const pool = { fresh: words, known: before };
  const recall = inScriptOr(findThai, recallSound, canRead);
  const spell = inScriptOr(
    (word, readable) => (word.syllables.length > 1 ? putWordTogether : hearAndFind)(word, readable),
    spellSound,
    canRead,
  );
  const steps = inOrder.map((word, index) => [hearAndPick, recall, spell][index % 3](word, pool));
  return [
    pairs(words),
    ...steps.slice(0, half),
    speechRepeat(inOrder[0].thai),
    pairs(words.toReversed()),
    ...steps.slice(half),
    speechRepeat(inOrder[half].thai),
  ];
}

function wordLessons(unit: ListedUnit, plan: CourseUnit, canRead: CanRead): Lesson[] {
  const before = wordsBefore(unit);
  const words = plan.words.map((id) => wordById(id)!);
  const pool = { fresh: words, known: before };
  const { chosen, others } = sentencesOf(unit);
  return [
    lesson(['New words', '新词'], newWords(words, before, [seeAndPick, hearAndPick])),
    lesson(['By ear and by eye', '听一听，看一看'], practice(words, before, canRead)),
    lesson(
      ['In sentences', '连成句子'],
      [...(plan.grammar ? [grammar()] : []), ...sentences(chosen, others, pool, canRead)],
      PASSING_SCORE,
    ),
  ];
}

/** Made for who has come to this unit, or for who can read more. */
export function lessonsOf(unit: ListedUnit, canRead: CanRead = readerIn(unit)): Lesson[] {
  const written = writtenLessons(unit.id);
  const { plan } = unit;
  if (written.length > 0 || !('words' in plan)) return written;
  const made = teachesScript(plan) ? scriptLessons(unit, plan) : wordLessons(unit, plan, canRead);
  return [...made, ...storyOf(unit.id)];
}
