import { openTestLearners } from '../learning/testLearners';
import { privateFileRoutes } from '../privateFiles';
import { shellRoutes } from '../shell/shellRoutes';
import { userRoutes } from './userRoutes';

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
  const { context } = learners;
  learners.app
    .route('/', userRoutes(context))
    .route('/', shellRoutes(context))
    .route('/', privateFileRoutes(context.files));
});
afterAll(() => learners.close());

test.each<[object, boolean]>([
  [{ studySenseScopes: ['uwe', 'default', 'rare'] }, true],
  [{ studySenseScopes: ['uwe'] }, true],
  [{ studySenseScopes: [] }, false],
  [{ studySenseScopes: ['default', 'default'] }, false],
  [{ studySenseScopes: ['common', 'default'] }, false],
  [{ studySenseScopes: ['uwe', 'common'] }, false],
  [{ thaiFontStyle: 'mitr', dictionaryPersonalNote: null }, true],
  [{ thaiFontStyle: 'comic' }, false],
  [{ language: 'th' }, false],
])('%j can be saved: %s', async (changed, isValid) => {
  const learner = learners.newLearner();
  await learner('PATCH', '/api/user/preferences', { theme: 'dark' });
  expect((await learner('PATCH', '/api/user/preferences', changed)).status).toBe(isValid ? 200 : 400);
  const { data } = await learner('GET', '/api/user/preferences');
  // Somebody who hasn't chosen practises the main meanings.
  expect(data).toEqual({ studySenseScopes: ['default'], theme: 'dark', ...(isValid && changed) });
});

test('a note has up to 500 characters', async () => {
  const learner = learners.newLearner();
  const save = async (length: number) =>
    (await learner('PATCH', '/api/user/preferences', { dictionaryPersonalNote: 'ก'.repeat(length) })).status;
  expect([await save(500), await save(501)]).toEqual([200, 400]);
});

test('a screenshot without a report goes with the account, and a hundred are enough', async () => {
  const learner = learners.newLearner();
  const send = (file: File) => {
    const body = new FormData();
    body.set('file', file);
    const headers = { user: learner.id };
    return learners.app.request('http://localhost/api/feedback/upload', { method: 'POST', headers, body });
  };
  expect((await send(new File(['no picture'], 'feedback.jpg', { type: 'image/jpeg' }))).status).toBe(400);
  const picture = Buffer.from('ffd8ffe0', 'hex');
  const { url } = await (await send(new File([picture], 'feedback.jpg', { type: 'image/jpeg' }))).json();
  expect((await learners.app.request(url)).status).toBe(200);
  await learners.context.database.documents.removeOwner(learner.id);
  expect((await learners.app.request(url)).status).toBe(404);

  for (let count = 0; count < 101; count++) {
    await send(new File([picture], 'feedback.jpg', { type: 'image/jpeg' }));
  }
  const { documents } = learners.context.database;
  expect(await documents.listIds(learner.id, 'feedback-picture')).toHaveLength(100);
});
