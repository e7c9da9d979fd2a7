// Wrong answers that are wrong: none means or sounds the same as the right one, or as each other.
import type { BankWord } from '../content/types';
import { taughtWords } from '../content/wordBank';
import { glossesOf } from '../dictionary/glosses';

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
    a.ipa === b.ipa ||
    a.synonyms.includes(b.thai) ||
    b.synonyms.includes(a.thai) ||
    a.glosses.some((gloss) => b.glosses.some((other) => gloss.includes(other) || other.includes(gloss)))
  );
}

interface Choice {
  /** These come first: a word that was never met is easily ruled out. */
  isKnown?: (word: BankWord) => boolean;
  fits?: (word: BankWord) => boolean;
}

/** Taught words, of the same kind as the word where there are enough. `meanings` are what is asked for, when not the dictionary's. */
export function wrongAnswersFor(
  word: BankWord,
  meanings: string[],
  random: () => number = Math.random,
  { isKnown = () => false, fits = () => true }: Choice = {},
): BankWord[] {
  const right: Answer = { ...answerOf(word), glosses: [...answerOf(word).glosses, ...meanings] };
  const [{ pos, domain }] = word.senses;
  // A much longer word would stick out.
  const likeness = ({ senses: [first], syllables }: BankWord) =>
    Number(first.pos === pos) * 2 +
    Number(first.domain === domain) -
    Math.min(2, Math.abs(syllables.length - word.syllables.length));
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
