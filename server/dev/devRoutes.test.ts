import type { AsrTestResult } from '../../src/features/dev/speechTest/types';
import { toWavFile } from '../../src/platform/recorder/pcm';
import { openTestLearners } from '../learning/testLearners';
import { startTestModel } from '../models/startTestModel';
import { devRoutes } from './devRoutes';

const VOICE = Float32Array.from({ length: 16_000 }, (_, at) => 0.3 * Math.sin(at / 20));
const encode = (samples: Float32Array) => Buffer.from(toWavFile(samples, 16_000)).toString('base64');
const request = {
  audioData: encode(VOICE),
  audioFormat: 'wav',
  hotwords: ['หมา'],
  models: ['a/first', 'b/second', 'c/third', 'd/fourth'],
};

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
  learners.app.route('/', devRoutes(learners.context));
});
afterAll(() => learners.close());

test('without a model that hears there is a result of each kind, and of silence no text', async () => {
  const learner = learners.newLearner();
  const ask = (changes = {}) => learner('POST', '/api/dev/asr-test', { ...request, ...changes });
  expect((await ask()).results).toMatchObject([
    { model: 'a/first', text: 'หมา', hasThai: true },
    { model: 'b/second', text: 'บมา', hasThai: true },
    { model: 'c/third', text: 'mǎa', hasThai: false },
    { model: 'd/fourth', text: null, hasThai: false, error: expect.any(String) },
  ]);
  const { results } = await ask({ audioData: encode(new Float32Array(16_000)) });
  expect(results.map(({ text }: AsrTestResult) => text)).toEqual([null, null, null, null]);
  expect((await ask({ models: [] })).results).toEqual([]);
  expect((await ask({ audioData: 'AAAA' })).status).toBe(400);
});

test('a model that hears answers for who agreed to that', async () => {
  let heard: string | number = 'มา';
  const model = await startTestModel(() => heard);
  learners.context.config.models = model.models;
  const learner = learners.newLearner();
  const ask = async () => (await learner('POST', '/api/dev/asr-test', request)).results;
  expect(await ask()).toHaveLength(4);
  expect(model.asked).toEqual([]);

  await learners.context.database.documents.write(learner.id, 'ai-consent', '2030-03-01');
  expect(await ask()).toMatchObject([{ model: 'hearer', text: 'มา', hasThai: true }]);
  heard = 500;
  jest.spyOn(console, 'warn').mockImplementation();
  expect(await ask()).toMatchObject([{ model: 'hearer', text: null, error: expect.any(String) }]);
  model.stop();
});
