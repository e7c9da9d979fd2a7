import { act, renderHook, waitFor } from '@testing-library/react-native';

import { ApiError } from '@/services/apiErrors';

import { pickSelected, useSelectedLookup } from './useSelectedLookup';

const [a, b] = [{ id: 'a' }, { id: 'b' }];

test.each([
  [['b', 'a'], 'b'],
  [[null, 'gone', 'b'], 'b'],
  [['gone'], 'a'],
])('of %j the first that is there', (candidates, id) => {
  expect(pickSelected([a, b], candidates)?.id).toBe(id);
});

test('an item beyond the loaded pages is fetched, a failed one again, a deleted one no more', async () => {
  const fetchItem = jest.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(b);
  const { result } = renderHook(() => useSelectedLookup('b', true, [a], fetchItem));
  expect(result.current.pending).toBe(true);
  await waitFor(() => expect(result.current.failed).toBe(true));
  act(() => result.current.retry());
  await waitFor(() => expect(result.current.item).toBe(b));
  act(() => result.current.forget('b'));
  expect(result.current).toMatchObject({ item: null, pending: false, failed: false });
});

test('one that the server has no more is nobody’s failure', async () => {
  const fetchItem = jest.fn().mockRejectedValue(new ApiError(404));
  const { result } = renderHook(() => useSelectedLookup('b', true, [a], fetchItem));
  await waitFor(() => expect(result.current.pending).toBe(false));
  expect(result.current).toMatchObject({ item: null, failed: false });
  expect(fetchItem).toHaveBeenCalledTimes(1);
});
