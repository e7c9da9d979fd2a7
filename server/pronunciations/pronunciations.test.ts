import { openTestLearners, type TestLearner } from '../learning/testLearners';

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
});
afterAll(() => learners.close());

function recording({ rate = 16_000, seconds = 1 } = {}): string {
  const wav = Buffer.alloc(44 + rate * 2 * seconds);
  wav.write('RIFF');
  wav.write('WAVEfmt ', 8);
  wav.writeUInt32LE(16, 16);
  wav.writeUInt16LE(1, 20);
  wav.writeUInt16LE(1, 22);
  wav.writeUInt32LE(rate, 24);
  wav.writeUInt16LE(16, 34);
  wav.write('data', 36);
  wav.writeUInt32LE(rate * 2 * seconds, 40);
  return wav.toString('base64');
}

// Nobody invented has recorded a word that the bank lacks.
const WORD = `ai-${Buffer.from('ฟฟฟ').toString('base64url')}`;

const share = (learner: TestLearner, fields = {}) =>
  learner('POST', '/api/pronunciations', {
    globalWordId: WORD,
    audioData: recording(),
    score: 80,
    acceptConsent: true,
    ...fields,
  });
const heardBy = async (learner: TestLearner) =>
  (await learner('GET', `/api/pronunciations?globalWordId=${WORD}&offset=0`)).items;

test('a recording is shared after consent, heard, liked, reported and deleted', async () => {
  const [owner, ...others] = Array.from({ length: 5 }, () => learners.newLearner());
  expect((await share(owner, { acceptConsent: false })).code).toBe('PRONUNCIATION_CONSENT_REQUIRED');
  // Twice, as after a lost reply.
  for (let sent = 0; sent < 2; sent++) expect(await share(owner)).toMatchObject({ status: 'approved' });
  expect(await share(owner, { acceptConsent: false, score: 59 })).toMatchObject({ status: 'pending' });
  expect(await heardBy(owner)).toHaveLength(2);

  const [heard, ...more] = await heardBy(others[0]);
  expect(more).toEqual([]);
  expect(heard).toMatchObject({ isMine: false, durationMs: 1000, user: { name: `Name of ${owner.id}` } });
  const path = `/api/pronunciations/${heard.id}`;
  await others[0]('POST', `${path}/like`);
  expect(await others[0]('POST', `${path}/like`)).toMatchObject({ liked: true, likeCount: 1 });
  expect((await others[0]('DELETE', path)).status).toBe(403);

  await others[0]('POST', '/api/user/blocks', { userId: owner.id });
  expect(await heardBy(others[0])).toEqual([]);
  for (const [index, reporter] of others.slice(1).entries()) {
    expect(await reporter('POST', `${path}/report`)).toMatchObject({ hidden: index === 2 });
  }
  expect(await heardBy(others[1])).toEqual([]);
  expect(await heardBy(owner)).toContainEqual(expect.objectContaining({ id: heard.id, hidden: true }));
  await owner('DELETE', path);
  expect(await heardBy(owner)).toHaveLength(1);
});

test.each([
  ['no sound', { audioData: 'aGVsbG8=' }],
  ['a list', { audioData: [recording()] }],
  ['another sample rate', { audioData: recording({ rate: 44_100 }) }],
  ['no score', { score: '80' }],
])('not taken: %s', async (_, fields) => {
  expect(await share(learners.newLearner(), fields)).toMatchObject({ error: expect.any(String) });
});

test('an invented learner’s recording can be liked and blocked like any other', async () => {
  const learner = learners.newLearner();
  const list = async () => (await learner('GET', '/api/pronunciations?globalWordId=w-nam&offset=0')).items;
  const [first] = await list();
  const { likeCount } = await learner('POST', `/api/pronunciations/${encodeURIComponent(first.id)}/like`);
  expect(likeCount).toBe(first.likeCount + 1);
  expect((await list())[0]).toMatchObject({ id: first.id, likedByMe: true, likeCount });
  await learner('POST', '/api/user/blocks', { userId: first.user.id });
  expect((await list()).map((item: typeof first) => item.user.id)).not.toContain(first.user.id);
});
