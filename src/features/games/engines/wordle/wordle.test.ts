import { canonicalizeThaiMarks, isSpellableWord, toSpellingCells } from '../spelling/cells';
import type { GameCard, GameDeal } from '../types';
import { engine, type WordleAction } from './engine';
import { evaluateGuess } from './guess';
import { attemptsFor } from './rules';
import { computeWordleMaxScore, scoreWordleWord } from './score';
import type { WordleSession } from './session';
import { ELIMINATION_POOL } from './word';

const deal = (...words: string[]): GameDeal => ({
  kind: 'cards',
  batch: 1,
  cards: words.map((thai): GameCard => ({
    id: `c-${thai}`,
    globalWordId: thai,
    thai,
    translation: thai,
    senseOrdinal: 1,
    senseCount: 1,
  })),
});

function play(...words: string[]) {
  let state: WordleSession = engine.init({ deal: deal(...words), config: {}, mode: 'training', seed: 9 });
  const act = (action: WordleAction) => {
    const next = engine.reduce(state, action);
    state = next.state;
    return next.effects;
  };
  return {
    get state() {
      return state;
    },
    act,
    append: (...more: string[]) => {
      state = engine.append(state, deal(...more));
    },
    type: (text: string) => [...text].forEach((char) => act({ type: 'typeChar', char })),
    guess(text: string) {
      this.type(text);
      return act({ type: 'submitRow' });
    },
    typed: () => state.word.current.map((cell) => cell ?? '_').join(''),
  };
}

test.each([
  ['ก\u0e48\u0e34ง', 'ก\u0e34\u0e48ง'],
  ['น\u0e33\u0e49', 'น\u0e49\u0e33'],
  ['ก\u0e48\u0e49', 'ก\u0e48\u0e49'],
  ['\u0e33\u0e49ก', '\u0e33\u0e49ก'],
])('marks come in one order, however they were typed: %j', (typed, written) => {
  expect(canonicalizeThaiMarks([...typed]).join('')).toBe(written);
});

test('a cell is a character that the keyboard types', () => {
  expect(toSpellingCells('ท\u0e4d\u0e32')).toEqual(['ท', '\u0e33']);
  const bounds = { minChars: 2, maxChars: 10 };
  const words = ['น้ำ', ' มา ', 'ก', 'กa', 'ก\u0e4e', 7, 'กกกกกกกกกกก'];
  expect(words.map((word) => isSpellableWord(word, bounds))).toEqual([
    true,
    true,
    false,
    false,
    false,
    false,
    false,
  ]);
  expect(ELIMINATION_POOL).toHaveLength(61);
  expect(ELIMINATION_POOL.slice(0, 6).join('')).toBe('ภถ\u0e38\u0e39\u0e36ค');
});

test.each([
  ['ลกาก', 'กลาง', 'present present correct absent'],
  ['กกา', 'มกา', 'absent correct correct'],
  ['กกม', 'งกก', 'present correct absent'],
])('%s for %s is %s', (guess, answer, expected) => {
  expect(evaluateGuess([...guess], [...answer]).join(' ')).toBe(expected);
});

test('points', () => {
  expect([2, 4, 5, 6, 7, 10].map(attemptsFor)).toEqual([6, 7, 8, 9, 10, 10]);
  const score = (outcome: 'clean' | 'assisted' | 'failed', attemptsUsed: number, streakBefore = 0) =>
    scoreWordleWord({ charCount: 3, outcome, attemptsUsed, streakBefore });
  expect([score('clean', 1), score('clean', 6), score('clean', 1, 3)]).toEqual([280, 130, 364]);
  expect([score('assisted', 1), score('assisted', 9), score('failed', 6)]).toEqual([140, 65, 0]);
  expect(computeWordleMaxScore([3, 3])).toBe(588);
});

test('what is known stays in the next row, and can be typed over but where it was revealed', () => {
  const game = play('กลาง');
  game.act({ type: 'spendAssist', kind: 'reveal' });
  game.type('มมม');
  expect(game.typed()).toBe('กมมม');
  expect(game.act({ type: 'submitRow' })).toEqual([]);
  expect(game.typed()).toBe('ก___');
  game.act({ type: 'backspace' });
  expect(game.typed()).toBe('ก___');
  game.guess('ลมม');
  expect(game.typed()).toBe('กล__');
  game.act({ type: 'backspace' });
  expect(game.typed()).toBe('ก___');
  expect(game.act({ type: 'submitRow' })).toEqual([{ type: 'flashError', target: 'row' }]);
  expect(game.guess('ลาง')).toContainEqual({
    type: 'cardResolved',
    cardId: 'c-กลาง',
    outcome: { result: 'solved', attempts: 3, assisted: true },
  });
});

test('without tries left a revive gives three more, and the next miss ends the game', () => {
  const game = play('มา', 'ดี');
  for (let tries = 0; tries < 6; tries++) expect(game.guess('กก')).toEqual([]);
  expect(engine.status(game.state)).toBe('needs-revive');
  game.act({ type: 'revive' });
  expect(game.state.word).toMatchObject({ maxAttempts: 9, status: 'playing' });
  for (let tries = 0; tries < 3; tries++) game.guess('กก');
  game.act({ type: 'revive' });
  expect(engine.status(game.state)).toBe('needs-revive');
  expect(game.act({ type: 'giveUp' })).toContainEqual({ type: 'haptic', kind: 'error' });
  expect(engine.status(game.state)).toBe('ended');
  expect(engine.summarize(game.state)).toMatchObject({ won: false, items: { revive: 1 }, mistakes: 1 });
});

test('a skipped word costs the streak, not the game; then further words are asked for', () => {
  const game = play('มา', 'ดี');
  game.guess('มา');
  game.act({ type: 'nextWord' });
  game.act({ type: 'skipWord' });
  expect(game.state).toMatchObject({ streak: 0, maxStreak: 1, skipsRemaining: 2 });
  expect([engine.status(game.state), engine.needsDeal(game.state)]).toEqual(['playing', true]);
  game.append('มา', 'ไป');
  expect(game.state.cards.map(({ thai }) => thai)).toEqual(['มา', 'ดี', 'ไป']);
  game.act({ type: 'nextWord' });
  expect(game.state.word.card.thai).toBe('ไป');
});

test('hearing a word again is free; greying out keys takes its draws', () => {
  const game = play('มา');
  const hear = () => game.act({ type: 'spendAssist', kind: 'audio' });
  expect(hear()).toEqual(hear());
  expect(game.state).toMatchObject({ assistsRemaining: 4, items: { audio: 1 } });
  game.act({ type: 'spendAssist', kind: 'eliminate' });
  // 45 consonants and 14 vowels aren't in the word.
  expect(game.state.rngDraws).toBe(44 + 13);
  expect(game.state.word.eliminated).toHaveLength(3);
  for (let use = 0; use < 5; use++) game.act({ type: 'spendAssist', kind: 'eliminate' });
  expect(game.state).toMatchObject({ assistsRemaining: 0, items: { eliminate: 4 } });
});
