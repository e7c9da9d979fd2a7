// Wrong answers that are wrong: none means or sounds the same as the right one, or as each other.
import { areNearlyTheSame } from '../content/course/meanings';
import type { BankWord } from '../content/types';
import { taughtWords } from '../content/wordBank';
import { soundsLike } from '../course/choices';
import { glossesOf } from '../dictionary/glosses';
import { editDistance } from '../dictionary/nearWords';

interface Answer {
  thai: string;
  ipa: string;
  glosses: string[];
  synonyms: string[];
}

const WRONG_ANSWERS = 3;

const answers = new WeakMap<BankWord, Answer>();

function answerOf(word: BankWord): Answer {
  const known = answers.get(word);
  if (known) return known;
  const { thai, ipa, synonyms = [] } = word;
  const answer = { thai, ipa, glosses: [...glossesOf(word, 'en'), ...glossesOf(word, 'zh')], synonyms };
  answers.set(word, answer);
  return answer;
}

/** "Water" is in "plain water", too. */
function isTooNear(a: Answer, b: Answer): boolean {
  return (
    a.thai === b.thai ||
    soundsLike(a, b) ||
    a.synonyms.includes(b.thai) ||
    b.synonyms.includes(a.thai) ||
    areNearlyTheSame(a.thai, b.thai) ||
    a.glosses.some((gloss) => b.glosses.some((other) => gloss.includes(other) || other.includes(gloss)))
  );
}

export const areTooNear = (a: BankWord, b: BankWord): boolean => isTooNear(answerOf(a), answerOf(b));

/** What the learner tells the answers apart by. */
export type ToldBy = 'meaning' | 'text' | 'sound';

interface Choice {
  toldBy?: ToldBy;
  /** These come first: a word that was never met is easily ruled out. */
  isKnown?: (word: BankWord) => boolean;
  fits?: (word: BankWord) => boolean;
}

/** Without its tones: these are what one has to hear. */
const plainSound = ({ ipa }: BankWord): string => ipa.normalize('NFD').replace(/[\u0300-\u036f]/g, '');

/** "Horse" is told from "dog" by who knows the word, from "to sleep" by anybody. */
function likenessTo(word: BankWord, toldBy: ToldBy): (other: BankWord) => number {
  const [{ pos, domain }] = word.senses;
  const sound = plainSound(word);
  return (other) => {
    if (toldBy === 'sound') {
      const otherSound = plainSound(other);
      return (-8 * editDistance(sound, otherSound)) / Math.max(sound.length, otherSound.length);
    }
    const [first] = other.senses;
    const kind = Number(first.pos === pos) * 2 + Number(first.domain === domain) * 2;
    // A much longer word would stick out.
    const longer = Math.abs(other.syllables.length - word.syllables.length);
    return toldBy === 'meaning' ? kind : kind - Math.min(2, longer);
  };
}

/** Taught words, as like the word as there are. `meanings` are what is asked for, when not the dictionary's. */
export function wrongAnswersFor(
  word: BankWord,
  meanings: string[],
  random: () => number = Math.random,
  { toldBy = 'text', isKnown = () => false, fits = () => true }: Choice = {},
): BankWord[] {
  const right: Answer = { ...answerOf(word), glosses: [...answerOf(word).glosses, ...meanings] };
  const likeness = likenessTo(word, toldBy);
  const candidates = taughtWords
    .filter(fits)
    .map((other) => ({ other, order: likeness(other) + Number(isKnown(other)) * 2 + random() }))
    .sort((a, b) => b.order - a.order);
  const chosen: BankWord[] = [];
  for (const { other } of candidates) {
    if (chosen.length === WRONG_ANSWERS) break;
    const answer = answerOf(other);
    if (![right, ...chosen.map(answerOf)].some((taken) => isTooNear(taken, answer))) chosen.push(other);
  }
  return chosen;
}
