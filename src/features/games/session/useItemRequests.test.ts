import { act, renderHook } from '@testing-library/react-native';

import type { GameSessionController } from './types';
import { useItemRequests } from './useItemRequests';

const mockShow = jest.fn();
jest.mock('@/stores/toastStore', () => ({ useToast: () => ({ show: mockShow }) }));

const error = { kind: 'network', message: 'Check your connection' } as const;
const session = (changes: Partial<GameSessionController>) =>
  ({ items: null, error: null, requestAssist: jest.fn(), ...changes }) as GameSessionController;

beforeEach(() => mockShow.mockClear());

test('without network, whoever wants to be revived hears why nothing happens', () => {
  const { result, rerender } = renderHook(useItemRequests, { initialProps: session({ phase: 'playing' }) });
  act(() => result.current('hint'));
  rerender(session({ phase: 'playing', error }));
  expect(mockShow).not.toHaveBeenCalled();

  rerender(session({ phase: 'reviving' }));
  act(() => result.current('revive'));
  rerender(session({ phase: 'reviving', error }));
  expect(mockShow).toHaveBeenCalledWith('Check your connection', 'error', undefined);
});

test('a score that can’t be saved is no failure of an item that came to nothing', () => {
  const { result, rerender } = renderHook(useItemRequests, { initialProps: session({ phase: 'playing' }) });
  act(() => result.current('hint'));
  rerender(session({ phase: 'settling' }));
  rerender(session({ phase: 'settleFailed', error }));
  expect(mockShow).not.toHaveBeenCalled();
});
