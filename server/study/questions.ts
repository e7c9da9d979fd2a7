// Questions about single words, in the form that lessons have too.
import type {
  CourseV3Question,
  CourseV3QuestionType,
  CourseV3ChoiceOption,
} from '../../src/features/courseContent/cardTypes';
import type { CourseV3VocabItem } from '../../src/features/courseContent/types';
import { shuffleArray } from '../../src/features/gameKit/seededRandom';
import { howToSay, readingWithGap, WHAT_IS_HEARD, whatIsMissing } from '../content/course/byReading';
import { i18n } from '../content/course/compose';
import { taughtExample, taughtOrdinal } from '../content/course/taught';
import { pictureOf } from '../content/pictures';
import type { BankWord } from '../content/types';
import { findWord } from '../content/wordBank';
import type { CanRead } from '../course/reading';
import type { Card } from '../learning/cards';
import { type Learner, type Meaning, meaningsOf } from '../learning/learner';
import { segmentThai } from '../speech/segmentThai';
import { transcribeSentence } from '../speech/transcribe';
import { canBeLeftOut } from './gaps';
import type { Asked } from './sentenceQuestions';
import { type ToldBy, wrongAnswersFor } from './wrongAnswers';

export const FOCUS_TYPES = {
  'thai-to-chinese': 'thai_to_meaning',
  'audio-to-chinese': 'thai_to_meaning',
  'syllable-assembly': 'assemble_word',
  'chinese-to-thai': 'meaning_to_thai',
  'chinese-to-write': 'meaning_to_writing',
  'oral-practice': 'speech_repeat',
} as const satisfies Record<string, CourseV3QuestionType>;

export type StudyQuestionType =
  | (typeof FOCUS_TYPES)[keyof typeof FOCUS_TYPES]
  | 'audio_to_thai'
  // Picks how a word sounds by its meaning.
  | 'concept_choice';

const IN_SCRIPT: StudyQuestionType[] = [
  'audio_to_thai',
  'meaning_to_thai',
  'assemble_word',
  'meaning_to_writing',
];

/** Whether its answers are written in Thai letters alone. */
export const isInScript = (type: StudyQuestionType): boolean => IN_SCRIPT.includes(type);

/** Nobody types whole sentences from memory. */
const LONGEST_WRITTEN = 20;

export function canAsk(type: StudyQuestionType, { syllables, thai }: BankWord): boolean {
  if (type === 'assemble_word') {
    return syllables.length > 1 && syllables.map((syllable) => syllable.thai).join('') === thai;
  }
  return type !== 'meaning_to_writing' || thai.length <= LONGEST_WRITTEN;
}

/** By step: first recognise a word, then recall it. */
const TYPES_BY_STEP: StudyQuestionType[][] = [
  ['thai_to_meaning', 'audio_to_thai'],
  ['thai_to_meaning', 'audio_to_thai'],
  ['meaning_to_thai', 'audio_to_thai', 'assemble_word'],
];

/** From here on words are also written. */
const FIRST_WRITTEN_STEP = 3;
/** One in so many, since typing takes as long as several other answers. */
const EVERY_WRITTEN = 10;

/** Those of a review that are typed. */
export function chooseWritten<T extends Pick<Asked, 'card' | 'word'>>(
  asked: readonly T[],
  canRead: CanRead,
  random: () => number,
): Set<T> {
  const fit = asked.filter(
    ({ card, word }) =>
      card.step >= FIRST_WRITTEN_STEP && canRead(word) && canAsk('meaning_to_writing', word),
  );
  return new Set(shuffleArray(fit, random).slice(0, Math.round(asked.length / EVERY_WRITTEN)));
}

/** The same for words that the learner can't read yet: all but `concept_choice` say them too. */
const UNREAD_BY_STEP: StudyQuestionType[][] = [
  ['thai_to_meaning', 'concept_choice'],
  ['thai_to_meaning', 'concept_choice', 'audio_to_thai'],
  ['thai_to_meaning', 'concept_choice', 'audio_to_thai'],
  ['thai_to_meaning', 'concept_choice'],
];

/** Sounds and syllables don't tell the meanings of a word apart. */
const ABOUT_MEANING: StudyQuestionType[] = ['thai_to_meaning', 'concept_choice', 'meaning_to_thai'];

export function questionTypeFor(
  { step }: Card,
  word: BankWord,
  { ordinal }: Meaning,
  canRead: CanRead,
  random: () => number,
): StudyQuestionType {
  const typesByStep = canRead(word) ? TYPES_BY_STEP : UNREAD_BY_STEP;
  const types = typesByStep[Math.min(step, typesByStep.length - 1)].filter(
    (type) => canAsk(type, word) && (ordinal === 1 || ABOUT_MEANING.includes(type)),
  );
  return types[Math.floor(random() * types.length)] ?? 'thai_to_meaning';
}

const TOLD_BY: Partial<Record<StudyQuestionType, ToldBy>> = {
  thai_to_meaning: 'meaning',
  audio_to_thai: 'sound',
};

const ASKS: Record<Exclude<StudyQuestionType, 'concept_choice'>, [en: string, zh: string]> = {
  thai_to_meaning: ['What does it mean?', '这是什么意思？'],
  audio_to_thai: ['Which word do you hear?', '你听到的是哪个词？'],
  meaning_to_thai: ['Which one is it in Thai?', '泰语是哪一个？'],
  assemble_word: ['Put the word together', '把这个词拼出来'],
  meaning_to_writing: ['Type it in Thai', '用泰文打出来'],
  speech_repeat: ['Say it aloud', '跟着读出来'],
};

const textOfMeaning = ({ en, zh }: Pick<Meaning, 'en' | 'zh'>) => i18n([en, zh]);

function optionsFor(
  word: BankWord,
  meaning: Meaning,
  wrongWords: BankWord[],
  random: () => number,
): CourseV3ChoiceOption[] {
  const wrong = wrongWords.map(({ thai, senses: [first] }) => ({
    thai,
    text: textOfMeaning(first),
    isCorrect: false,
  }));
  const right = { thai: word.thai, text: textOfMeaning(meaning), isCorrect: true };
  return shuffleArray([right, ...wrong], random).map((option, index) => ({ id: 'abcd'[index], ...option }));
}

/** One that shows this meaning; null where there is none. */
function exampleOf(word: BankWord, { ordinal }: Meaning): [th: string, en: string, zh: string] | null {
  if (ordinal === taughtOrdinal(word.id)) return taughtExample(word);
  const { th, en, zh } = word.example;
  return ordinal === 1 ? [th, en, zh] : null;
}

/** For who can't read the word yet: it is picked by how it sounds. */
function askByReading(word: BankWord, meaning: Meaning, wrongWords: BankWord[], random: () => number) {
  const offered = [
    { word, meaning },
    ...wrongWords.map((other) => ({ word: other, meaning: other.senses[0] })),
  ];
  const explain = (language: 'en' | 'zh') =>
    offered.map((each) => `${each.word.thai} ${each.word.ipa}: ${each.meaning[language]}`).join(' · ');
  return {
    hint: i18n([explain('en'), explain('zh')]),
    options: shuffleArray(offered, random).map((each, index) => ({
      id: 'abcd'[index],
      thai: each.word.thai,
      text: i18n([each.word.ipa, each.word.ipa]),
      isCorrect: each.word === word,
    })),
  };
}

/** Among words that the learner never met, a gap tells nothing. */
const isUnderstood = (sentence: string, isKnown: (word: BankWord) => boolean): boolean =>
  segmentThai(sentence)
    .filter(({ kind }) => kind === 'word')
    .every(({ text }) => {
      const word = findWord(text);
      return word !== null && isKnown(word);
    });

/** Asks for the word by its meaning, or by its example with a gap. */
function recallText(
  word: BankWord,
  meaning: Meaning,
  isKnown: (word: BankWord) => boolean,
  random: () => number,
) {
  const example = exampleOf(word, meaning);
  if (example && canBeLeftOut(word, example) && isUnderstood(example[0], isKnown) && random() < 0.5) {
    const [sentence, ...translation] = example;
    const reading = readingWithGap(sentence, word.thai);
    if (reading) return i18n(whatIsMissing(reading, translation));
  }
  return i18n(howToSay([meaning.en, meaning.zh]));
}

/** `meaning.key` names the word in the session's vocabulary. */
export function makeQuestion(
  type: StudyQuestionType,
  id: string,
  word: BankWord,
  meaning: Meaning,
  { isKnown, canRead }: { isKnown: (word: BankWord) => boolean; canRead: CanRead },
  random: () => number,
): CourseV3Question {
  const wrongWords = wrongAnswersFor(word, [meaning.zh, meaning.en], random, {
    toldBy: TOLD_BY[type],
    isKnown,
    // In practice somebody may choose to meet words that they can't read.
    fits: isInScript(type) && canRead(word) ? canRead : undefined,
  });
  const targetSlug = meaning.key;
  if (type === 'concept_choice') {
    const question = recallText(word, meaning, isKnown, random);
    return { id, type, question, answerSlug: targetSlug, ...askByReading(word, meaning, wrongWords, random) };
  }
  if (type === 'audio_to_thai' && !canRead(word)) {
    const question = i18n(WHAT_IS_HEARD);
    const answers = askByReading(word, meaning, wrongWords, random);
    // As a phrase it is heard only: a word would stand there in Thai letters, of which the learner may know some.
    return { id, type: 'concept_choice', question, phraseId: id, answerSlug: targetSlug, ...answers };
  }
  const frame = { id, question: i18n(ASKS[type]) };
  switch (type) {
    case 'thai_to_meaning':
      return {
        ...frame,
        type,
        targetSlug,
        // The Thai would give the answer away.
        options: optionsFor(word, meaning, wrongWords, random).map(({ id: place, text, isCorrect }) => ({
          id: place,
          text: text!,
          isCorrect,
        })),
      };
    case 'audio_to_thai':
    case 'meaning_to_thai':
      return { ...frame, type, targetSlug, options: optionsFor(word, meaning, wrongWords, random) };
    case 'assemble_word': {
      const pieces = word.syllables.map(({ thai }) => thai);
      const [other] = wrongWords;
      const distractors = other.syllables.map(({ thai }) => thai).filter((thai) => !pieces.includes(thai));
      return { ...frame, type, targetSlug, pieces, distractors };
    }
    case 'meaning_to_writing':
      return { ...frame, type, targetSlug, expected: word.thai, targetIpa: word.ipa };
    case 'speech_repeat':
      return { ...frame, type, targetSlug };
  }
}

/** A word with the meaning that is asked for; the others stand on the back of its card. */
export function toVocabularyItem(word: BankWord, meaning: Meaning, learner: Learner, server: string) {
  const { thai, ipa, example } = word;
  const [exampleTh, ...translation] = exampleOf(word, meaning) ?? [example.th, example.en, example.zh];
  const meanings = meaningsOf(learner, word);
  const picture = meaning.ordinal === 1 ? pictureOf(word.id) : null;
  return {
    slug: meaning.key,
    thai,
    ipa,
    translations: i18n([meaning.en, meaning.zh]),
    ...(picture && { imageUrl: new URL(picture, server).href }),
    exampleSentence: {
      thai: exampleTh,
      ipa: transcribeSentence(exampleTh).ipa,
      translations: i18n(translation),
    },
    allTranslations: meanings.map(({ en, zh }) => i18n([en, zh])),
    ...(meaning.ordinal !== null && { senseOrdinal: meaning.ordinal }),
    hasUserEntry: meanings[0].ordinal === null,
  } satisfies CourseV3VocabItem & Record<string, unknown>;
}
