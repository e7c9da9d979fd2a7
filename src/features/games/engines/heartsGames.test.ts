/** Syllable match, memory match and word pair match, each played by its own steps. */
import type { Difficulty, GameMode } from '@/features/gameKit/vocabulary';

import { applyAction, type EngineRun, runDueSteps } from './engineRun';
import { engine as memory, type MemoryState } from './memory-match/engine';
import { engine as syllable, type SyllableState } from './syllable-match/engine';
import type { AnyGameEngine, GameAction, GameCard, GameDeal, GameEffect } from './types';
import { engine as pair, type PairState } from './word-pair-match/engine';

const card = (id: string, more: Partial<GameCard> = {}): GameCard => ({
  id,
  globalWordId: `w-${id}`,
  thai: `ไทย${id}`,
  translation: `${id}!`,
  senseOrdinal: 1,
  senseCount: 1,
  ...more,
});

const cards = (...list: (string | GameCard)[]): GameDeal => ({
  kind: 'cards',
  batch: 1,
  cards: list.map((one) => (typeof one === 'string' ? card(one) : one)),
});

/** A word of that many syllables. */
const spelled = (id: string, count: number): GameCard =>
  card(id, { syllables: Array.from({ length: count }, (_, index) => ({ thai: `${id}${index}` })) });

interface Start {
  deal: GameDeal;
  difficulty?: Difficulty;
  mode?: GameMode;
}

function play<State extends object>(engine: AnyGameEngine, { deal, difficulty, mode = 'training' }: Start) {
  let run: EngineRun = { state: engine.init({ deal, config: {}, difficulty, mode, seed: 5 }), steps: [] };
  let now = 0;
  return {
    get state() {
      return run.state as State;
    },
    /** Gives what the player notices of it. */
    act(action: GameAction & Record<string, unknown>): GameEffect[] {
      const step = applyAction(engine, run, action, now);
      run = step.run;
      return step.effects;
    },
    wait(ms: number) {
      now += ms;
      run = runDueSteps(engine, run, now);
    },
    append(further: GameDeal) {
      run = { ...run, state: engine.append(run.state, further) };
    },
    status: () => engine.status(run.state),
    needsDeal: () => engine.needsDeal(run.state),
    summary: () => engine.summarize(run.state),
  };
}

const SOLVED = { result: 'solved', assisted: false };

describe('syllable match', () => {
  const begin = (deal: GameDeal, mode?: GameMode) => play<SyllableState>(syllable, { deal, mode });
  type Game = ReturnType<typeof begin>;

  const block = ({ state }: Game, wordId: string, position: number) =>
    state.blocks.find((one) => one.wordId === wordId && one.position === position)!.id;
  const tap = (game: Game, wordId: string, position: number) =>
    game.act({ type: 'selectBlock', blockId: block(game, wordId, position) });
  const spell = (game: Game, wordId: string) => {
    const { totalSyllables } = game.state.blocks.find((one) => one.wordId === wordId)!;
    return Array.from({ length: totalSyllables }, (_, position) => tap(game, wordId, position)).at(-1)!;
  };

  test('a layout takes every word that still fits, and leaves out those too short or too long', () => {
    const words = [5, 5, 4, 4, 3, 2, 1, 6].map((count, index) => spelled(`${index}`, count));
    const { state } = begin(cards(...words));
    expect(state.gameWords).toHaveLength(6);
    const placed = new Set(state.blocks.map(({ wordId }) => wordId));
    const left = 20 - state.blocks.length;
    for (const { wordId, syllables } of state.wordQueue) {
      expect(placed.has(wordId)).toBe(false);
      expect(syllables.length).toBeGreaterThan(left);
    }
    expect(placed.size + state.wordQueue.length).toBe(6);
    expect(new Set(state.blocks.map(({ row, col }) => `${row},${col}`)).size).toBe(state.blocks.length);
  });

  test('a spelled word scores by its length and the words right before it', () => {
    const game = begin(cards(spelled('a', 2), spelled('b', 2), spelled('c', 3)));
    spell(game, 'a');
    spell(game, 'b');
    expect(spell(game, 'c')).toEqual([
      { type: 'cardResolved', cardId: 'c', outcome: SOLVED },
      { type: 'playAudio', cardId: 'c', part: 'word' },
      { type: 'haptic', kind: 'success' },
      { type: 'scoreGain', cardId: 'c', points: 300, comboBonus: 300, combo: 3 },
    ]);
    expect(game.summary()).toMatchObject({ score: 200 + 300 + 600 + 500, maxCombo: 3, won: false });
    expect(game.needsDeal()).toBe(false);
    game.wait(400);
    expect(game.needsDeal()).toBe(true);
  });

  test('a wrong syllable costs a heart; taking back the last one is free', () => {
    const game = begin(cards(spelled('a', 3), spelled('b', 2)));
    tap(game, 'a', 0);
    tap(game, 'a', 0);
    expect(game.state).toMatchObject({ selected: [], hearts: 5 });
    const selected = [block(game, 'a', 0), block(game, 'a', 1)];
    tap(game, 'a', 0);
    tap(game, 'a', 1);
    expect(tap(game, 'b', 1)).toEqual([
      ...selected.map((target) => ({ type: 'flashError', target })),
      { type: 'haptic', kind: 'error' },
    ]);
    expect(game.state).toMatchObject({ hearts: 4, selected: [], errorBlockIds: selected, combo: 0 });
    game.wait(500);
    expect(game.state.errorBlockIds).toEqual([]);
  });

  test('five mistakes end the run, a revive begins it again once', () => {
    const game = begin(cards(spelled('a', 2), spelled('b', 2)));
    const lose = () => {
      for (let mistakes = 0; mistakes < 5; mistakes++) {
        tap(game, 'a', 0);
        tap(game, 'b', 1);
      }
    };
    lose();
    expect(game.status()).toBe('needs-revive');
    expect(tap(game, 'a', 0)).toEqual([]);
    game.act({ type: 'revive' });
    expect(game.status()).toBe('playing');
    lose();
    expect(game.status()).toBe('ended');
    game.act({ type: 'endWithVictory' });
    expect(game.summary()).toMatchObject({ won: false, score: 0, mistakes: 10, items: { revive: 1 } });
  });

  test.each(['training', 'infinite'] as const)('%s: a word dealt again scores again, in one row', (mode) => {
    const game = begin(cards(spelled('a', 2)), mode);
    for (const _ of [1, 2]) {
      spell(game, 'a');
      game.wait(700);
      expect(game.needsDeal()).toBe(true);
      game.append(cards(spelled('a', 2), spelled('short', 1)));
    }
    expect(game.state.blocks).toHaveLength(2);
    expect(game.summary()).toMatchObject({
      cards: [{ cardId: 'a', outcome: SOLVED }],
      stats: { wordsMatched: 2, accuracy: 100 },
    });
  });

  test('cards without syllables are refused', () => {
    expect(() => begin(cards('a'))).toThrow('音节游戏需要卡带音节拆分：a');
  });
});

describe('memory match', () => {
  const begin = (deal: GameDeal, difficulty: Difficulty = 'easy', mode?: GameMode) =>
    play<MemoryState>(memory, { deal, difficulty, mode });
  type Game = ReturnType<typeof begin>;

  const side = ({ state }: Game, cardId: string, type: 'thai' | 'chinese') =>
    state.cards.find((one) => one.cardId === cardId && one.type === type)!.id;
  const flip = (game: Game, cardId: string, type: 'thai' | 'chinese') =>
    game.act({ type: 'flipCard', cardId: side(game, cardId, type) });
  const memorize = (game: Game) => {
    while (game.state.phase === 'memorizing') game.act({ type: 'tick' });
  };
  const match = (game: Game, cardId: string, translationOf = cardId) => {
    flip(game, cardId, 'thai');
    flip(game, translationOf, 'chinese');
    game.wait(300);
  };

  test('the first words lie on the board until they are found, then come the next', () => {
    const game = begin(cards('a', 'b', 'c', 'd', 'e', 'f'));
    expect(new Set(game.state.cards.map(({ cardId }) => cardId))).toEqual(new Set(['a', 'b', 'c', 'd']));
    expect(flip(game, 'a', 'thai')).toEqual([]);
    expect(game.state.flipped).toEqual([]);
    for (let second = 0; second < 6; second++) game.act({ type: 'tick' });
    expect(game.state.phase).toBe('playing');
    const { state } = game;
    game.act({ type: 'tick' });
    expect(game.state).toBe(state);

    for (const id of ['a', 'b', 'c', 'd']) match(game, id);
    expect(game.state).toMatchObject({ score: 100 + 150 + 200 + 250, roundNumber: 1 });
    game.wait(700);
    expect(game.state).toMatchObject({ roundNumber: 2, phase: 'memorizing', memoryTimeRemaining: 6 });
    expect(game.state.cards).toHaveLength(4);
  });

  test('a wrong pair costs a heart and blocks the others until it turns back', () => {
    const game = begin(cards('a', 'b', 'c'), 'hard');
    memorize(game);
    match(game, 'a', 'b');
    expect(game.state).toMatchObject({ hearts: 4, isPerfect: false });
    flip(game, 'c', 'thai');
    expect(game.state.flipped).toHaveLength(2);
    game.wait(799);
    expect(game.state.flipped).toHaveLength(2);
    game.wait(1);
    expect(game.state).toMatchObject({ flipped: [], errorCardIds: [] });
    expect(game.state.cards.some(({ isFlipped }) => isFlipped)).toBe(false);
    match(game, 'a');
    expect(game.summary()).toMatchObject({
      score: 200,
      cards: [
        { cardId: 'a', outcome: SOLVED },
        { cardId: 'b', outcome: { result: 'touched' } },
      ],
      stats: { accuracy: 50 },
    });
  });

  test('a peek shows the cards once more', () => {
    const game = begin(cards('a', 'b'));
    memorize(game);
    flip(game, 'a', 'thai');
    game.act({ type: 'peek' });
    expect(game.state).toMatchObject({ phase: 'memorizing', memoryTimeRemaining: 6, flipped: [] });
    expect(game.state.cards.every(({ isFlipped }) => isFlipped)).toBe(true);
    memorize(game);
    const { state } = game;
    game.act({ type: 'peek' });
    expect(game.state).toBe(state);
    expect(game.summary().items).toEqual({ peek: 1 });
  });

  test('either translation of one word is right for it', () => {
    const game = begin(cards(card('a', { globalWordId: 'w' }), card('b', { globalWordId: 'w' })));
    memorize(game);
    match(game, 'a', 'b');
    match(game, 'b', 'a');
    expect(game.state).toMatchObject({ hearts: 5, completedOrder: ['b', 'a'] });
  });

  test('in infinite mode a word may come again', () => {
    const game = begin(cards('a'), 'easy', 'infinite');
    for (const _ of [1, 2]) {
      memorize(game);
      match(game, 'a');
      game.wait(700);
      expect(game.needsDeal()).toBe(true);
      game.append(cards('a'));
    }
    expect(game.summary()).toMatchObject({ infiniteUsed: true, cards: [{ cardId: 'a' }] });
  });
});

describe('word pair match', () => {
  const begin = (deal: GameDeal, difficulty: Difficulty = 'easy') =>
    play<PairState>(pair, { deal, difficulty });
  type Game = ReturnType<typeof begin>;

  const side = ({ state }: Game, cardId: string, type: 'thai' | 'translation') =>
    state.blocks.find((one) => one.cardId === cardId && one.type === type)!.id;
  const tap = (game: Game, cardId: string, type: 'thai' | 'translation') =>
    game.act({ type: 'selectBlock', blockId: side(game, cardId, type) });
  const match = (game: Game, cardId: string, translationOf = cardId) => {
    tap(game, cardId, 'thai');
    tap(game, translationOf, 'translation');
    game.wait(100);
  };

  test('the selection moves within a language, and can be taken back before it is judged', () => {
    const game = begin(cards('a', 'b'));
    tap(game, 'a', 'thai');
    tap(game, 'b', 'thai');
    expect(game.state.selectedIds).toEqual([side(game, 'b', 'thai')]);
    tap(game, 'a', 'translation');
    tap(game, 'a', 'thai');
    tap(game, 'a', 'translation');
    game.wait(100);
    expect(game.state).toMatchObject({ selectedIds: [side(game, 'b', 'thai')], hearts: 5 });
  });

  test.each([
    ['easy', 100 + 150, 16],
    ['medium', 125 + 187, 20],
    ['hard', 150 + 225, 24],
  ] as const)('%s: two pairs in a row score %i', (difficulty, score, tiles) => {
    const game = begin(cards(...Array.from({ length: 13 }, (_, index) => `${index}`)), difficulty);
    expect(game.state.blocks).toHaveLength(tiles);
    match(game, '0');
    match(game, '1');
    expect(game.state.score).toBe(score);
  });

  test('a cleared board makes place for the next words, once each', () => {
    const game = begin(cards('a', 'b'));
    match(game, 'a');
    match(game, 'b');
    expect(game.needsDeal()).toBe(false);
    game.wait(700);
    expect(game.needsDeal()).toBe(true);
    game.append(cards());
    expect(game.state.exhausted).toBe(true);
    game.act({ type: 'enterInfinite' });
    game.append(cards('b', 'c'));
    expect(game.state).toMatchObject({ exhausted: false, roundNumber: 2, pairsMatched: 2 });
    expect(game.state.blocks).toHaveLength(4);
  });

  test('a hint shows a pair; another one waits until it is taken down', () => {
    const game = begin(cards('a', 'b'));
    game.act({ type: 'hint' });
    const { state } = game;
    const hinted = state.blocks.filter(({ id }) => state.hintedBlockIds.includes(id));
    expect(new Set(hinted.map(({ cardId }) => cardId)).size).toBe(1);
    game.act({ type: 'hint' });
    expect(game.state).toBe(state);
    for (let hint = 0; hint < 3; hint++) {
      game.act({ type: 'clearHint' });
      game.act({ type: 'hint' });
    }
    expect(game.summary().items).toEqual({ hint: 3 });
    expect(game.state.hintedBlockIds).toEqual([]);
  });

  test.each([
    [undefined, '单词配对需要开局难度'],
    ['expert', '单词配对没有 expert 难度'],
  ] as const)('difficulty %s is refused', (difficulty, message) => {
    expect(() => play(pair, { deal: cards('a'), difficulty })).toThrow(message);
  });
});
