import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { loadTexts } from '@/locales/i18n';
import { useUiStore } from '@/stores/uiStore';

import { type CrosswordAction, engine } from '../../engines/crossword/engine';
import type { CrosswordSession } from '../../engines/crossword/session';
import type { CrosswordPuzzleEntry, GameEffect } from '../../engines/types';
import { CrosswordAllCluesSheet } from './CrosswordAllCluesSheet';
import { CrosswordBoard } from './CrosswordBoard';
import { crosswordHintTarget, crosswordResultWord, neighbourCell, stackCell } from './crosswordViews';

const mockSpoken: GameEffect[] = [];
jest.mock('../../session/useGameEffects', () => ({
  useGameEffects: () => ({ run: (effects: GameEffect[]) => mockSpoken.push(...effects) }),
}));

const word = (thai: string, translation: string, place: object) =>
  ({ id: thai, globalWordId: thai, thai, translation, answer: [...thai], ...place }) as CrosswordPuzzleEntry;

/** ดี across, and from its first cell ดำ down. Below them ไป, which crosses nothing. */
const ENTRIES = [
  word('ดี', 'good', { number: 1, direction: 'across', row: 0, col: 0, senseOrdinal: 1, senseCount: 2 }),
  word('ดำ', 'black', { number: 1, direction: 'down', row: 0, col: 0, ipa: 'dam' }),
  word('ไป', 'to go', { number: 2, direction: 'across', row: 3, col: 0 }),
];
const deal = { kind: 'crossword', batch: 1, puzzle: { rows: 4, cols: 2, entries: ENTRIES } } as const;
const newState = () => engine.init({ deal, config: {}, mode: 'training', seed: 1 });

beforeAll(() => loadTexts('games'));
beforeEach(() => {
  jest.useFakeTimers();
  mockSpoken.length = 0;
  useUiStore.setState({ autoPlay: true });
});
afterEach(() => jest.useRealTimers());

/** A game whose host knows no server. */
function play() {
  let listener: (effect: GameEffect) => void = () => {};
  let send: (action: CrosswordAction) => void;
  const effects = { subscribe: (one: typeof listener) => ((listener = one), () => {}) };

  function Host() {
    const [state, setState] = useState<CrosswordSession>(newState);
    send = (action) => {
      const next = engine.reduce(state, action);
      setState(next.state);
      next.effects.forEach((effect) => listener(effect));
    };
    return (
      <CrosswordBoard
        boardSize={{ width: 300, height: 600 }}
        layout="stack"
        short={false}
        state={state}
        dispatch={send}
        effects={effects}
        paused={false}
        reducedMotion
        colors={{ judge: { correct: {} } } as never}
        display={{}}
      />
    );
  }
  render(<Host />);
  const layout = { width: 300, height: 300 };
  fireEvent(screen.getByTestId('crossword-grid-layer'), 'layout', { nativeEvent: { layout } });
  return {
    tap: (name: string) => fireEvent.press(screen.getByRole('button', { name })),
    key: (code: string) => fireEvent.press(screen.getByTestId(`thai-key-${code}`)),
    send: (action: CrosswordAction) => act(() => send(action)),
  };
}

test('cells say what they hold, and a solved word shows for two seconds', () => {
  const game = play();
  expect(screen.getByTestId('crossword-clue-toggle')).toHaveTextContent('1 Acrossgood 1/2 · 2 cells');
  game.key('KeyF');
  game.key('KeyF');
  expect(screen.getByRole('button', { name: '1 Across, cell 2, ด, wrong' })).toBeOnTheScreen();
  game.tap('1 Across, cell 2, ด, wrong');
  game.key('KeyU');
  expect(screen.getByRole('button', { name: '1 Across, cell 2, ี, correct' })).toBeOnTheScreen();
  expect(screen.getByLabelText('ดี good · Mistake or assist +112')).toBeOnTheScreen();
  expect(mockSpoken).toEqual([{ type: 'playAudio', cardId: 'ดี' }]);
  act(() => jest.advanceTimersByTime(1999));
  expect(screen.getByTestId('crossword-entry-toast')).toBeOnTheScreen();
  act(() => jest.advanceTimersByTime(1));
  expect(screen.queryByTestId('crossword-entry-toast')).toBeNull();

  useUiStore.setState({ autoPlay: false });
  game.tap('1 Down, cell 2, empty');
  game.send({ type: 'revealEntry', atMs: 0 });
  expect(screen.getByLabelText('ดำ black · Missed')).toBeOnTheScreen();
  expect(mockSpoken).toHaveLength(1);
});

test('a clue that was chosen in the sheet is gone to once the clock runs again', () => {
  const calls: string[] = [];
  const sheet = (visible: boolean) => (
    <CrosswordAllCluesSheet
      visible={visible}
      state={newState()}
      dispatch={(action) => calls.push(JSON.stringify(action))}
      onClose={() => calls.push('close')}
      pauseControl={{ pause: () => calls.push('pause'), resume: () => calls.push('resume') }}
    />
  );
  const { rerender } = render(sheet(true));
  expect(screen.queryByText('All clues')).toBeNull();
  act(() => jest.advanceTimersByTime(300));
  fireEvent.press(screen.getByRole('button', { name: '2 Across to go' }));
  rerender(sheet(false));
  expect(calls).toEqual(['pause', 'close', 'resume', '{"type":"selectEntry","entry":2,"atMs":0}']);
});

test('hints are offered where they help', () => {
  const target = (state: CrosswordSession) => crosswordHintTarget(state);
  expect(target(newState())).toMatchObject({ cardId: 'ดี', hasIpa: false, canReveal: true });
  expect(target({ ...newState(), assistsRemaining: 0 })).toMatchObject({ canReveal: true });
  expect(target({ ...newState(), fills: { '0,0': 'ด' } })).toMatchObject({ canReveal: false });
  expect(target({ ...newState(), solved: [true, false, false] })).toBeNull();
  expect(() => crosswordResultWord(newState(), 'x')).toThrow('词不在本局的盘里：x');
});

test.each([
  ['down', '1,0'],
  ['right', '0,1'],
  ['up', null],
] as const)('the arrow %s leads to %s', (way, key) => {
  expect(neighbourCell(newState(), way)).toBe(key);
});

test.each([
  [{ rows: 10, cols: 5 }, 340, 200, 28],
  [{ rows: 10, cols: 10 }, 200, 200, 17],
  [{ rows: 3, cols: 5 }, 340, 300, 48],
  [{ rows: 8, cols: 5 }, 340, 300, 34],
])('%j in %i by %i gets cells of %i', (grid, width, height, size) => {
  expect(stackCell({ puzzle: { ...grid, entries: [] } }, width, height)).toBe(size);
});
