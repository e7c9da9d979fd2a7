/** One word being spelled. Each step gives back its input when it doesn't apply. */
import { type Random, shuffleArray } from '@/features/gameKit/seededRandom';
import type { SpellingAssistKind } from '@/features/gameKit/vocabulary';
import { KEDMANEE } from '@/ui/thai/kedmanee';

import {
  canonicalizeThaiMarks,
  isThaiConsonant,
  isTypeableThaiChar,
  toSpellingCells,
} from '../spelling/cells';
import type { GameCard } from '../types';
import { evaluateGuess, type GuessMark, isSolved, type KeyStateMap, mergeKeyStates } from './guess';
import { attemptsFor } from './rules';
import type { WordleOutcome } from './score';

export interface WordleRow {
  guess: string[];
  states: GuessMark[];
}

export interface WordleWordState {
  card: GameCard;
  answer: string[];
  maxAttempts: number;
  /** Submitted ones, the oldest first. */
  rows: WordleRow[];
  /** The row being typed; null where nothing is. */
  current: (string | null)[];
  /** Positions that an item filled in. */
  revealed: number[];
  /** Characters that an item greyed out. */
  eliminated: string[];
  assists: SpellingAssistKind[];
  revived: boolean;
  skipped: boolean;
  /** "out": no tries left, unless it is revived. */
  status: 'playing' | 'won' | 'out' | 'lost';
  keyStates: KeyStateMap;
}

const VOWEL = /^[\u0e30-\u0e39\u0e40-\u0e44]$/;

/** What can be greyed out, in the keyboard's order, which the seeded shuffle goes by. */
export const ELIMINATION_POOL: readonly string[] = KEDMANEE.flat()
  .flatMap(({ normal, shift }) => [normal, shift ?? ''])
  .filter((char) => isTypeableThaiChar(char) && (isThaiConsonant(char) || VOWEL.test(char)));

export function createWordState(card: GameCard): WordleWordState {
  const answer = canonicalizeThaiMarks(toSpellingCells(card.thai));
  return {
    card,
    answer,
    maxAttempts: attemptsFor(answer.length),
    rows: [],
    current: answer.map(() => null),
    revealed: [],
    eliminated: [],
    assists: [],
    revived: false,
    skipped: false,
    status: 'playing',
    keyStates: {},
  };
}

function withCell(word: WordleWordState, position: number, cell: string | null): WordleWordState {
  if (word.status !== 'playing' || position < 0) return word;
  return { ...word, current: word.current.map((old, index) => (index === position ? cell : old)) };
}

export const typeChar = (word: WordleWordState, char: string): WordleWordState =>
  withCell(
    word,
    word.current.findIndex((cell, index) => cell === null && !word.revealed.includes(index)),
    char,
  );

export const backspace = (word: WordleWordState): WordleWordState =>
  withCell(
    word,
    word.current.findLastIndex((cell, index) => cell !== null && !word.revealed.includes(index)),
    null,
  );

export const isRowFull = ({ current }: WordleWordState): boolean => !current.includes(null);

/** Positions that were revealed or judged correct. */
export function knownCorrect({ rows, revealed }: WordleWordState): Set<number> {
  const judged = rows.flatMap(({ states }) =>
    states.flatMap((state, index) => (state === 'correct' ? index : [])),
  );
  return new Set([...revealed, ...judged]);
}

export function submitRow(word: WordleWordState): WordleWordState {
  if (word.status !== 'playing' || !isRowFull(word)) return word;
  const { answer, maxAttempts, keyStates } = word;
  const guess = canonicalizeThaiMarks(word.current as string[]);
  const states = evaluateGuess(guess, answer);
  const rows = [...word.rows, { guess, states }];
  const known = knownCorrect({ ...word, rows });
  const missed = rows.length >= maxAttempts ? 'out' : 'playing';
  return {
    ...word,
    rows,
    status: isSolved(states) ? 'won' : missed,
    current: answer.map((cell, index) => (known.has(index) ? cell : null)),
    keyStates: mergeKeyStates(keyStates, guess, states),
  };
}

export const revive = (word: WordleWordState, extra: number): WordleWordState =>
  word.status === 'out'
    ? { ...word, maxAttempts: word.maxAttempts + extra, revived: true, status: 'playing' }
    : word;

export const giveUp = (word: WordleWordState): WordleWordState =>
  word.status === 'won' || word.status === 'lost' ? word : { ...word, status: 'lost' };

// Items

export const canReveal = (word: WordleWordState): boolean => knownCorrect(word).size < word.answer.length;

export function revealCell(word: WordleWordState): WordleWordState {
  const known = knownCorrect(word);
  const position = word.answer.findIndex((_cell, index) => !known.has(index));
  const next = withCell(word, position, word.answer[position]);
  return next === word ? word : { ...next, revealed: [...word.revealed, position] };
}

export const eliminationCandidates = (
  { answer, keyStates, eliminated }: WordleWordState,
  pool: readonly string[],
): string[] =>
  pool.filter((char) => !answer.includes(char) && keyStates[char] !== 'absent' && !eliminated.includes(char));

/** Consonants first. Both groups are shuffled in any case: the replay counts the draws. */
export function eliminateKeys(
  word: WordleWordState,
  pool: readonly string[],
  count: number,
  random: Random,
): WordleWordState {
  if (word.status !== 'playing') return word;
  const candidates = eliminationCandidates(word, pool);
  const consonants = shuffleArray(candidates.filter(isThaiConsonant), random);
  const vowels = shuffleArray(
    candidates.filter((char) => !isThaiConsonant(char)),
    random,
  );
  const picked = [...consonants, ...vowels].slice(0, count);
  return picked.length > 0 ? { ...word, eliminated: [...word.eliminated, ...picked] } : word;
}

export function wordOutcome({ status, assists, revived }: WordleWordState): WordleOutcome {
  if (status !== 'won') return 'failed';
  return assists.length > 0 || revived ? 'assisted' : 'clean';
}
