/** Spelling Thai words from their meaning, character by character. */
import { z } from 'zod';

import { perGameItemLimit } from '@/features/gameKit/itemAllowances';
import { SPELLING_ASSIST_KINDS } from '@/features/gameKit/vocabulary';

import { dealOfKind } from '../cards';
import { plainAction, spentItems, typedChar, unchanged, wholePercent } from '../rules';
import type {
  CardOutcome,
  GameDeal,
  GameEngine,
  GameInit,
  GameStatus,
  GameSummary,
  Transition,
} from '../types';
import { GAME_TYPE, MAX_WORDS_PER_GAME, REVIVE_CONFIG } from './rules';
import {
  appendCards,
  createSession,
  finishWord,
  isGameLost,
  nextWord,
  skipWord,
  spendAssist,
  type WordleSession,
  type WordleWordResult,
} from './session';
import { backspace, giveUp, isRowFull, revive, submitRow, typeChar, type WordleWordState } from './word';

export const WordleActionSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('typeChar'), char: typedChar }),
  plainAction('backspace'),
  plainAction('submitRow'),
  z.object({ type: z.literal('spendAssist'), kind: z.enum(SPELLING_ASSIST_KINDS) }),
  plainAction('skipWord'),
  plainAction('revive'),
  plainAction('giveUp'),
  plainAction('nextWord'),
]);
export type WordleAction = z.infer<typeof WordleActionSchema>;

type WordleTransition = Transition<WordleSession, never>;

export function toWordOutcome({ outcome, attemptsUsed }: WordleWordResult): CardOutcome {
  if (outcome === 'failed') return { result: 'failed' };
  return { result: 'solved', attempts: attemptsUsed, assisted: outcome === 'assisted' };
}

function init({ deal, seed }: GameInit): WordleSession {
  const { cards } = dealOfKind(deal, 'cards', 'Wordle 只发词卡');
  return createSession(cards, {
    assistLimit: perGameItemLimit(GAME_TYPE, 'spellingAssist'),
    skipLimit: perGameItemLimit(GAME_TYPE, 'skip'),
    reviveLimit: perGameItemLimit(GAME_TYPE, 'revive'),
    seed,
  });
}

/** With the effects of the word's result, if it has one now. */
function finished(before: WordleSession, after: WordleSession): WordleTransition {
  const result = after.results.at(-1);
  if (!result || after.results.length === before.results.length) return unchanged(after);
  return {
    state: after,
    effects: [
      { type: 'cardResolved', cardId: result.card.id, outcome: toWordOutcome(result) },
      { type: 'haptic', kind: result.outcome === 'failed' ? 'error' : 'success' },
    ],
  };
}

const withWord = (state: WordleSession, word: WordleWordState): WordleSession =>
  word === state.word ? state : { ...state, word };

function reviveWord(state: WordleSession): WordleSession {
  const { word, items, reviveLimit } = state;
  if (word.status !== 'out' || items.revive >= reviveLimit) return state;
  return {
    ...state,
    items: { ...items, revive: items.revive + 1 },
    word: revive(word, REVIVE_CONFIG.EXTRA_ATTEMPTS),
  };
}

function reduce(state: WordleSession, action: WordleAction): WordleTransition {
  const { word } = state;
  switch (action.type) {
    case 'typeChar':
      return unchanged(withWord(state, typeChar(word, action.char)));
    case 'backspace':
      return unchanged(withWord(state, backspace(word)));
    case 'submitRow':
      if (word.status !== 'playing') return unchanged(state);
      if (!isRowFull(word)) return { state, effects: [{ type: 'flashError', target: 'row' }] };
      return finished(state, finishWord(withWord(state, submitRow(word))));
    case 'spendAssist': {
      const next = spendAssist(state, action.kind);
      if (!next) return unchanged(state);
      if (action.kind !== 'audio') return unchanged(next);
      const { id: cardId } = word.card;
      return { state: next, effects: [{ type: 'playAudio', cardId, part: 'word', onDemand: true }] };
    }
    case 'skipWord':
      return finished(state, skipWord(state));
    case 'revive':
      return unchanged(reviveWord(state));
    case 'giveUp':
      return finished(state, finishWord(withWord(state, giveUp(word))));
    case 'nextWord':
      return unchanged(nextWord(state));
  }
}

function status(state: WordleSession): GameStatus {
  if (isGameLost(state) || state.exhausted) return 'ended';
  return state.word.status === 'out' ? 'needs-revive' : 'playing';
}

function append(state: WordleSession, deal: GameDeal): WordleSession {
  const { cards } = dealOfKind(deal, 'cards', 'Wordle 只发词卡');
  return status(state) === 'ended' ? state : appendCards(state, cards);
}

function summarize(state: WordleSession): GameSummary {
  const { results, items } = state;
  const matched = results.filter(({ outcome }) => outcome !== 'failed').length;
  return {
    score: state.score,
    isPerfect: results.length > 0 && results.every(({ outcome }) => outcome === 'clean'),
    durationMs: 0,
    mistakes: results.length - matched,
    maxCombo: state.maxStreak,
    cards: results.map((result) => ({ cardId: result.card.id, outcome: toWordOutcome(result) })),
    items: spentItems(items),
    infiniteUsed: false,
    won: !isGameLost(state),
    stats: { wordsMatched: matched, accuracy: wholePercent(matched, results.length, 0) },
  };
}

export const engine: GameEngine<WordleSession, WordleAction> = {
  id: GAME_TYPE,
  actionSchema: WordleActionSchema,
  isAnswerAction: (_state, action) => action.type === 'submitRow',
  canApply: () => true,
  init,
  reduce,
  append,
  needsDeal: (state) =>
    status(state) === 'playing' &&
    state.cards.length < MAX_WORDS_PER_GAME &&
    state.results.length === state.cards.length,
  status,
  revive: reviveWord,
  summarize,
};
