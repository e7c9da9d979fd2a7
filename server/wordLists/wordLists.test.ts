import { learnWords } from '../learning/learnedWords';
import { openTestLearners, type TestLearner } from '../learning/testLearners';

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
});
afterAll(() => learners.close());

async function newList(owner: TestLearner, fields = {}): Promise<string> {
  const { data } = await owner('POST', '/api/word-lists', { name: 'Market', inputLocale: 'en', ...fields });
  return data.id;
}

function add(owner: TestLearner, listId: string, wordIds: string[]) {
  return learners.context.database.documents.update(
    owner.id,
    'word-list',
    (list) => ({
      ...list!,
      words: wordIds.map((globalWordId) => ({ id: `e-${globalWordId}`, globalWordId, addedAt: '' })),
    }),
    listId,
  );
}

test.each([
  ['a list in place of the name', 'POST', '', { name: ['x'], inputLocale: 'en' }, 400],
  ['101 letters', 'POST', '', { name: 'x'.repeat(101), inputLocale: 'en' }, 400],
  ['a record in place of the visibility', 'PUT', '/ID', { isPublic: {} }, 400],
  ['the name of the word book', 'PUT', '/ID', { name: '生词本', inputLocale: 'zh' }, 400],
  ['a list that nobody has', 'GET', '/nothing', undefined, 404],
  ['a list in place of the list’s id', 'POST', '/public', { listId: ['official-food'] }, 404],
])('refused: %s', async (_, method, path, body, status) => {
  const owner = learners.newLearner();
  const id = await newList(owner);
  const reply = await owner(method, `/api/word-lists${path.replace('ID', id)}`, body);
  expect(reply).toMatchObject({ status, error: expect.any(String) });
});

test('the word book is there before its first word, and stays', async () => {
  const owner = learners.newLearner();
  const [wordBook] = (await owner('GET', '/api/word-lists')).data;
  const path = `/api/word-lists/${wordBook.id}`;
  expect(await owner('GET', `${path}?includeWords=true`)).toMatchObject({
    status: 200,
    data: { words: { data: [], pagination: { totalPages: 0 } } },
  });
  expect((await owner('DELETE', path)).status).toBe(400);
  expect((await owner('POST', '/api/word-lists', { name: '生词本', inputLocale: 'zh' })).data.id).toBe(
    wordBook.id,
  );
});

test('a list that is asked for again, since the reply was lost, is there once', async () => {
  const owner = learners.newLearner();
  const first = await newList(owner);
  expect(await newList(owner)).toBe(first);
  await add(owner, first, ['w-nam']);
  expect(await newList(owner)).not.toBe(first);
});

test('only its owner changes a list; a private one is not there for anybody else', async () => {
  const [owner, other] = [learners.newLearner(), learners.newLearner()];
  const path = `/api/word-lists/${await newList(owner)}`;
  expect((await other('GET', path)).status).toBe(404);
  await owner('PUT', path, { isPublic: true });
  expect((await other('GET', path)).data).toMatchObject({
    isOwner: false,
    isSubscribed: false,
    author: { name: `Name of ${owner.id}` },
  });
  for (const [method, end, body] of [
    ['PUT', '', { name: 'Mine', inputLocale: 'en' }],
    ['DELETE', ''],
    ['DELETE', '/entries/e-w-nam'],
  ] as const) {
    expect((await other(method, path + end, body)).status).toBe(403);
  }
});

test('a list with subscribers can’t be deleted; made private, it leaves them', async () => {
  const [owner, other] = [learners.newLearner(), learners.newLearner()];
  const listId = await newList(owner, { isPublic: true });
  const path = `/api/word-lists/${listId}`;
  await other('POST', '/api/word-lists/public', { listId });
  await other('PUT', '/api/study/current-word-list', { wordListId: listId });
  expect(await other('GET', '/api/study/word-lists')).toMatchObject({ currentId: listId });
  expect(await owner('DELETE', path)).toMatchObject({ status: 409, code: 'HAS_SUBSCRIBERS' });

  await owner('PUT', path, { isPublic: false });
  await owner('PUT', path, { isPublic: true });
  expect(await other('GET', '/api/study/word-lists')).toMatchObject({
    currentId: null,
    items: [{ total: 0 }],
  });
  expect((await owner('DELETE', path)).status).toBe(200);
});

test('whoever left the current list, or lost it, has none after joining it again', async () => {
  const [owner, other] = [learners.newLearner(), learners.newLearner()];
  const listId = await newList(owner, { isPublic: true });
  const join = () => other('POST', '/api/word-lists/public', { listId });
  const leave = () => other('DELETE', `/api/subscriptions?wordListId=${listId}`);
  const hide = async () => {
    for (const isPublic of [false, true]) await owner('PUT', `/api/word-lists/${listId}`, { isPublic });
  };
  for (const end of [leave, hide]) {
    await join();
    await other('PUT', '/api/study/current-word-list', { wordListId: listId });
    await end();
    await join();
    expect(await other('GET', '/api/study/word-lists')).toMatchObject({ currentId: null });
  }
});

test('leaving a list costs the reviews of words that stand nowhere else', async () => {
  const owner = learners.newLearner();
  const [fruit, drinks] = [await newList(owner), await newList(owner, { name: 'Drinks' })];
  await add(owner, fruit, ['w-som', 'w-nam', 'w-gin']);
  await add(owner, drinks, ['w-nam']);
  await learnWords(learners.context, owner.id, ['w-som', 'w-nam']);
  const impact = async (id: string) => owner('GET', `/api/subscriptions/impact?wordListId=${id}`);
  expect(await impact(fruit)).toMatchObject({ learnedCount: 1 });
  expect(await impact(drinks)).toMatchObject({ learnedCount: 0 });
});

test('owners can leave their list, and come back by studying from it', async () => {
  const owner = learners.newLearner();
  const wordListId = await newList(owner);
  await owner('DELETE', `/api/subscriptions?wordListId=${wordListId}`);
  const isSubscribed = async () => (await owner('GET', `/api/word-lists/${wordListId}`)).data.isSubscribed;
  expect(await isSubscribed()).toBe(false);
  await owner('PUT', '/api/study/current-word-list', { wordListId });
  expect(await isSubscribed()).toBe(true);
  expect(await owner('PUT', '/api/study/current-word-list', { wordListId: 'official-food' })).toMatchObject({
    status: 403,
    code: 'CURRENT_WORD_LIST_NOT_SUBSCRIBED',
  });
});

test('pages count what the filter and the search leave', async () => {
  const owner = learners.newLearner();
  const id = await newList(owner);
  await add(owner, id, ['w-nam', 'w-gin', 'w-duem', 'w-pai', 'w-ma']);
  await owner('PUT', '/api/study/suspended-words/w-gin');
  const page = async (query: string) => {
    const { words } = (await owner('GET', `/api/word-lists/${id}?includeWords=true&limit=2&${query}`)).data;
    return [
      words.pagination.totalPages,
      ...words.data.map((entry: { globalWordId: string }) => entry.globalWordId),
    ];
  };
  expect(await page('page=2')).toEqual([3, 'w-duem', 'w-pai']);
  expect(await page('page=2&masteryFilter=not_learned')).toEqual([2, 'w-pai', 'w-ma']);
  expect(await page('page=1&masteryFilter=mastered')).toEqual([1, 'w-gin']);
  expect(await page('page=1&search=to%20drink')).toEqual([1, 'w-duem']);
});

test('searches find what was typed in either script of Chinese, and Thai as keyboards write it', async () => {
  const owner = learners.newLearner();
  const id = await newList(owner, { name: '水果摊', inputLocale: 'zh', isPublic: true });
  await owner('POST', `/api/word-lists/${id}/import`, { text: 'ไป 離開\nน้ำ', preview: false });
  const found = async (text: string) => {
    const path = `/api/word-lists/${id}?includeWords=true&search=${encodeURIComponent(text)}`;
    const { words } = (await owner('GET', path)).data;
    return words.data.map((entry: { globalWordId: string }) => entry.globalWordId);
  };
  for (const text of ['離開', '离开']) expect(await found(text)).toEqual(['w-pai']);
  expect(await found('น้\u0e4d\u0e32')).toEqual(['w-nam']);

  const search = encodeURIComponent('水果攤');
  const shared = await owner('GET', `/api/word-lists/public?tab=community&search=${search}`);
  expect(shared.data).toContainEqual(expect.objectContaining({ id }));
});
