import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { loadTexts } from '@/locales/i18n';
import { getToast, subscribeToast } from '@/stores/toastStore';

import type { GameCard, GameEffect } from '../../engines/types';
import { engine, type WordleAction } from '../../engines/wordle/engine';
import { WordleBoard } from './WordleBoard';

jest.mock('../../session/useGameEffects', () => ({ useGameEffects: () => ({ run: () => {} }) }));

const card = (thai: string, translation: string) =>
  ({ id: thai, globalWordId: thai, thai, translation }) as GameCard;
const deal = { kind: 'cards', batch: 1, cards: [card('ดี', 'good'), card('มา', 'to come')] } as const;

beforeAll(() => loadTexts('games'));
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

/** A game whose host knows no server. */
function Game({ height = 600, layout = 'stack' }: { height?: number; layout?: 'stack' | 'split' }) {
  const [state, setState] = useState(() =>
    engine.init({ deal: { ...deal, cards: [...deal.cards] }, config: {}, mode: 'training', seed: 1 }),
  );
  const [listeners] = useState(() => new Set<(effect: GameEffect) => void>());
  const dispatch = (action: WordleAction) => {
    const next = engine.reduce(state, action);
    setState(next.state);
    for (const effect of next.effects) for (const listener of listeners) listener(effect);
  };
  return (
    <WordleBoard
      boardSize={{ width: 350, height }}
      layout={layout}
      short={false}
      state={state}
      dispatch={dispatch}
      effects={{ subscribe: (one) => (listeners.add(one), () => void listeners.delete(one)) }}
      paused={false}
      reducedMotion
      colors={{ judge: { correct: {}, present: {}, absent: {} } } as never}
      display={{}}
    />
  );
}

const key = (code: string) => fireEvent.press(screen.getByTestId(`thai-key-${code}`));

test('an early enter tells what is missing until it is typed, and a second tap on "Next word" enters nothing', () => {
  const stop = subscribeToast(() => {});
  render(<Game />);
  wait(300);
  key('KeyF');
  key('enter');
  expect(getToast()?.message).toBe('1 more to fill');
  key('KeyU');
  wait(200);
  expect(getToast()).toBeNull();

  key('enter');
  wait(200);
  expect(screen.getByTestId('wordle-end-answer')).toHaveTextContent('ดี');
  fireEvent.press(screen.getByTestId('wordle-next-word'));
  expect(screen.getByTestId('wordle-clue')).toHaveTextContent(/to come/);
  key('enter');
  expect(getToast()).toBeNull();
  wait(300);
  key('enter');
  expect(getToast()?.message).toBe('2 more to fill');
  wait(5000);
  stop();
});

test('on a phone lying on its side the end of a word takes the place of its clue', () => {
  render(<Game height={300} layout="split" />);
  wait(300);
  expect(screen.queryByTestId('wordle-compose-preview')).toBeNull();
  ['KeyF', 'KeyU', 'enter'].forEach(key);
  wait(200);
  expect(screen.getByTestId('wordle-next-word')).toBeOnTheScreen();
  expect(screen.queryByTestId('wordle-clue')).toBeNull();
});
