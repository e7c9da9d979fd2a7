import { act, renderHook } from '@testing-library/react-native';

import type { GameSessionController } from './types';
import { useLeavingGame } from './useLeavingGame';

jest.mock('./useGameExitGuard', () => ({
  useGameExitGuard: () => ({ leave: jest.fn(), discardPending: jest.fn() }),
}));

test('a run that ends under the open question takes it along', () => {
  const clock = { pause: jest.fn(), resume: jest.fn() };
  const session = (phase: GameSessionController['phase']) =>
    ({ ...clock, phase, result: null, error: null }) as unknown as GameSessionController;
  const { result, rerender } = renderHook(
    ({ phase }: { phase: GameSessionController['phase'] }) => useLeavingGame(session(phase), jest.fn()),
    { initialProps: { phase: 'playing' } },
  );
  act(() => result.current.askToLeave('exit'));
  expect(result.current.question.visible).toBe(true);
  rerender({ phase: 'settling' });
  rerender({ phase: 'playing' });
  expect(result.current.question.visible).toBe(false);
  expect(clock.resume).toHaveBeenCalledTimes(clock.pause.mock.calls.length);
});
