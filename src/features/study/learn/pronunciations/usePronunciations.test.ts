import { act, renderHook, waitFor } from '@testing-library/react-native';

import { loadTexts } from '@/locales/i18n';
import { apiClient } from '@/services/apiClient';

import { usePronunciations, withoutRecordings } from './usePronunciations';

const recording = (id: string, owner: string) => ({
  id,
  user: { id: owner },
  isMine: owner === 'me',
  status: 'approved',
  hidden: false,
  durationMs: 2460,
  audioUrl: `${id}.wav`,
  likedByMe: false,
  likeCount: 0,
});
const items = [recording('1', 'anna'), recording('2', 'me'), recording('3', 'anna'), recording('4', 'ben')];

// The server counts offsets without the rows that others can't see any more.
test.each([
  ['a blocked learner', 'anna', 20, ['2', '4'], 23, 18],
  ['the learner’s own', 'me', 20, ['1', '3', '4'], 24, 20],
  ['the last page', 'anna', null, ['2', '4'], 23, null],
])('without %s', (_what, owner, nextOffset, ids, total, next) => {
  const left = withoutRecordings({ items, total: 25, nextOffset }, ({ user }) => user.id === owner);
  expect(left.items.map(({ id }) => id)).toEqual(ids);
  expect(left).toMatchObject({ total, nextOffset: next });
});

test('a list that failed to load isn’t taken for an empty one, and can be asked for again', async () => {
  await loadTexts('study');
  const get = jest.spyOn(apiClient, 'get').mockRejectedValueOnce(new Error('offline'));
  const options = { visible: true, globalWordId: 'w-nam', onRemove: jest.fn(), onCounted: jest.fn() };
  const { result } = await renderHook(() => usePronunciations(options));
  await waitFor(() => expect(result.current).toMatchObject({ items: [], isLoading: false, hasFailed: true }));
  get.mockResolvedValueOnce({ items, total: 4, nextOffset: null });
  await act(async () => result.current.retry());
  expect(result.current).toMatchObject({ items, isLoading: false, hasFailed: false });
});

test('a further page that comes after a recording has gone is dropped', async () => {
  await loadTexts('study');
  const get = jest.spyOn(apiClient, 'get').mockResolvedValueOnce({ items, total: 5, nextOffset: 3 });
  const options = { visible: true, globalWordId: 'w-nam', onRemove: jest.fn(), onCounted: jest.fn() };
  const { result } = await renderHook(() => usePronunciations(options));
  await waitFor(() => expect(result.current.nextOffset).toBe(3));
  let deliver = () => {};
  const late = { items: [recording('2', 'me'), recording('5', 'ben')], total: 5, nextOffset: null };
  get.mockReturnValueOnce(new Promise((resolve) => (deliver = () => resolve(late))));
  await act(async () => void result.current.loadMore());

  jest.spyOn(apiClient, 'delete').mockResolvedValue({});
  const left = items.filter(({ id }) => id !== '2');
  get.mockResolvedValueOnce({ items: left, total: 4, nextOffset: 3 });
  await act(() => result.current.remove(items[1]));
  await act(async () => deliver());
  expect(result.current).toMatchObject({ items: left, total: 4, nextOffset: 3, isLoading: false });
});
