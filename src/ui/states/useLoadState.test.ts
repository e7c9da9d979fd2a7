import { act, renderHook } from '@testing-library/react-native';

import { ApiError } from '@/services/apiErrors';
import { getToast, hideToast } from '@/stores/toastStore';

import { useLoadState } from './useLoadState';

const IDLE = {
  data: null as string | null,
  isLoading: false,
  errorInstance: null as unknown,
  refetch: jest.fn(),
};
const offline = Object.assign(new Error('offline'), { code: 'NETWORK' });

beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));

test('a first failure offers another try; a later one keeps the data and says so', () => {
  const { result, rerender } = renderHook(useLoadState<string>, {
    initialProps: { ...IDLE, isLoading: true },
  });
  expect(result.current.kind).toBe('loading');
  rerender({ ...IDLE, errorInstance: offline });
  expect(result.current).toMatchObject({ kind: 'failed', error: offline });
  expect(getToast()).toBeNull();

  rerender({ ...IDLE, data: 'words' });
  rerender({ ...IDLE, data: 'words', errorInstance: offline });
  expect(result.current).toEqual({ kind: 'ready', data: 'words' });
  expect(getToast()?.message).toBe('Please check your connection and try again');
  rerender({ ...IDLE, data: 'words', errorInstance: new ApiError(503, { title: 'Closed for an hour' }) });
  expect(getToast()?.message).toBe('Closed for an hour');
  act(hideToast);
});
