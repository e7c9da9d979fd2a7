import { unitWith } from '@/features/courseContent/testUnit';
import { fileStore } from '@/platform/fileStore/fileStore';
import { courseLogger } from '@/services/telemetry';

import { readCourseV3Unit, writeCourseV3Unit } from './unitCache';

// The browser's files live in memory here; a phone's need the phone.
jest.mock('@/platform/fileStore/fileStore', () => require('@/platform/fileStore/fileStore.web'));

const record = {
  unit: unitWith([]),
  audioRevision: '1',
  cdnOrigin: 'https://media.example',
  audioUrls: { 'a.mp3': 'https://media.example/a.mp3' },
};
const root = `${fileStore.documentDirectory}course-v3/`;

beforeEach(() => {
  jest.restoreAllMocks();
  fileStore.deleteDirectory(root);
  jest.spyOn(courseLogger, 'info').mockImplementation(() => {});
  jest.spyOn(courseLogger, 'warn').mockImplementation(() => {});
});

test('each learner finds their own units, by revision', async () => {
  await writeCourseV3Unit('nok', 'u1', 'r1', record);
  await writeCourseV3Unit('nok', 'u1', 'r2', { ...record, audioRevision: '2' });
  expect(await readCourseV3Unit('nok', 'u1', 'r1')).toEqual(record);
  expect((await readCourseV3Unit('nok', 'u1', 'r2'))?.audioRevision).toBe('2');
  expect(await readCourseV3Unit('lek', 'u1', 'r1')).toBeNull();
  expect(fileStore.listDirectory(`${root}nok/units/`)).toEqual(['u1--r1.json', 'u1--r2.json']);
  expect(courseLogger.warn).not.toHaveBeenCalled();
});

test.each(['..', '.', 'a/b', '../x'])('the user "%s" stays in a directory of their own', async (userId) => {
  await writeCourseV3Unit(userId, 'u/1', 'r', record);
  const [directory] = fileStore.listDirectory(root);
  // A phone takes addresses for URLs and decodes them once.
  const name = decodeURIComponent(directory);
  expect(name).not.toMatch(/^\.+$|\//);
  expect(decodeURIComponent(name)).toBe(userId);
  expect(await readCourseV3Unit(userId, 'u/1', 'r')).toEqual(record);
});

test.each([
  ['half a file', JSON.stringify(record).slice(0, 50), 'warn'],
  ['a sound without address', JSON.stringify({ ...record, audioUrls: { 'a.mp3': null } }), 'warn'],
  ['a unit as older versions kept it', JSON.stringify(record.unit), 'info'],
] as const)('%s is thrown away', async (_, text, level) => {
  await writeCourseV3Unit('nok', 'u1', 'r1', record);
  fileStore.writeText(`${root}nok/units/u1--r1.json`, text);
  expect(await readCourseV3Unit('nok', 'u1', 'r1')).toBeNull();
  expect(await readCourseV3Unit('nok', 'u1', 'r1')).toBeNull();
  expect(courseLogger[level]).toHaveBeenCalledTimes(1);
});

test('what could not be read again is never written, and a failed write leaves nothing behind', async () => {
  const incomplete = { ...record, cdnOrigin: undefined as unknown as string };
  await expect(writeCourseV3Unit('nok', 'u1', 'r1', incomplete)).rejects.toThrow(
    'Cannot cache an invalid Course v3 unit',
  );
  expect(fileStore.directoryExists(root)).toBe(false);

  jest.spyOn(fileStore, 'moveFile').mockImplementationOnce(() => {
    throw new Error('disk full');
  });
  await expect(writeCourseV3Unit('nok', 'u1', 'r1', record)).rejects.toThrow('disk full');
  expect(fileStore.listDirectory(`${root}nok/units/`)).toEqual([]);
});
