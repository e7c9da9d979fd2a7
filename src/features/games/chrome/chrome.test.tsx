import { act, render, renderHook, screen } from '@testing-library/react-native';

import type { GameEffect } from '../engines/types';
import type { GameEffectsChannel, HintTarget, PauseControl } from '../types';
import { counterMinWidth, fitCounter } from './counterRoom';
import { DealCover } from './DealCover';
import { GameHud } from './GameHud';
import { hintEntries } from './hintEntries';
import { fitHudSize } from './hudSize';
import { useDealView } from './useDealView';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test('words that are late: first nothing, then the loading cover, then a way to ask again', () => {
  const { result, rerender } = renderHook(({ waiting }: { waiting: boolean }) => useDealView(waiting, null), {
    initialProps: { waiting: true },
  });
  wait(900);
  expect(result.current.view).toBe('hidden');
  wait(100);
  expect(result.current.view).toBe('loading');
  wait(9000);
  expect(result.current.view).toBe('failed');
  act(() => result.current.restart());
  expect(result.current.view).toBe('hidden');
  wait(1000);
  expect(result.current.view).toBe('loading');
  rerender({ waiting: false });
  expect(result.current.view).toBe('hidden');
});

test('the clock stands still while the cover is there, and a closed session offers no retry', () => {
  const clock: jest.Mocked<PauseControl> = { pause: jest.fn(), resume: jest.fn() };
  const cover = (waiting: boolean, kind?: 'network' | 'sessionExpired') => (
    <DealCover
      gameId="memory-match"
      layout="stack"
      boardSize={{ width: 300, height: 400 }}
      waiting={waiting}
      dealError={kind ? ({ kind, message: 'The game was closed' } as never) : null}
      onRetry={() => {}}
      onEnd={() => {}}
      pauseControl={clock}
    />
  );
  render(cover(true));
  expect(clock.pause).not.toHaveBeenCalled();
  wait(1000);
  expect(clock.pause).toHaveBeenCalledTimes(1);
  screen.rerender(cover(true, 'network'));
  expect(screen.getByTestId('game-deal-retry')).toBeOnTheScreen();
  screen.rerender(cover(true, 'sessionExpired'));
  expect(screen.getByText('The game was closed')).toBeOnTheScreen();
  expect(screen.queryByTestId('game-deal-retry')).toBeNull();
  screen.rerender(cover(false));
  expect(clock.resume).toHaveBeenCalledTimes(clock.pause.mock.calls.length);
});

test.each([
  [200, { padded: true, showsBar: true, width: 200 }],
  // The paddings go first, then the bar.
  [110, { padded: false, showsBar: true, width: 110 }],
  [60, { padded: false, showsBar: false, width: 60 }],
])('a counter in a room of %i', (room, expected) => {
  const counter = { label: '3 / 10', progress: { current: 3, total: 10 } };
  expect(counterMinWidth(counter)).toBe(143);
  expect(fitCounter(counter, room)).toEqual(expected);
});

test.each([
  ['9,999', 358, 'lg'],
  ['12,332', 358, 'md'],
  ['1,500,000', 328, 'sm'],
])('a score of %s stays beside the other figures in a width of %i', (score, width, size) => {
  expect(fitHudSize('lg', score, width)).toBe(size);
});

test('all words that one move clears make one flash, and the next move a new one', async () => {
  let send = (_effect: GameEffect) => {};
  const effects: GameEffectsChannel = {
    subscribe: (listener) => {
      send = listener;
      return () => {};
    },
  };
  const gain = (cardId: string, points: number, cascade: number): GameEffect => ({
    type: 'scoreGain',
    cardId,
    points,
    comboBonus: 0,
    combo: 0,
    cascade,
  });
  const wordOf = (cardId: string) => ({ cardId, thai: cardId, translation: 'cat' });
  render(
    <GameHud
      hud={{ title: 'Score', primary: { value: 0 }, secondary: [] }}
      size="lg"
      effects={effects}
      wordOf={wordOf}
      reducedMotion
    />,
  );
  await act(async () => {
    send(gain('แมว', 100, 1));
    send(gain('นก', 150, 2));
  });
  expect(screen.getByTestId('game-score-flash-points')).toHaveTextContent('+250');
  expect(screen.getByTestId('game-score-flash-bonus')).toHaveTextContent('+2 cascade');
  expect(screen.getByText('แมว')).toBeOnTheScreen();
  wait(1000);
  await act(async () => send(gain('ปลา', 30, 1)));
  expect(screen.getByTestId('game-score-flash-points')).toHaveTextContent('+30');
  wait(1899);
  expect(screen.getByTestId('game-score-flash')).toBeOnTheScreen();
  wait(1);
  expect(screen.queryByTestId('game-score-flash')).toBeNull();

  await act(async () => send(gain('แมว', 100, 1)));
  // The next word is judged at the moment at which this flash goes.
  act(() => {
    jest.advanceTimersByTime(1900);
    send(gain('นก', 150, 1));
  });
  expect(screen.getByTestId('game-score-flash-points')).toHaveTextContent('+150');
  wait(1900);
  expect(screen.queryByTestId('game-score-flash')).toBeNull();
});

test('without hints left, only what was paid for with this word can be used again', () => {
  const items = { audio: { used: 5, limit: 5 }, skip: { used: 0, limit: 3 } };
  const target: HintTarget = {
    cardId: 'c1',
    hasIpa: true,
    audioUsed: true,
    ipaUsed: false,
    canReveal: true,
    canEliminate: true,
  };
  const usable = (word: HintTarget | null) =>
    hintEntries(
      { gameId: 'wordle', items, target: word, hasClueList: false },
      ((key: string) => key) as never,
    )
      .filter(({ disabled }) => !disabled)
      .map(({ key }) => key);
  expect(usable(target)).toEqual(['audio', 'skip']);
  expect(usable({ ...target, audioUsed: false })).toEqual(['skip']);
  expect(usable(null)).toEqual([]);
});
