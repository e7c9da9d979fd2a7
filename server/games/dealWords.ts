// Which words a run gets next.
import { getGameMeta } from '../../src/features/gameKit/gameRegistry';
import { shuffleArray } from '../../src/features/gameKit/seededRandom';
import type { Difficulty, GameId } from '../../src/features/gameKit/vocabulary';
import type { GameCard, GameDeal, LearnedEmpty } from '../../src/features/gameKit/wireSchemas';
import { DIFFICULTY_CONFIGS as MEMORY_BOARDS } from '../../src/features/games/engines/memory-match/rules';
import {
  DIFFICULTY_CONFIGS as PAIR_BOARDS,
  requirePairDifficulty,
} from '../../src/features/games/engines/word-pair-match/rules';
import { wordById } from '../content/wordBank';
import { thaiOfGlobalId } from '../dictionary/guessedWords';
import type { Card } from '../learning/cards';
import { makeCrossword } from './crossword';
import { createPicker, type Dealer, dealtWords, isSpellingGame } from './gameCards';

type WordGameId = Exclude<GameId, 'consonant-2048'>;

interface DealRules {
  /** Words that fill one board or level, or that a crossword is chosen from. */
  board(difficulty: Difficulty | null): number;
  /** Words without which no run starts; one board unless named. */
  least?: number;
  /** A later batch with fewer new words is filled up with old ones. */
  leastLater?: number;
  /** Words in all batches together. */
  most?: number;
  /** Letters that can be read on a tile: longer words come last. */
  letters?: number;
}

const DEAL_RULES: Record<WordGameId, DealRules> = {
  'syllable-match': { board: () => 8, least: 5 },
  'memory-match': { board: (difficulty) => MEMORY_BOARDS[difficulty!].totalPairs },
  'word-pair-match': {
    board: (difficulty) => PAIR_BOARDS[requirePairDifficulty(difficulty ?? undefined)].totalPairs,
  },
  'word-triple-match': { board: () => 6, leastLater: 3, letters: 6 },
  wordle: { board: () => 10, least: 5, most: 120 },
  crossword: { board: () => 40, least: 5, most: 120 },
};

/** Words of several boards come together, so that players seldom wait. */
const MOST_A_BATCH = 24;

/** Vowels and marks above or below a letter take no room of their own. */
const lettersIn = (thai: string): number => thai.replace(/[\u0e31\u0e34-\u0e3a\u0e47-\u0e4e]/g, '').length;

/** First the words that suit the game best. */
function bySuitability({ run, pool: { learner } }: Dealer, cards: Card[]): Card[] {
  const gameId = run.session.gameId as WordGameId;
  const { letters = Infinity } = DEAL_RULES[gameId];
  const isSuitable = ({ wordId }: Card): boolean => {
    if (!isSpellingGame(gameId)) return lettersIn(thaiOfGlobalId(wordId) ?? '') <= letters;
    // To work out guessed words takes long: they come last.
    const word = wordById(wordId);
    return word !== null && learner.canRead(word);
  };
  return [...cards.filter(isSuitable), ...cards.filter((card) => !isSuitable(card))];
}

/** The oldest first. */
const dealtCards = ({ run }: Dealer): GameCard[] =>
  dealtWords(run.deals).filter((word): word is GameCard => !('answer' in word));

/** Through all words, each once. */
function cardsOnce(dealer: Dealer, boardSize: number, least = 0): GameCard[] {
  const { pool } = dealer;
  const all = bySuitability(dealer, [...pool.first, ...shuffleArray(pool.others)]);
  const fresh = createPicker(dealer)(all, boardSize);
  const missing = fresh.length > 0 ? Math.max(0, least - fresh.length) : 0;
  return [...fresh, ...dealtCards(dealer).slice(0, missing)];
}

/** What is due, with others only to fill the last board up; in infinite mode all words, again and again. */
function cardsDue(dealer: Dealer, boardSize: number): GameCard[] {
  const { run, pool } = dealer;
  const most = Math.max(1, Math.floor(MOST_A_BATCH / boardSize)) * boardSize;
  const pick = createPicker(dealer);
  const first = pick(pool.first, most);
  const others = shuffleArray(pool.others);
  if (run.session.mode === 'infinite') {
    const fresh = [...first, ...pick(others, most - first.length)];
    return [...fresh, ...dealtCards(dealer).slice(0, most - fresh.length)];
  }
  if (run.deals.length > 0 && first.length === 0) return [];
  const wanted = Math.max(1, Math.ceil(first.length / boardSize)) * boardSize;
  return [...first, ...pick(others, wanted - first.length)];
}

/** Null when the run has had all of its words. */
export function nextDeal(dealer: Dealer): GameDeal | null {
  const { session, deals } = dealer.run;
  const gameId = session.gameId as WordGameId;
  const { board, leastLater, most = Infinity } = DEAL_RULES[gameId];
  const room = most - dealtWords(deals).length;
  const boardSize = board(session.difficulty);
  const cards = getGameMeta(gameId).hasInfinite
    ? cardsDue(dealer, boardSize)
    : cardsOnce(dealer, boardSize, leastLater);
  if (cards.length === 0 || room === 0) return null;
  const batch = deals.length + 1;
  return gameId === 'crossword'
    ? { kind: 'crossword', batch, puzzle: makeCrossword(cards, room) }
    : { kind: 'cards', batch, cards: cards.slice(0, room) };
}

/** What stands in the way of a first deal; null when nothing does. */
export function whyEmpty(dealer: Dealer): LearnedEmpty | null {
  const { run, pool } = dealer;
  const { gameId, difficulty } = run.session;
  const { least, board } = DEAL_RULES[gameId as WordGameId];
  const minRequired = least ?? board(difficulty);
  const playable = createPicker(dealer)([...pool.first, ...pool.others], minRequired);
  if (playable.length >= minRequired) return null;
  return {
    emptyReason: pool.whyTooFew,
    learnedCount: pool.wordCount,
    playableCount: playable.length,
    minRequired,
    ...(pool.wordListName && { wordListName: pool.wordListName }),
  };
}
