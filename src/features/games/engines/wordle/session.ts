/** Word after word, until one is missed. Each step gives back its input when it doesn't apply. */
import { rngFrom } from '@/features/gameKit/seededRandom';
import type { ItemKind, SpellingAssistKind } from '@/features/gameKit/vocabulary';

import type { GameCard } from '../types';
import { ELIMINATE_COUNT, MAX_WORDS_PER_GAME } from './rules';
import { nextStreak, scoreWordleWord, type WordleOutcome } from './score';
import {
  canReveal,
  createWordState,
  eliminateKeys,
  ELIMINATION_POOL,
  eliminationCandidates,
  revealCell,
  wordOutcome,
  type WordleWordState,
} from './word';

export interface WordleWordResult {
  card: GameCard;
  outcome: WordleOutcome;
  /** Rows submitted. */
  attemptsUsed: number;
  score: number;
  skipped: boolean;
}

export interface WordleSession {
  cards: GameCard[];
  /** Of the current word among the cards. It has a result once there are more results than this. */
  index: number;
  word: WordleWordState;
  results: WordleWordResult[];
  score: number;
  /** Clean words in a row. */
  streak: number;
  maxStreak: number;
  /** Shared by all spelling assists. */
  assistsRemaining: number;
  skipsRemaining: number;
  reviveLimit: number;
  items: Record<Extract<ItemKind, SpellingAssistKind | 'skip' | 'revive'>, number>;
  seed: number;
  rngDraws: number;
  /** A game's most words are dealt and finished. */
  exhausted: boolean;
}

interface SessionLimits {
  assistLimit: number;
  skipLimit: number;
  reviveLimit: number;
  seed: number;
}

export function createSession(
  cards: readonly GameCard[],
  { assistLimit, skipLimit, reviveLimit, seed }: SessionLimits,
): WordleSession {
  const first = cards.at(0);
  if (!first) throw new Error('Wordle session needs at least one card');
  return {
    cards: [...cards],
    index: 0,
    word: createWordState(first),
    results: [],
    score: 0,
    streak: 0,
    maxStreak: 0,
    assistsRemaining: assistLimit,
    skipsRemaining: skipLimit,
    reviveLimit,
    items: { audio: 0, ipa: 0, reveal: 0, eliminate: 0, skip: 0, revive: 0 },
    seed,
    rngDraws: 0,
    exhausted: false,
  };
}

const withExhausted = (session: WordleSession): WordleSession => ({
  ...session,
  exhausted: session.cards.length >= MAX_WORDS_PER_GAME && session.results.length === session.cards.length,
});

const countItem = ({ items }: WordleSession, kind: keyof WordleSession['items']) => ({
  ...items,
  [kind]: items[kind] + 1,
});

/** null when the assist can't be used now. */
export function spendAssist(session: WordleSession, kind: SpellingAssistKind): WordleSession | null {
  const { word, assistsRemaining } = session;
  const isKnown = word.assists.includes(kind);
  if (word.status !== 'playing') return null;
  // Paid for with this word already.
  if (isKnown && (kind === 'audio' || kind === 'ipa')) return session;
  if (kind === 'reveal' && !canReveal(word)) return null;
  if (kind === 'eliminate' && eliminationCandidates(word, ELIMINATION_POOL).length === 0) return null;
  if (assistsRemaining <= 0) return null;
  const paid: WordleSession = {
    ...session,
    assistsRemaining: assistsRemaining - 1,
    items: countItem(session, kind),
    word: isKnown ? word : { ...word, assists: [...word.assists, kind] },
  };
  if (kind === 'reveal') return { ...paid, word: revealCell(paid.word) };
  if (kind !== 'eliminate') return paid;
  const { random, consumed } = rngFrom(session);
  const next = eliminateKeys(paid.word, ELIMINATION_POOL, ELIMINATE_COUNT, random);
  return { ...paid, word: next, rngDraws: consumed() };
}

/** Gives a word that has ended its result. */
export function finishWord(session: WordleSession): WordleSession {
  const { word, results, index, streak } = session;
  const hasEnded = word.status === 'won' || word.status === 'lost';
  if (!hasEnded || results.length > index) return session;
  const outcome = wordOutcome(word);
  const attemptsUsed = word.rows.length;
  const score = scoreWordleWord({
    charCount: word.answer.length,
    outcome,
    attemptsUsed,
    streakBefore: streak,
  });
  const next = nextStreak(streak, outcome);
  return withExhausted({
    ...session,
    results: [...results, { card: word.card, outcome, attemptsUsed, score, skipped: word.skipped }],
    score: session.score + score,
    streak: next,
    maxStreak: Math.max(session.maxStreak, next),
  });
}

export function skipWord(session: WordleSession): WordleSession {
  const { word, skipsRemaining } = session;
  if (word.status !== 'playing' || skipsRemaining <= 0) return session;
  return finishWord({
    ...session,
    skipsRemaining: skipsRemaining - 1,
    items: countItem(session, 'skip'),
    word: { ...word, status: 'lost', skipped: true },
  });
}

export function appendCards(session: WordleSession, cards: readonly GameCard[]): WordleSession {
  const known = new Set(session.cards.map(({ globalWordId }) => globalWordId));
  const fresh = cards
    .filter(({ globalWordId }) => !known.has(globalWordId))
    .slice(0, MAX_WORDS_PER_GAME - session.cards.length);
  return fresh.length > 0 ? withExhausted({ ...session, cards: [...session.cards, ...fresh] }) : session;
}

/** A skipped word costs no game. */
export const isGameLost = ({ results }: WordleSession): boolean =>
  results.some(({ outcome, skipped }) => outcome === 'failed' && !skipped);

export const hasNextWord = ({ cards, index }: WordleSession): boolean => index + 1 < cards.length;

export function nextWord(session: WordleSession): WordleSession {
  const { cards, index, results } = session;
  if (!hasNextWord(session) || isGameLost(session) || results.length <= index) return session;
  return withExhausted({ ...session, index: index + 1, word: createWordState(cards[index + 1]) });
}
