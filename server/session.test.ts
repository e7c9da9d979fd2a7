import { setImmediate as nextTurn } from 'node:timers/promises';

import { openTestLearners, type TestLearner } from './learning/testLearners';

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
});
afterAll(() => learners.close());

test('who asks for many things at once keeps nobody waiting for all of them', async () => {
  const [busy, other] = [learners.newLearner(), learners.newLearner()];
  const answered: TestLearner[] = [];
  const ask = (learner: TestLearner) => learner('GET', '/api/word-lists').then(() => answered.push(learner));
  await Promise.all([...Array.from({ length: 20 }, () => busy), other].map(ask));
  expect(answered.indexOf(other)).toBeLessThan(10);
});

test('while it is guessed what many words mean, others are answered', async () => {
  const learner = learners.newLearner();
  const idOf = (thai: string) => `ai-${Buffer.from(thai).toString('base64url')}`;
  const globalWordIds = [...'กขคงจชซดตทนบปผพมยรลวสหอ'].map((letter) => idOf(`${letter}ากุ้งยักษ์`));
  await learner('POST', '/api/study/suspended-words', { action: 'suspend', globalWordIds });
  let isShown = false;
  const showing = learner('GET', '/api/study/learned?limit=100').finally(() => (isShown = true));
  let turns = 0;
  for (; !isShown; turns++) await nextTurn();
  expect((await showing).entries).toHaveLength(globalWordIds.length);
  expect(turns).toBeGreaterThan(globalWordIds.length);
});
