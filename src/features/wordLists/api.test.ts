import { apiClient } from '@/services/apiClient';
import { useCurrentWordListStore } from '@/stores/currentWordListStore';

import { fetchWordListPage, setCurrentWordList, unsubscribeWordList } from './api';

afterEach(() => jest.restoreAllMocks());

test.each([
  [{ page: 1, filter: 'all', search: '' }, 'page=1&limit=50'],
  [
    { page: 3, filter: 'learning', search: 'น้ำ & ice' },
    `page=3&limit=50&masteryFilter=learning&search=${encodeURIComponent('น้ำ & ice')}`,
  ],
] as const)('asks for a page of entries by %j', async (query, parameters) => {
  const get = jest.spyOn(apiClient, 'get').mockResolvedValue({});
  await fetchWordListPage('a/b', query);
  expect(get).toHaveBeenCalledWith(`/api/word-lists/a%2Fb?includeWords=true&${parameters}`);
});

test('only leaving the current list leaves none, and only once the server agrees', async () => {
  jest.spyOn(apiClient, 'put').mockResolvedValue(undefined);
  const leave = jest.spyOn(apiClient, 'delete').mockResolvedValue(undefined);
  const currentId = () => useCurrentWordListStore.getState().currentId;
  await setCurrentWordList('food');
  await unsubscribeWordList('travel');
  expect(currentId()).toBe('food');
  leave.mockRejectedValueOnce(new Error('offline'));
  await expect(unsubscribeWordList('food')).rejects.toThrow('offline');
  expect(currentId()).toBe('food');
  await unsubscribeWordList('food');
  expect(currentId()).toBeNull();
});
