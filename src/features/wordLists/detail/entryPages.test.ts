import { fetchWordListDetail, fetchWordListPage, WORD_LIST_PAGE_SIZE } from '../api';
import type { MasteryFilter, WordList, WordListEntry } from '../types';
import { createEntryPages, isAnswered } from './entryPages';

jest.mock('../api', () => ({
  ...jest.requireActual('../api'),
  fetchWordListPage: jest.fn(),
  fetchWordListDetail: jest.fn(),
}));

const list: WordList = {
  id: 'list',
  name: 'Food',
  isPublic: false,
  isOfficial: false,
  isOwner: true,
  isSubscribed: true,
  wordCount: 120,
  learnedCount: 0,
  dueReviewCount: 0,
};

/** What the server holds; the mocked calls answer from it. */
let words: { id: string; isLearned: boolean; isMastered?: boolean }[];
let failures: number;

const entryOf = ({ id, isLearned }: (typeof words)[number]): WordListEntry => ({
  id: `e-${id}`,
  globalWordId: id,
  globalWord: { thai: id },
  boundSense: { translations: { zh: '', en: '' } },
  progress: isLearned ? { suspendedAt: null } : null,
});

function answerPage(page: number, limit: number, filter: MasteryFilter) {
  const matching = words.filter(
    ({ isLearned, isMastered }) =>
      filter === 'all' ||
      (isLearned === (filter !== 'not_learned') && !(filter === 'learning' && isMastered)),
  );
  const start = (page - 1) * limit;
  return {
    data: {
      ...list,
      words: {
        data: matching.slice(start, start + limit).map(entryOf),
        pagination: { totalPages: Math.ceil(matching.length / limit) },
      },
    },
  };
}

const settled = () => new Promise((resolve) => setTimeout(resolve, 0));

beforeEach(() => {
  words = Array.from({ length: 120 }, (_, index) => ({ id: `w${index}`, isLearned: false }));
  failures = 0;
  jest.mocked(fetchWordListDetail).mockResolvedValue({ data: list });
  jest
    .mocked(fetchWordListPage)
    .mockReset()
    .mockImplementation(async (_id, { page, limit = WORD_LIST_PAGE_SIZE, filter }) => {
      if (failures-- > 0) throw new Error('offline');
      return answerPage(page, limit, filter);
    });
});

async function openPages() {
  const pages = createEntryPages('list', '');
  pages.open();
  await settled();
  return pages;
}
type Pages = Awaited<ReturnType<typeof openPages>>;

async function scrollToEnd(pages: Pages) {
  for (let round = 0; round < 6; round++) {
    pages.loadMore();
    await settled();
  }
}
const shownWords = (pages: Pages) => pages.store.getState().entries.map((entry) => entry.globalWordId);
const askedPages = () => jest.mocked(fetchWordListPage).mock.calls.map(([, { page }]) => page);
const idsOf = (some: typeof words) => some.map(({ id }) => id);

test('pages follow each other to the end', async () => {
  const pages = await openPages();
  await scrollToEnd(pages);
  expect(shownWords(pages)).toEqual(idsOf(words));
  expect(askedPages()).toEqual([1, 2, 3]);
});

async function markOnServer(pages: Pages, ids: string[]) {
  await pages.whileBusy(ids, async () => {
    words = words.map((word) => (ids.includes(word.id) ? { ...word, isLearned: true } : word));
    pages.applyProgressChange(new Set(ids), () => ({ suspendedAt: 'now' }));
  });
}

test('words that leave the filter and the list between two pages leave no gap behind', async () => {
  const pages = await openPages();
  pages.setFilter('not_learned');
  await settled();
  await markOnServer(pages, ['w3', 'w4']);
  const removed = pages.store.getState().entries[10];
  words = words.filter(({ id }) => id !== removed.globalWordId);
  pages.removeEntry(removed);
  await scrollToEnd(pages);
  expect(shownWords(pages)).toEqual(idsOf(words));
  expect(pages.store.getState().list?.wordCount).toBe(120);
});

test('words that are mastered now leave no gap among those being learned', async () => {
  words.forEach((word) => {
    word.isLearned = true;
  });
  const pages = await openPages();
  pages.setFilter('learning');
  await settled();
  words[3].isMastered = true;
  pages.applyProgressChange(new Set(['w3']), () => ({ suspendedAt: 'now' }));
  await scrollToEnd(pages);
  expect(shownWords(pages)).toEqual(idsOf(words));
});

test('a page that crosses a change is asked for again once the change has ended', async () => {
  const pages = await openPages();
  pages.setFilter('not_learned');
  await settled();
  let finish = () => {};
  const change = pages.whileBusy(['w0'], async () => {
    await new Promise<void>((resolve) => {
      finish = resolve;
    });
    words[0].isLearned = true;
    pages.applyProgressChange(new Set(['w0']), () => ({ suspendedAt: 'now' }));
  });
  pages.loadMore();
  await settled();
  expect(shownWords(pages)).toHaveLength(50);
  finish();
  await change;
  await settled();
  await scrollToEnd(pages);
  expect(shownWords(pages)).toEqual(idsOf(words));
});

test('a filter that failed waits for another try, and leaves the words of the one before as they were', async () => {
  words.slice(0, 70).forEach((word) => {
    word.isLearned = true;
  });
  const pages = await openPages();
  pages.loadMore();
  await settled();
  failures = 2;
  pages.setFilter('learning');
  await settled();
  expect(isAnswered(pages.store.getState())).toBe(false);
  pages.loadMore();
  pages.setFilter('all');
  await settled();
  expect(isAnswered(pages.store.getState())).toBe(true);
  await scrollToEnd(pages);
  expect(shownWords(pages)).toEqual(idsOf(words));
  expect(askedPages()).toEqual([1, 2, 1, 1, 3]);

  failures = 1;
  pages.setFilter('learning');
  await settled();
  pages.retry();
  await settled();
  await scrollToEnd(pages);
  expect(shownWords(pages)).toEqual(idsOf(words.slice(0, 70)));
});

test('who comes back finds the words as they are now, at the place where they were', async () => {
  const pages = await openPages();
  pages.loadMore();
  await settled();
  words[70].isLearned = true;
  pages.reloadQuietly();
  pages.loadMore();
  await settled();
  expect(pages.store.getState().entries[70].progress).toEqual({ suspendedAt: null });
  await settled();
  expect(shownWords(pages)).toEqual(idsOf(words));
  // Both pages came back as one: somebody with thousands of words would wait seconds for each in turn.
  expect(askedPages()).toEqual([1, 2, 1, 3]);
});

test('only the newest of several loads counts, and none after the screen has closed', async () => {
  const pages = await openPages();
  pages.setSearch('a');
  pages.setSearch('ab');
  pages.loadMore();
  expect(pages.store.getState().running).toBe('reload');
  await settled();
  expect(pages.store.getState()).toMatchObject({ running: null, search: 'ab', resets: 2 });
  words = [];
  pages.refresh();
  pages.close();
  await settled();
  expect(shownWords(pages)).toHaveLength(50);
});
