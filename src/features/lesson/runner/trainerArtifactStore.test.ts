import { keyValueStore } from '@/platform/keyValueStore';

import { createTrainerArtifactStore } from './trainerArtifactStore';

jest.mock('@/services/telemetry', () => ({ captureError: jest.fn() }));

const KEY = 'course-v3:trainer-artifacts:LEVEL_1:3';
const sentence = (trainerId: string, thai: string) => ({ trainerId, thai, ipa: 'x' });
const settled = () => new Promise((resolve) => setTimeout(resolve, 0));
const stored = async () => JSON.parse((await keyValueStore.getItem(KEY)) ?? 'null');
const setItem = jest.spyOn(keyValueStore, 'setItem');

beforeEach(async () => {
  await keyValueStore.removeItem(KEY);
  setItem.mockClear();
});
afterEach(() => jest.restoreAllMocks());

test('sentences come back in a later visit; doing a trainer again replaces its own', async () => {
  const first = createTrainerArtifactStore(KEY).getState();
  await first.restore();
  expect(setItem).not.toHaveBeenCalled();
  first.add(sentence('a', 'หนึ่ง'));
  first.add(sentence('b', 'สอง'));
  await settled();

  const later = createTrainerArtifactStore(KEY);
  await later.getState().restore();
  later.getState().add(sentence('a', 'สาม'));
  await settled();
  expect(await stored()).toEqual([sentence('a', 'สาม'), sentence('b', 'สอง')]);
});

test('a sentence made while the others are being read is newer than they, and is stored too', async () => {
  await keyValueStore.setItem(KEY, JSON.stringify([sentence('a', 'เก่า'), sentence('b', 'สอง')]));
  const store = createTrainerArtifactStore(KEY);
  const restoring = store.getState().restore();
  store.getState().add(sentence('a', 'ใหม่'));
  await restoring;
  await settled();
  expect(await stored()).toEqual([sentence('a', 'ใหม่'), sentence('b', 'สอง')]);
});

test('what can’t be read stays, and joins the next sentence once it can', async () => {
  await keyValueStore.setItem(KEY, JSON.stringify([sentence('a', 'หนึ่ง')]));
  jest.spyOn(keyValueStore, 'getItem').mockRejectedValueOnce(new Error('busy'));
  const store = createTrainerArtifactStore(KEY);
  await store.getState().restore();
  expect(store.getState()).toMatchObject({ isRestored: true, artifacts: new Map() });
  store.getState().add(sentence('b', 'สอง'));
  await settled();
  expect(await stored()).toEqual([sentence('a', 'หนึ่ง'), sentence('b', 'สอง')]);
});

test('what is no list of sentences goes', async () => {
  await keyValueStore.setItem(KEY, '{"broken":');
  const store = createTrainerArtifactStore(KEY);
  await store.getState().restore();
  expect(store.getState().isRestored).toBe(true);
  expect(await keyValueStore.getItem(KEY)).toBeNull();
});
