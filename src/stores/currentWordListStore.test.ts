import { ApiError, apiClient } from '@/services/apiClient';

import { currentWordListPath, useCurrentWordListStore, withCurrentWordList } from './currentWordListStore';

jest.mock('@/services/apiClient', () => ({
  ...jest.requireActual('@/services/apiErrors'),
  apiClient: { get: jest.fn() },
}));

const get = jest.mocked(apiClient.get);
const { ensureLoaded, fetchWordLists, setCurrentId, reset } = useCurrentWordListStore.getState();
const notSubscribed = new ApiError(403, { code: 'CURRENT_WORD_LIST_NOT_SUBSCRIBED' });

beforeEach(() => {
  get.mockReset();
  reset();
});

test('callers share one load, and a pick made meanwhile stands', async () => {
  let answer!: (lists: unknown) => void;
  get.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const waiting = [ensureLoaded(), ensureLoaded()];
  setCurrentId('picked');
  answer({ currentId: 'old', items: [] });
  await expect(Promise.all(waiting)).resolves.toEqual(['picked', 'picked']);
  expect(useCurrentWordListStore.getState().currentId).toBe('picked');
  expect(get).toHaveBeenCalledTimes(1);
});

test('a failed load is tried again by the next caller', async () => {
  get.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce({ currentId: null, items: [] });
  await expect(ensureLoaded()).rejects.toThrow('offline');
  await expect(ensureLoaded()).resolves.toBeNull();
});

test('a choice on another device counts as soon as the lists are read anew', async () => {
  setCurrentId('here');
  get.mockResolvedValueOnce({ currentId: 'there', items: [] }).mockRejectedValueOnce(new Error('offline'));
  void fetchWordLists();
  await expect(ensureLoaded()).resolves.toBe('there');
  fetchWordLists().catch(() => {});
  await expect(ensureLoaded()).resolves.toBe('there');
});

test('a call with a list that is no longer subscribed is repeated once with the right one', async () => {
  setCurrentId('gone');
  get.mockResolvedValue({ currentId: 'new', items: [] });
  const call = jest.fn(async (id: string | null) => {
    if (id === 'gone') throw notSubscribed;
    return id;
  });
  await expect(withCurrentWordList(call)).resolves.toBe('new');

  setCurrentId(null);
  const refused = jest.fn().mockRejectedValue(notSubscribed);
  await expect(withCurrentWordList(refused)).rejects.toBe(notSubscribed);
  expect(refused).toHaveBeenCalledTimes(1);
});

test.each([
  [undefined, null, '/api/dashboard'],
  [undefined, 'a b', '/api/dashboard?currentWordListId=a+b'],
  [{ limit: '5', currentWordListId: 'old' }, 'new', '/api/dashboard?limit=5&currentWordListId=new'],
])('parameters %p with the list %p give %s', (params, id, path) => {
  expect(currentWordListPath('/api/dashboard', params, id)).toBe(path);
});
