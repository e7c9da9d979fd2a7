// Words that are asked in a sentence: as lessons ask for sentences, and only in those that the learner knows from there.
import type { CourseV3Question } from '../../src/features/courseContent/cardTypes';
import type { CourseV3PracticalPhrase, CourseV3Sentence } from '../../src/features/courseContent/types';
import { shuffleArray } from '../../src/features/gameKit/seededRandom';
import { composeUnit, lesson, type Step } from '../content/course/compose';
import type { Texts } from '../content/course/types';
import { wordsInPlace } from '../content/course/wordsInPlace';
import type { BankWord } from '../content/types';
import { taughtWords } from '../content/wordBank';
import { askSentence, FILL_IN, isPolite, REVIEW_WAYS, type Sentence } from '../course/sentenceSteps';
import { isKnown } from '../course/unitSentences';
import type { Card } from '../learning/cards';
import type { Learner, Meaning } from '../learning/learner';
import { canBeLeftOut } from './gaps';
import { areTooNear } from './wrongAnswers';

/** Before that, the word alone is hard enough. */
const FIRST_STEP = 3;
/** One word in so many. */
const EVERY = 3;
const FEWEST_ANSWERS = 3;

export interface Asked {
  card: Card;
  word: BankWord;
  meaning: Meaning;
}

/** With what it refers to. */
export interface SentenceQuestion {
  question: CourseV3Question;
  sentences: CourseV3Sentence[];
  practicalPhrases: CourseV3PracticalPhrase[];
}

/** "Thank you" with its polite ending is no more than the word. */
const isLongEnough = ({ words }: Sentence): boolean => words.filter((word) => !isPolite(word)).length > 1;

/** Whether the word stands there once, and means what is studied. */
function shows({ line: [thai, en] }: Sentence, { word, meaning }: Asked): boolean {
  const [place, ...more] = wordsInPlace(thai, en).filter((each) => each.word === word);
  return more.length === 0 && place?.meaning[0] === meaning.en && place.meaning[1] === meaning.zh;
}

/** Wrong answers for the sentence: a word that could stand in it, too, is none. */
const strangersTo = ({ words }: Sentence, known: readonly BankWord[]): BankWord[] =>
  known.filter(
    (other) =>
      other.senses[0].pos !== 'part' && !words.some((word) => word !== other && areTooNear(word, other)),
  );

const hasChoice = (question: CourseV3Question): boolean => {
  if ('options' in question) return question.options.length >= FEWEST_ANSWERS;
  return question.type !== 'sentence_cloze' || question.distractors.length + 1 >= FEWEST_ANSWERS;
};

const UNTITLED: Texts = ['', ''];

/** Null where the learner knows too little for wrong answers. */
function compose(step: Step, id: string, { word, meaning }: Asked): SentenceQuestion | null {
  const plan = { title: [id, id] as Texts, description: UNTITLED, outcomes: [], words: [] };
  const { subLessons, sentences, practicalPhrases } = composeUnit(plan, [lesson(UNTITLED, [step])]);
  const [{ card }] = subLessons[0].flow;
  if (card.kind !== 'question' || !hasChoice(card.question)) return null;
  // Further sets may join this one, so all names are the question's own.
  const question = {
    ...card.question,
    id,
    ...('sentenceId' in card.question && { sentenceId: id }),
    ...('phraseId' in card.question && { phraseId: id }),
    ...(card.question.type === 'concept_choice' && !card.question.phraseId && { answerSlug: meaning.key }),
  } as CourseV3Question;
  return {
    question,
    sentences: sentences.map((sentence) => ({
      ...sentence,
      id,
      // Under this name the set has the word's sound.
      words: sentence.words.map((each) => (each.thai === word.thai ? { ...each, slug: meaning.key } : each)),
    })),
    practicalPhrases: practicalPhrases.map((phrase) => ({ ...phrase, id })),
  };
}

/** `met` are the sentences of the lessons that the learner has done. */
function createAsker(
  met: readonly Sentence[],
  { learned, canRead }: Pick<Learner, 'learned' | 'canRead'>,
  random: () => number,
) {
  const known = taughtWords.filter(({ id }) => learned.has(id));
  const knownWords = new Set(known);
  const understood = met.filter(({ words }) => words.every((word) => isKnown(word, knownWords)));
  const open = new Set(understood.filter(isLongEnough));
  let turn = Math.floor(random() * REVIEW_WAYS.length);

  /** Null for a word without a sentence that wasn't asked for yet. */
  return (asked: Asked, id: string): SentenceQuestion | null => {
    const { word } = asked;
    const holding = [...open].filter(({ words }) => words.includes(word) && !isPolite(word));
    const sentence = shuffleArray(holding, random).find((each) => shows(each, asked));
    if (!sentence) return null;
    open.delete(sentence);
    const ways = REVIEW_WAYS.filter((way) => way !== FILL_IN || canBeLeftOut(word, sentence.line));
    // What a gap leaves out is the freshest word.
    const pool = { fresh: [word], known: strangersTo(sentence, known) };
    return compose(askSentence(ways[turn++ % ways.length], sentence, understood, pool, canRead), id, asked);
  };
}

/** Every third of the words that are known well enough, or the next that has a sentence; null for the others. */
export function askInSentences(
  asked: readonly Asked[],
  met: readonly Sentence[],
  learner: Pick<Learner, 'learned' | 'canRead'>,
  idOf: (index: number) => string,
  random: () => number,
): (SentenceQuestion | null)[] {
  const ask = createAsker(met, learner, random);
  let waiting = Math.floor(random() * EVERY);
  return asked.map((each, index) => {
    if (each.card.step < FIRST_STEP || ++waiting < EVERY) return null;
    const question = ask(each, idOf(index));
    if (question) waiting = 0;
    return question;
  });
}
