import { act, renderHook, waitFor } from '@testing-library/react-native';

import { deleteLensCapture, listLensCaptures } from '../api';
import type { LensCapture } from '../types';
import { useCursorList } from './useCursorList';
import { useLensHistory } from './useLensHistory';

jest.mock('../api');
const list = jest.mocked(listLensCaptures);

const scan = (id: string) => ({ id }) as LensCapture;

test('deleting the last items moves the next page’s beginning to the one before', async () => {
  const loadPage = jest.fn(async (cursor: string | null) => ({
    items: (cursor ? ['d'] : ['a', 'b', 'c']).map((id) => ({ id })),
    nextCursor: cursor ? null : 'c',
  }));
  const { result } = renderHook(() => useCursorList(loadPage));
  await waitFor(() => expect(result.current.items).toHaveLength(3));
  const { removeById } = result.current;
  act(() => ['b', 'c'].forEach(removeById));
  act(() => result.current.loadMore());
  await waitFor(() => expect(result.current.items.map(({ id }) => id)).toEqual(['a', 'd']));
  expect(loadPage).toHaveBeenLastCalledWith('a');
  expect(result.current.hasMore).toBe(false);
});

test('a page that was asked for before a deletion does not bring the item back', async () => {
  const page = { items: [{ id: 'a' }, { id: 'b' }] };
  let answer = () => {};
  const loadPage = jest.fn().mockResolvedValueOnce(page);
  loadPage.mockReturnValueOnce(new Promise((resolve) => (answer = () => resolve(page))));
  const { result } = renderHook(() => useCursorList(loadPage));
  await waitFor(() => expect(result.current.items).toHaveLength(2));
  act(() => result.current.refresh());
  act(() => result.current.removeById('a'));
  await act(async () => answer());
  expect(result.current).toMatchObject({ refreshing: false, items: [{ id: 'b' }] });
});

test('a deleted scan counts once, a failed deletion not at all', async () => {
  list.mockResolvedValue({ captures: [scan('a'), scan('b')], total: 7 });
  const { result } = renderHook(() => useLensHistory());
  await waitFor(() => expect(result.current.total).toBe(7));

  jest.mocked(deleteLensCapture).mockRejectedValueOnce(new Error('offline'));
  await act(async () => {
    await expect(result.current.deleteCapture('a')).rejects.toThrow('offline');
  });
  expect(result.current).toMatchObject({ total: 7, error: new Error('offline') });
  expect(result.current.deletingIds.size).toBe(0);

  await act(() => result.current.deleteCapture('a'));
  act(() => result.current.removeCapture('a'));
  expect(result.current).toMatchObject({ total: 6, error: null, captures: [scan('b')] });
});
