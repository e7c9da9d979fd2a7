// Which sounds a learner is asked, in which words, with which answers to choose from.
import { randomUUID } from 'node:crypto';

import { shuffleArray } from '../../src/features/gameKit/seededRandom';
import type { IpaTrainingQuestion, SoundType } from '../../src/features/training/sounds/types';
import { ALL_FINAL_SOUNDS, FINAL_CONFUSABLES } from '../../src/ui/thai/script/finalConsonants';
import { ALL_INITIAL_SOUNDS, INITIAL_CONFUSABLES } from '../../src/ui/thai/script/initialConsonants';
import { VOWEL_GROUPS } from '../../src/ui/thai/script/vowelGroups';
import { taughtSense } from '../content/course/taught';
import type { BankWord } from '../content/types';
import { taughtWords } from '../content/wordBank';
import type { GlossLanguage } from '../dictionary/glosses';
import { isDue } from '../learning/schedule';
import { isMastered, MASTERED, MASTERY_STEP, type ScriptMastery } from '../learning/scriptMastery';
import { spokenAddress } from '../speech/spokenAddress';
import { type AskedSound, askedSounds } from './askedSounds';

interface Example extends AskedSound {
  word: BankWord;
}

/** By letter or vowel pattern. */
type Examples = ReadonlyMap<string, readonly Example[]>;

function examplesIn(type: SoundType, words: Iterable<BankWord>): Examples {
  const found = new Map<string, Example[]>();
  for (const word of words) {
    for (const asked of askedSounds(type, word)) {
      found.set(asked.item, [...(found.get(asked.item) ?? []), { ...asked, word }]);
    }
  }
  return found;
}

const taught = new Map<SoundType, Examples>();

function taughtExamples(type: SoundType): Examples {
  const examples = taught.get(type) ?? examplesIn(type, taughtWords);
  taught.set(type, examples);
  return examples;
}

/** All letters or vowels that can be asked. */
export const askedItems = (type: SoundType): string[] => [...taughtExamples(type).keys()];

/** A rare letter that no taught word has is shown, but never asked. */
export const isAsked = (type: SoundType, item: string): boolean => taughtExamples(type).has(item);

export interface QuizLearner {
  known: ReadonlyMap<string, ScriptMastery>;
  learnedWords: readonly BankWord[];
  today: Date;
}

const MOST_QUESTIONS_AN_ITEM = 3;
/** About; a short session would have only two otherwise. */
const FEWEST_ITEMS = 4;

/** So that new letters come a few at a time, and again in other words. */
function questionsFor(known: ScriptMastery | undefined, limit: number): number {
  const missing = Math.ceil((MASTERED - (known?.mastery ?? 0)) / MASTERY_STEP);
  return Math.min(MOST_QUESTIONS_AN_ITEM, Math.ceil(limit / FEWEST_ITEMS), Math.max(1, missing));
}

/** Nobody thinks about a question for longer. */
const LONGEST_PAUSE_MS = 5 * 60_000;

/**
 * Due ones, begun ones, then new ones: first those that the learner meets most. When all are mastered, there is nothing to
 * do, but who is practising just now goes on with those that weren't asked for longest.
 */
function itemsInNeed(examples: Examples, learned: Examples, { known, today }: QuizLearner): string[] {
  const need = (item: string): number => {
    const one = known.get(item);
    if (!one) return 2;
    if (isDue(one, today)) return 0;
    return isMastered(one) ? 3 : 1;
  };
  const uses = (item: string) => [learned.get(item)?.length ?? 0, examples.get(item)!.length];
  const items = shuffleArray([...examples.keys()]).sort((a, b) => {
    const [learnedA, allA] = uses(a);
    const [learnedB, allB] = uses(b);
    return need(a) - need(b) || learnedB - learnedA || allB - allA;
  });
  if (items.some((item) => need(item) < 3)) return items;

  const askedAt = (item: string) => known.get(item)?.reviewedAt ?? '';
  const isPractising = items.some((item) => Date.parse(askedAt(item)) > today.getTime() - LONGEST_PAUSE_MS);
  return isPractising ? items.sort((a, b) => askedAt(a).localeCompare(askedAt(b))) : [];
}

/** Learned words first, then short ones. */
function inOrderOfEase(examples: readonly Example[], learned: ReadonlySet<string>): Example[] {
  const ease = ({ word }: Example) => (learned.has(word.id) ? 0 : word.syllables.length);
  return shuffleArray(examples).sort((a, b) => ease(a) - ease(b));
}

/** Each item once a round, never twice in a row where there is another. */
function inRounds(picked: readonly Example[][]): Example[] {
  const order: Example[] = [];
  for (let round = 0; round < MOST_QUESTIONS_AN_ITEM; round++) {
    const next = shuffleArray(picked.flatMap((examples) => examples[round] ?? []));
    if (next.length > 1 && next[0].item === order.at(-1)?.item) next.push(next.shift()!);
    order.push(...next);
  }
  return order;
}

/** Questions for this learner, of these words or of all that are taught. None when everything is mastered. */
export function pickSounds(
  type: SoundType,
  learner: QuizLearner,
  limit: number,
  words?: readonly BankWord[],
): Example[] {
  const learnedIds = new Set(learner.learnedWords.map(({ id }) => id));
  const learned = examplesIn(type, words ? [] : learner.learnedWords);
  const examples = words ? examplesIn(type, words) : taughtExamples(type);
  const usedWords = new Set<string>();
  const picked: Example[][] = [];
  let left = limit;
  for (const item of itemsInNeed(examples, learned, learner)) {
    if (left <= 0) break;
    const candidates = new Map(
      [...(learned.get(item) ?? []), ...examples.get(item)!].map((example) => [example.word.id, example]),
    );
    const fresh = inOrderOfEase([...candidates.values()], learnedIds).sort(
      (a, b) => Number(usedWords.has(a.word.id)) - Number(usedWords.has(b.word.id)),
    );
    const chosen = fresh.slice(0, Math.min(left, questionsFor(learner.known.get(item), limit)));
    for (const { word } of chosen) usedWords.add(word.id);
    picked.push(chosen);
    left -= chosen.length;
  }
  return inRounds(picked);
}

const WRONG_ANSWERS = 3;

/** The vowel's partner of the other length, then others of its own kind. */
function vowelsLike(sound: string): string[] {
  const own = VOWEL_GROUPS.find(({ vowels }) => vowels.some(({ ipa }) => ipa === sound))!;
  const partner = VOWEL_GROUPS.flatMap((group) => group.vowels).filter(
    ({ ipa }) => ipa === sound + sound || ipa + ipa === sound,
  );
  // What ends in ˈ is hardly ever written.
  const others = own.vowels.filter(({ ipa }) => !ipa.endsWith('ˈ'));
  return [...partner, ...shuffleArray(others)].map(({ ipa }) => ipa);
}

/** "t" and "p" have no list of their own, but stand on those of "dt" and "bp". */
function initialsLike(sound: string): string[] {
  const lists: ReadonlyMap<string, readonly string[]> = INITIAL_CONFUSABLES;
  const namedBy = [...lists].flatMap(([other, like]) => (like.includes(sound) ? other : []));
  return [...(lists.get(sound) ?? namedBy), ...shuffleArray(ALL_INITIAL_SOUNDS)];
}

const soundsLike: Record<SoundType, (sound: string) => string[]> = {
  initials: initialsLike,
  vowels: vowelsLike,
  finals: (sound) => [
    ...((FINAL_CONFUSABLES as ReadonlyMap<string, readonly string[]>).get(sound) ?? []),
    ...shuffleArray(ALL_FINAL_SOUNDS),
  ],
};

export function toQuestion(
  type: SoundType,
  { word, item, sound, positions, maskedIpa }: Example,
  { language, server }: { language: GlossLanguage; server: string },
): IpaTrainingQuestion {
  const { id, thai, ipa } = word;
  const wrong = [...new Set(soundsLike[type](sound))].filter((one) => one !== sound).slice(0, WRONG_ANSWERS);
  return {
    id: randomUUID(),
    word: {
      id,
      thai,
      ipa,
      translation: taughtSense(word)[language],
      audioUrl: spokenAddress(thai, server),
    },
    ...(type === 'vowels'
      ? { vowelPattern: item, thaiLetterIndices: positions }
      : { thaiLetter: item, thaiLetterIndex: positions[0] }),
    maskedIpa,
    options: shuffleArray([sound, ...wrong]),
    correctAnswer: sound,
  };
}
