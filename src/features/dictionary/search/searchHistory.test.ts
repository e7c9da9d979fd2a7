import { keyValueStore } from '@/platform/keyValueStore';

import { addToSearchHistory, clearSearchHistory, getSearchHistory } from './searchHistory';

const KEY = 'dictionary-search-history';

beforeEach(async () => {
  await clearSearchHistory();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => jest.restoreAllMocks());

const store = (value: unknown) => keyValueStore.setItem(KEY, JSON.stringify(value));

test('a query moves to the front, and the oldest of too many goes', async () => {
  await store(['น้ำ', 'กิน', 'ข้าว']);
  await addToSearchHistory(' กิน ');
  await addToSearchHistory('  ');
  expect(await getSearchHistory()).toEqual(['กิน', 'น้ำ', 'ข้าว']);

  await store(Array.from({ length: 50 }, (_, i) => `word ${i}`));
  await addToSearchHistory('new');
  const history = await getSearchHistory();
  expect(history).toHaveLength(50);
  expect([history[0], history[49]]).toEqual(['new', 'word 48']);
});

test('two queries at once are both kept', async () => {
  await Promise.all([addToSearchHistory('one'), addToSearchHistory('two')]);
  expect(await getSearchHistory()).toEqual(['two', 'one']);
});

test('a read that fails costs no history, a stored text that is no list is replaced', async () => {
  await store(['กิน']);
  jest.spyOn(keyValueStore, 'getItem').mockRejectedValueOnce(new Error('locked'));
  await addToSearchHistory('น้ำ');
  expect(await getSearchHistory()).toEqual(['กิน']);

  await store({ not: 'a list' });
  expect(await getSearchHistory()).toEqual([]);
  await addToSearchHistory('น้ำ');
  expect(await getSearchHistory()).toEqual(['น้ำ']);
});
