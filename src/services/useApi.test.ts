import { act, renderHook } from '@testing-library/react-native';

import { useApi } from './useApi';

/** A fetcher whose answers come when the test says so. */
function manualFetcher() {
  const calls: { resolve: (value: string[]) => void; reject: (error: unknown) => void }[] = [];
  const fetcher = () => new Promise<string[]>((resolve, reject) => calls.push({ resolve, reject }));
  return { calls, fetcher };
}

test('a failure, a second try, and quiet loads from then on', async () => {
  const { calls, fetcher } = manualFetcher();
  const { result } = renderHook(() => useApi(fetcher));
  expect(result.current).toMatchObject({ data: null, isLoading: true });
  await act(async () => calls[0].reject(new Error('offline')));
  expect(result.current).toMatchObject({ data: null, isLoading: false, error: 'offline' });

  await act(async () => void result.current.refetch());
  expect(result.current).toMatchObject({ isLoading: true, error: null, errorInstance: null });
  await act(async () => calls[1].resolve(['a']));
  const { data } = result.current;
  expect(data).toEqual(['a']);

  await act(async () => void result.current.refetch());
  expect(result.current.isLoading).toBe(false);
  await act(async () => calls[2].resolve(['a']));
  expect(result.current.data).toBe(data);
  await act(async () => void result.current.refetch());
  await act(async () => calls[3].reject('odd'));
  expect(result.current).toMatchObject({ data: ['a'], error: 'Unknown error', errorInstance: 'odd' });
});

test('only the newest load counts, whichever answers last', async () => {
  const { calls, fetcher } = manualFetcher();
  const { result, rerender } = renderHook(({ id }: { id: number }) => useApi(() => fetcher(), [id]), {
    initialProps: { id: 1 },
  });
  const { refetch } = result.current;
  rerender({ id: 1 });
  expect([calls.length, result.current.refetch]).toEqual([1, refetch]);
  rerender({ id: 2 });
  expect(calls).toHaveLength(2);
  await act(async () => calls[1].resolve(['two']));
  await act(async () => calls[0].resolve(['one']));
  expect(result.current.data).toEqual(['two']);

  await act(async () => void result.current.refetch());
  act(() => result.current.mutate(['mine']));
  await act(async () => calls[2].resolve(['server']));
  expect(result.current.data).toEqual(['mine']);
});
