// What Tiko can ask a learner: words that are due for review, and those that they learned last.
import { findWord } from '../content/wordBank';
import type { ServerContext } from '../context';
import { writtenGlosses } from '../dictionary/glosses';
import { wordInTurn } from '../dictionary/guessedWords';
import { type Card, learnedCards } from '../learning/cards';
import { type Learner, meaningsOf, readLearner } from '../learning/learner';
import { shuffled } from '../steadyChance';
import { tellsSpeaker } from './politeness';
import type { Line, WordsToAsk } from './types';

const MOST_LATEST = 12;

/** Nobody can say in a word what a polite ending or a classifier means. */
const WITHOUT_MEANING = ['part', 'classifier'];

/** Null for a meaning that is only described. */
async function lineOf(learner: Learner, { wordId, key }: Card): Promise<Line | null> {
  const word = await wordInTurn(wordId);
  const meaning = word && meaningsOf(learner, word).find((known) => known.key === key);
  if (!meaning || WITHOUT_MEANING.includes(meaning.pos)) return null;
  const { en, zh } = meaning;
  const glosses = writtenGlosses(en, 'en');
  const canBeSaid = glosses.length > 0 && writtenGlosses(zh, 'zh').length > 0;
  // Who answers "woman" would be taken for one from then on.
  const isClear = !/\b(?:prefix|marker|particle)\b/.test(en) && !glosses.some(tellsSpeaker);
  return canBeSaid && isClear ? [word.thai, en, zh] : null;
}

/** A word with several meanings is asked once. */
async function linesOf(learner: Learner, cards: Card[]): Promise<Line[]> {
  const found = await Promise.all(cards.map((card) => lineOf(learner, card)));
  const lines = found.filter((line) => line !== null);
  return [...new Map(lines.toReversed().map((line) => [line[0], line])).values()].toReversed();
}

/** In an order that is another one in each talk, since Tiko's questions move no review. */
export async function readWordsToAsk(
  context: ServerContext,
  userId: string,
  conversationId: string,
): Promise<WordsToAsk> {
  const learner = await readLearner(context, userId);
  const { due, others } = learnedCards(learner, learner.learned.keys());
  const inOrder = (lines: Line[]) => shuffled(lines, conversationId, ([thai]) => thai);
  return {
    due: inOrder(await linesOf(learner, due)),
    latest: inOrder((await linesOf(learner, others.toReversed())).slice(0, MOST_LATEST)),
  };
}

/** Of words of the bank, by their first meaning. */
export const linesOfWords = (thai: string[]): Line[] =>
  thai.flatMap((text): Line[] => {
    const word = findWord(text);
    return word ? [[word.thai, word.senses[0].en, word.senses[0].zh]] : [];
  });
