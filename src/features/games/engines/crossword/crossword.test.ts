import type { CrosswordPuzzleEntry, GameDeal } from '../types';
import { type CrosswordAction, engine, shouldPrefetchNextBoard } from './engine';
import { adjacentOpenEntry } from './grid';
import {
  computeCrosswordMaxScore,
  computeCrosswordSessionMaxScore,
  scoreCrosswordGame,
  scoreCrosswordWord,
} from './score';
import { type CrosswordSession, selectedCellKey } from './session';

type Place = Pick<CrosswordPuzzleEntry, 'number' | 'direction' | 'row' | 'col'>;

const word = (thai: string, place: Place): CrosswordPuzzleEntry => ({
  id: thai,
  globalWordId: thai,
  thai,
  translation: thai,
  answer: [...thai],
  ...place,
});

const MAAK = 'มาก';
const MAA = 'มา';
const KING = 'กิ่ง';

/** มาก goes down, มา begins in its first cell and กิ่ง in its last. */
const BOARD = [
  word(MAAK, { number: 1, direction: 'down', row: 0, col: 0 }),
  word(MAA, { number: 1, direction: 'across', row: 0, col: 0 }),
  word(KING, { number: 2, direction: 'across', row: 2, col: 0 }),
];

const deal = (entries: CrosswordPuzzleEntry[]): GameDeal => ({
  kind: 'crossword',
  batch: 1,
  puzzle: { rows: 3, cols: 4, entries },
});

type Untimed<Action> = Action extends unknown ? Omit<Action, 'atMs'> : never;

/** Each action comes a second after the one before. */
function play() {
  let state: CrosswordSession = engine.init({ deal: deal(BOARD), config: {}, mode: 'training', seed: 1 });
  let now = 0;
  const act = (untimed: Untimed<CrosswordAction>) => {
    const action = { ...untimed, atMs: (now += 1000) } as CrosswordAction;
    const next = engine.reduce(state, action);
    state = next.state;
    return next.effects;
  };
  return {
    get state() {
      return state;
    },
    act,
    type: (text: string) => [...text].flatMap((char) => act({ type: 'typeChar', char })),
    typeAt(key: string, text: string) {
      if (selectedCellKey(state) !== key) act({ type: 'selectCell', key });
      return this.type(text);
    },
    append: (entries: CrosswordPuzzleEntry[]) => {
      state = engine.append(state, deal(entries));
    },
    cursor: () => `${state.puzzle.entries[state.selected.entry].thai} ${selectedCellKey(state)}`,
  };
}

const solved = (cardId: string, assisted = false) => [
  { type: 'cardResolved', cardId, outcome: { result: 'solved', assisted } },
  { type: 'haptic', kind: 'success' },
];
const mistake = (target: string) => [
  { type: 'flashError', target },
  { type: 'haptic', kind: 'error' },
];

const scored = (charCount: number, errors = 0, more = {}) => ({
  charCount,
  completed: true,
  revealed: false,
  errors,
  usedAssist: false,
  ...more,
});

test.each([
  [2, [140, 112, 89, 71, 70, 70], [70, 56, 44, 35, 35, 35]],
  [3, [160, 128, 102, 81, 80, 80], [80, 64, 51, 40, 40, 40]],
  [5, [200, 160, 128, 102, 100, 100], [100, 80, 64, 51, 50, 50]],
])('a word of %i cells, by its mistakes', (cells, alone, helped) => {
  const scores = (more = {}) =>
    alone.map((_score, errors) => scoreCrosswordWord(scored(cells, errors, more)));
  expect(scores()).toEqual(alone);
  expect(scores({ usedAssist: true })).toEqual(helped);
});

test('a board counts more when it was quick, and when it was clean', () => {
  const board = (second = scored(4)) => [scored(3), second, scored(3), scored(5)];
  expect([120, 121].map((seconds) => scoreCrosswordGame(board(), seconds))).toEqual([1080, 900]);
  expect(scoreCrosswordGame(board(scored(4, 1)), 100)).toBe(796);
  const revealed = board(scored(4, 0, { revealed: true }));
  expect([100, 200].map((seconds) => scoreCrosswordGame(revealed, seconds))).toEqual([624, 520]);
  expect(scoreCrosswordGame(board(scored(4, 0, { completed: false })), 1)).toBe(520);
  expect([computeCrosswordMaxScore([3, 4, 3, 5]), computeCrosswordMaxScore([])]).toEqual([1080, 0]);
  const boards = [4, 3].map((reportedCount) => ({ reportedCount, dealtCount: 4, charCounts: [3, 4, 3, 5] }));
  expect(computeCrosswordSessionMaxScore(boards)).toBe(1080 + 700);
});

test.each([
  [0, -1, [], 2],
  [0, 1, [1], 2],
  [0, -1, [1, 2], 0],
  [0, 1, [0, 1, 2], null],
] as const)('from clue %i by %i past %j comes %j', (current, step, skipped, expected) => {
  expect(adjacentOpenEntry([0, 1, 2], current, new Set(skipped), step)).toBe(expected);
});

test('each time that a word is completed wrong costs a heart, correcting it costs nothing', () => {
  const game = play();
  game.type('ม');
  const wrong: CrosswordAction = { type: 'typeChar', char: 'ก', atMs: 0 };
  expect(engine.isAnswerAction(game.state, wrong)).toBe(true);
  expect(game.type('ก')).toEqual(mistake(MAA));
  expect(game.state).toMatchObject({ hearts: 4, wrong: ['0,1'] });
  expect(game.cursor()).toBe(`${MAA} 0,1`);
  expect(engine.isAnswerAction(game.state, wrong)).toBe(false);
  expect(game.type('ง')).toEqual([]);
  game.act({ type: 'backspace' });
  expect(game.type('ง')).toEqual(mistake(MAA));
  expect(game.type('า')).toEqual(solved(MAA, true));
  expect(game.state).toMatchObject({ hearts: 3, errors: [0, 2, 0], wrong: [] });
});

test('one character can solve two words; then the cursor goes to the next open one', () => {
  const game = play();
  game.typeAt('0,1', 'า');
  game.typeAt('1,0', 'าก');
  expect(game.typeAt('0,0', 'ม')).toEqual([...solved(MAAK), ...solved(MAA)]);
  expect(game.state.lastSolved).toBe(0);
  expect(game.cursor()).toBe(`${KING} 2,1`);
  // Typed before the vowel that is written first.
  expect(game.type('่ิง')).toEqual(solved(KING));
});

test('the cursor changes its direction with a second tap, and passes what is solved', () => {
  const game = play();
  expect(game.cursor()).toBe(`${MAA} 0,0`);
  game.act({ type: 'selectCell', key: '0,0' });
  expect(game.cursor()).toBe(`${MAAK} 0,0`);
  game.act({ type: 'toggleDirection' });
  game.type(MAA);
  game.act({ type: 'stepEntry', step: 1 });
  expect(game.cursor()).toBe(`${MAAK} 1,0`);
  game.act({ type: 'selectCell', key: '0,0' });
  game.type('ง');
  expect(game.cursor()).toBe(`${MAAK} 1,0`);
  game.act({ type: 'backspace' });
  expect(game.state.fills).toEqual({ '0,0': 'ม', '0,1': 'า' });
  const before = game.state;
  game.act({ type: 'selectCell', key: '1,1' });
  expect({ ...game.state, atMs: before.atMs }).toEqual(before);
});

test('a hint for a word is paid for once, and refused when none is left', () => {
  const game = play();
  const hear = () => game.act({ type: 'spendHintAssist', kind: 'audio' });
  const heard = [{ type: 'playAudio', cardId: MAA, part: 'word', onDemand: true }];
  expect([hear(), hear()]).toEqual([heard, heard]);
  for (const key of ['0,0', '1,0', '2,1', '2,2']) {
    game.act({ type: 'selectCell', key });
    game.act({ type: 'revealCurrentCell' });
  }
  expect(game.state).toMatchObject({ assistsRemaining: 0, items: { audio: 1, reveal: 4 } });
  expect(game.state.assistsByEntry).toEqual([['reveal'], ['audio', 'reveal'], ['reveal']]);
  const { atMs } = game.state;
  expect(hear()).toEqual([]);
  game.act({ type: 'revealCurrentCell' });
  expect(game.state).toMatchObject({ atMs: atMs + 2000, items: { audio: 1, reveal: 4 } });
  expect(game.typeAt('0,1', 'า')).toEqual(solved(MAA, true));
});

test('a word that is given up fills its neighbours in, which may cost a mistake but no heart', () => {
  const game = play();
  game.typeAt('0,1', 'า');
  game.typeAt('2,1', 'ิ่ม');
  game.act({ type: 'selectCell', key: '1,0' });
  expect(game.act({ type: 'revealEntry' })).toEqual([
    { type: 'cardResolved', cardId: MAAK, outcome: { result: 'failed' } },
    { type: 'haptic', kind: 'error' },
    ...solved(MAA),
    ...mistake(KING),
  ]);
  expect(game.state).toMatchObject({ hearts: 5, revealWordsRemaining: 2, lastSolved: 1 });
  expect(engine.summarize(game.state)).toMatchObject({
    score: 140,
    isPerfect: false,
    mistakes: 1,
    cards: [
      { cardId: MAAK, outcome: { result: 'failed' } },
      { cardId: MAA, outcome: { result: 'solved', assisted: false } },
      { cardId: KING, outcome: { result: 'failed' } },
    ],
    stats: { wordsMatched: 1, accuracy: 33 },
  });
});

test('the last heart can be won back once', () => {
  const game = play();
  const loseHearts = () => {
    for (let hearts = 5; hearts > 0; hearts--) {
      game.act({ type: 'selectCell', key: '0,1' });
      game.act({ type: 'backspace' });
      game.typeAt('0,0', 'กก');
    }
  };
  loseHearts();
  expect(engine.status(game.state)).toBe('needs-revive');
  expect(game.type('า')).toEqual([]);
  game.act({ type: 'revive' });
  expect(game.state).toMatchObject({ hearts: 5, items: { revive: 1 } });
  loseHearts();
  expect(engine.status(game.state)).toBe('ended');
  expect(engine.summarize(game.state)).toMatchObject({ won: false, mistakes: 10 });
});

test('from board to board hearts and hints go on, and no time passes between them', () => {
  const game = play();
  expect(shouldPrefetchNextBoard(game.state)).toBe(false);
  game.typeAt('0,1', 'ก');
  game.typeAt('0,0', 'ม');
  game.typeAt('0,1', 'า');
  expect(shouldPrefetchNextBoard(game.state)).toBe(true);
  expect(() => game.append(BOARD)).toThrow('上一盘还没填完，不能换盘');
  game.typeAt('1,0', 'าก');
  game.typeAt('2,1', 'ิ่ง');
  const { atMs } = game.state;
  expect([engine.needsDeal(game.state), shouldPrefetchNextBoard(game.state)]).toEqual([true, false]);
  game.act({ type: 'selectCell', key: '0,0' });
  // (112 + 160 + 180) × 1.2
  expect(engine.summarize(game.state)).toMatchObject({ score: 542, durationMs: atMs, won: true });

  const tooMany = Array.from({ length: 118 }, (_, col) => ({ ...BOARD[0], id: `${col}`, col }));
  expect(() => game.append(tooMany)).toThrow('一局最多 120 个词，这一盘超出 1 个');
  game.append(tooMany.slice(1));
  expect(game.state).toMatchObject({ hearts: 4, wordsDealt: 120, boardStartedAtMs: atMs });
  game.type(MAAK.repeat(117));
  expect([engine.status(game.state), engine.needsDeal(game.state)]).toEqual(['ended', false]);
  expect(engine.summarize(game.state).cards).toHaveLength(120);
});

test('a pause of its own lets nothing through', () => {
  const game = play();
  game.act({ type: 'pause' });
  const paused = game.state;
  expect(game.type(MAA)).toEqual([]);
  expect(game.state).toBe(paused);
  game.act({ type: 'resume' });
  expect(game.type(MAA)).toEqual(solved(MAA));
});
