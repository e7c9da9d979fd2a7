/** Syllable match, memory match and word pair match as they are played: by tapping what is written on the tiles. */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { loadTexts } from '@/locales/i18n';

import { applyAction, type EngineRun, runDueSteps } from '../engines/engineRun';
import { GAME_ENGINES } from '../engines/gameEngines';
import type { GameAction } from '../engines/types';
import { memoryMatch } from './memory-match/memoryMatch';
import { memoryCardSize, memoryResultStats } from './memory-match/memoryViews';
import { syllableMatch } from './syllable-match/syllableMatch';
import {
  fittingLines,
  syllableResultWord,
  syllableTileSize,
  tileTextSizes,
} from './syllable-match/syllableViews';
import { wordPairMatch } from './word-pair-match/wordPairMatch';

const WORDS = [
  { thai: 'อาหาร', translation: 'food', syllables: [{ thai: 'อา' }, { thai: 'หาร' }] },
  { thai: 'นาที', translation: 'minute', syllables: [{ thai: 'นา' }, { thai: 'ที' }] },
  { thai: 'ขอโทษ', translation: 'sorry', syllables: [{ thai: 'ขอ' }, { thai: 'โทษ' }] },
].map((word, index) => ({
  id: `c${index}`,
  globalWordId: `w${index}`,
  senseOrdinal: 1,
  senseCount: 1,
  ...word,
}));

const GAMES = {
  'syllable-match': syllableMatch,
  'memory-match': memoryMatch,
  'word-pair-match': wordPairMatch,
};

beforeAll(() => loadTexts('games'));
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** A game without clock and server: what the engine schedules happens at `pass`. */
function play(gameId: keyof typeof GAMES) {
  const { engine } = GAME_ENGINES[gameId]!;
  const { Board, displayToggles } = GAMES[gameId];
  let run: EngineRun = {
    state: engine.init({
      deal: { kind: 'cards', batch: 1, cards: WORDS },
      config: {},
      difficulty: 'easy',
      mode: 'training',
      seed: 1,
    }),
    steps: [],
  };
  const actions: string[] = [];
  let show: (next: { run: EngineRun; paused: boolean }) => void;
  let paused = false;
  let isWaiting = false;

  function Host() {
    const [shown, setShown] = useState({ run, paused });
    show = setShown;
    return (
      <Board
        boardSize={{ width: 300, height: 500 }}
        layout="stack"
        short={false}
        state={shown.run.state}
        dispatch={(action: GameAction) => {
          actions.push(action.type);
          if (isWaiting) return;
          run = applyAction(engine, run, action, 0).run;
          setShown({ run, paused });
        }}
        effects={{ subscribe: () => () => {} }}
        paused={shown.paused}
        reducedMotion={false}
        colors={{} as never}
        display={Object.fromEntries(displayToggles.map(({ key }) => [key, true]))}
      />
    );
  }
  render(<Host />);
  return {
    actions,
    tap: (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name })),
    pass: (ms: number) => act(() => jest.advanceTimersByTime(ms)),
    settleSteps() {
      run = runDueSteps(engine, run);
      act(() => show({ run, paused }));
    },
    act(action: GameAction) {
      run = applyAction(engine, run, action, 0).run;
      act(() => show({ run, paused }));
    },
    /** For its next words: until then it takes no action. */
    wait(isOver = false) {
      isWaiting = !isOver;
    },
    pause(isPaused: boolean) {
      paused = isPaused;
      act(() => show({ run, paused }));
    },
  };
}

test('syllables are chosen in order, and leave their places when the word is spelled', () => {
  const game = play('syllable-match');
  expect(screen.getByText('Tap syllables to spell the word')).toBeOnTheScreen();
  game.tap('นา');
  expect(screen.getByTestId('syllable-selected-strip')).toHaveTextContent('Selectedนา');
  game.tap('ที');
  expect(screen.getByText('Tap syllables to spell the word')).toBeOnTheScreen();
  expect(screen.getAllByTestId('syllable-empty-cell')).toHaveLength(14);
  game.settleSteps();
  expect(screen.getAllByTestId('syllable-empty-cell')).toHaveLength(16);
});

test('the countdown runs by whole seconds while nothing covers the board, then the cards can be turned', () => {
  const game = play('memory-match');
  expect(screen.getByRole('button', { name: 'food' })).toBeDisabled();
  game.pass(2900);
  game.pause(true);
  game.pass(5000);
  game.pause(false);
  game.pass(999);
  expect(game.actions).toEqual(['tick', 'tick']);
  game.pass(1);
  for (let second = 0; second < 5; second++) game.pass(1000);
  expect(game.actions).toHaveLength(6);
  expect(screen.queryByText('food')).toBeNull();

  fireEvent.press(screen.getAllByRole('button', { name: /Face-down card/ })[0]);
  expect(screen.getAllByRole('button', { name: /Face-down card/ })).toHaveLength(5);
});

test('a hint is taken down after three seconds, a pause begins them anew', () => {
  const game = play('word-pair-match');
  game.act({ type: 'hint' });
  game.pass(2000);
  game.pause(true);
  game.pass(2000);
  game.pause(false);
  game.pass(2999);
  expect(game.actions).toEqual([]);
  game.wait();
  game.pass(1);
  expect(game.actions).toEqual(['clearHint']);
  game.wait(true);
  game.pass(3000);
  game.pass(3000);
  expect(game.actions).toEqual(['clearHint', 'clearHint']);
});

test('while a pair is judged only its own tiles can be pressed', () => {
  const game = play('word-pair-match');
  game.tap('อาหาร');
  game.tap('food');
  game.tap('minute');
  expect(game.actions).toHaveLength(2);
  game.tap('food');
  game.tap('minute');
  expect(game.actions).toHaveLength(4);
});

// Sizes and figures

test('tiles fill the board', () => {
  expect(syllableTileSize({ width: 300, height: 500 })).toEqual({ width: 69, height: 69 });
  expect(syllableTileSize({ width: 380, height: 280 })).toEqual({ width: 80, height: 40 });
  expect(memoryCardSize({ width: 360, height: 500 }, { gridRows: 3, gridCols: 4 })).toEqual({
    width: 84,
    height: 96,
  });
});

test.each([
  [69, true, 'ok', { thaiSize: 17, ipaSize: 9, glossSize: 8 }],
  [100, true, 'a rather long meaning', { thaiSize: 27, ipaSize: 14, glossSize: 8 }],
  [20, true, 'ok', { thaiSize: 12, ipaSize: 8, glossSize: 8 }],
  [69, false, undefined, { thaiSize: 22 }],
])('the lines of a tile of %i shrink together', (size, hasIpa, gloss, expected) => {
  expect(tileTextSizes(size, { hasIpa, gloss })).toMatchObject(expected);
});

test.each([
  [80, 'never mind; you are welcome', { hasIpa: true, gloss: 'never mind' }],
  [80, 'what', { hasIpa: true, gloss: 'what' }],
  [40, 'what', { hasIpa: false }],
])('on a tile of %i, "%s" takes no more than its room', (size, gloss, expected) => {
  expect(fittingLines(size, { hasIpa: true, gloss })).toEqual(expected);
});

test('a reading is shown when every syllable has one', () => {
  const word = (...ipa: (string | undefined)[]) => ({
    wordId: 'a',
    thai: 'ก',
    translation: 'a',
    isCompleted: false,
    syllables: ipa.map((one) => ({ thai: 'ก', ...(one && { ipa: one }) })),
  });
  const resultOf = (...ipa: (string | undefined)[]) =>
    syllableResultWord({ gameWords: [word(...ipa)] } as never, 'a').ipa;
  expect([resultOf('naa', 'thii'), resultOf('naa', undefined)]).toEqual(['naa-thii', undefined]);
});

test.each([
  [65_400, '1:05'],
  [400, '0:00'],
])('%i ms of play are %s', (playedMs, time) => {
  const summary = { stats: { pairsMatched: 1 } } as never;
  expect(memoryResultStats(summary, playedMs, ((key: string) => key) as never)[1].value).toBe(time);
});
