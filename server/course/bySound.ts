// Scenes and hand-written lessons have learners build sentences from Thai tiles. Who can't read these yet gets the same
// sentences to recall by their sound.
import { howToSay, howToSayAll, readingWithGap, whatIsMissing } from '../content/course/byReading';
import { type ComposedUnit, i18n } from '../content/course/compose';
import { firstMeaning } from '../content/course/meanings';
import type { Option, Question, SentenceRecord } from '../content/course/records';
import { taughtSense } from '../content/course/taught';
import type { Texts } from '../content/course/types';
import type { BankWord } from '../content/types';
import { findTaughtWord, wordById } from '../content/wordBank';
import { shuffled } from '../steadyChance';
import type { CanRead } from './reading';
import { isPolite } from './sentenceSteps';

interface Sound {
  thai: string;
  ipa: string;
}

function options(questionId: string, right: Sound, wrong: Sound[]): Option[] {
  return shuffled([right, ...wrong], questionId, ({ thai }) => thai).map((sound, index) => ({
    id: 'abcd'[index],
    thai: sound.thai,
    text: i18n([sound.ipa, sound.ipa]),
    isCorrect: sound === right,
  }));
}

const join = (parts: Sound[], between = ' '): Sound => ({
  thai: parts.map(({ thai }) => thai).join(''),
  ipa: parts.map(({ ipa }) => ipa).join(between),
});

/** The sentence with a word that doesn't belong there, best in the place of one of its kind; or in another order. */
function mixUp(words: BankWord[], stranger: BankWord | undefined): Sound[] {
  if (!stranger) return [join([words[1], words[0], ...words.slice(2)])];
  const isAlike = (word: BankWord) => Number(taughtSense(word).pos === taughtSense(stranger).pos);
  return words
    .filter((word) => !isPolite(word))
    .toSorted((a, b) => isAlike(b) - isAlike(a))
    .slice(0, 2)
    .map((replaced) => join(words.map((word) => (word === replaced ? stranger : word))));
}

/** The pieces of a word, as they sound in it. */
function piecesOf({ syllables }: BankWord, pieces: string[]): Sound[] {
  const left = [...syllables];
  return pieces.map((piece) => {
    const own: Sound[] = [];
    while (join(own).thai !== piece) own.push(left.shift()!);
    return join(own, '-');
  });
}

/** The word with a piece that doesn't belong there, or in another order. */
function mixUpPieces([first, second, ...others]: Sound[], stranger: Sound | undefined): Sound[] {
  const wrong = stranger
    ? [
        [stranger, second, ...others],
        [first, stranger, ...others],
      ]
    : [[second, first, ...others], ...(others.length > 0 ? [[first, ...others, second]] : [])];
  return wrong.map((pieces) => join(pieces, '-'));
}

const textsOf = ({ translations: { en, zh } }: SentenceRecord): Texts => [en, zh];

/** Null for one that can be read, or that needs no reading. */
function bySound(question: Question, unit: ComposedUnit, canRead: CanRead): Question | null {
  const { id, hint } = question;
  const frame = { id, ...(hint && { hint }), type: 'concept_choice' } as const;
  if (question.type === 'meaning_to_thai') {
    const word = wordById(question.targetSlug)!;
    const wrong = question.options.flatMap((option) =>
      !option.isCorrect && 'thai' in option && option.thai ? (findTaughtWord(option.thai) ?? []) : [],
    );
    if ([word, ...wrong].every(canRead)) return null;
    const { en, zh } = taughtSense(word);
    const ask = i18n(howToSay([en, zh]));
    return { ...frame, question: ask, answerSlug: word.id, options: options(id, word, wrong) };
  }
  if (question.type === 'assemble_word') {
    const word = wordById(question.targetSlug)!;
    if (canRead(word)) return null;
    const [stranger] = (question.distractors ?? []).flatMap((thai) => findTaughtWord(thai) ?? []);
    const wrong = mixUpPieces(piecesOf(word, question.pieces), stranger);
    const { en, zh } = question.question;
    const meaning = firstMeaning([taughtSense(word).en, taughtSense(word).zh]);
    const ask = i18n([`${en}\n${meaning[0]}`, `${zh}\n${meaning[1]}`]);
    return { ...frame, question: ask, answerSlug: word.id, options: options(id, word, wrong) };
  }
  if (!('sentenceId' in question) || !('distractors' in question || question.type.startsWith('assemble')))
    return null;
  const sentence = unit.sentences.find((each) => each.id === question.sentenceId)!;
  const words = sentence.words.map(({ slug }) => wordById(slug)!);
  const strangers = ('distractors' in question ? (question.distractors ?? []) : []).map((thai) =>
    findTaughtWord(thai)!,
  );
  if ([...words, ...strangers].every(canRead)) return null;
  if (question.type === 'sentence_cloze') {
    const missing = words[question.blankIndex];
    const reading = readingWithGap(sentence.thai, missing.thai);
    if (!reading) return null;
    const ask = whatIsMissing(reading, textsOf(sentence));
    return { ...frame, question: i18n(ask), options: options(id, missing, strangers) };
  }
  const answers = options(id, join(words), mixUp(words, strangers[0]));
  if (question.type === 'assemble_thai') {
    const ask = i18n(howToSayAll(textsOf(sentence)));
    return { ...frame, question: ask, sentenceId: sentence.id, options: answers };
  }
  const { thai, ipa, translations } = sentence;
  const phraseId = `heard-${id}`;
  unit.practicalPhrases.push({ id: phraseId, thai, ipa, translations });
  return {
    ...frame,
    question: i18n(['What do you hear?', '你听到的是哪句话？']),
    phraseId,
    options: answers,
  };
}

export function askBySound(unit: ComposedUnit, canRead: CanRead): ComposedUnit {
  const subLessons = unit.subLessons.map((subLesson) => ({
    ...subLesson,
    flow: subLesson.flow.map((step) => {
      const asked = step.card.kind === 'question' && bySound(step.card.question, unit, canRead);
      return asked ? { ...step, card: { kind: 'question' as const, question: asked } } : step;
    }),
  }));
  return { ...unit, subLessons };
}
