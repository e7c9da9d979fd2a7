import { act, renderHook } from '@testing-library/react-native';

import { type Page, usePages } from './usePages';

interface Item {
  id: string;
}

const page = (ids: string, nextCursor?: string): Page<Item> => ({
  items: [...ids].map((id) => ({ id })),
  nextCursor,
});

function open() {
  const calls: { asked: string; resolve: (page: Page<Item>) => void; reject: (error: unknown) => void }[] =
    [];
  const view = renderHook(
    ({ filter }: { filter: string }) =>
      usePages<Item>(
        (cursor) =>
          new Promise((resolve, reject) => calls.push({ asked: `${filter} ${cursor}`, resolve, reject })),
        { inputs: [filter] },
      ),
    { initialProps: { filter: 'new' } },
  );
  const shown = () => view.result.current.data?.map(({ id }) => id).join('');
  return { ...view, calls, shown };
}

test('a failure, a second try, further pages, and a refresh that fails', async () => {
  const { result, calls, shown } = open();
  await act(async () => calls[0].reject(new Error('offline')));
  expect(result.current).toMatchObject({ data: null, isLoading: false, errorInstance: new Error('offline') });

  act(() => result.current.refetch());
  expect(result.current.isLoading).toBe(true);
  await act(async () => calls[1].resolve(page('ab', 'after b')));

  act(() => result.current.loadMore());
  act(() => result.current.loadMore());
  expect(calls).toHaveLength(3);
  expect(calls[2].asked).toBe('new after b');
  // One item moved to the next page in the meantime.
  await act(async () => calls[2].resolve(page('bc')));
  expect([shown(), result.current.hasMore]).toEqual(['abc', false]);

  act(() => result.current.refetch());
  expect(result.current).toMatchObject({ running: 'refresh', isLoading: false });
  await act(async () => calls[3].reject(new Error('offline')));
  expect(shown()).toBe('abc');
});

test('another filter is another list, and late pages of the old one are dropped', async () => {
  const { result, rerender, calls, shown } = open();
  rerender({ filter: 'old' });
  await act(async () => calls[1].resolve(page('x')));
  await act(async () => calls[0].resolve(page('ab')));
  expect([shown(), calls.length, result.current.isLoading]).toEqual(['x', 2, false]);
});
