import { textIn, unitWith } from '@/features/courseContent/testUnit';
import type { CourseV3UnitAccess } from '@/features/courseContent/types';
import { ApiError, apiClient, TimeoutError } from '@/services/apiClient';
import { courseLogger } from '@/services/telemetry';

import { openCourseV3Unit } from './openUnit';
import { hasCourseV3Unit, readCourseV3Unit, writeCourseV3Unit } from './unitCache';

jest.mock('./unitCache');

const assets = { audioRevision: '2', cdnOrigin: 'https://media.example' };
const unit = unitWith([]);
const envelope = { revision: 'r1', assets, audioUrls: { a: 'fresh' }, unit };
const stale = { unit, audioRevision: '1', cdnOrigin: assets.cdnOrigin, audioUrls: { a: 'stale' } };

const summary = (id: string, access: CourseV3UnitAccess) => ({
  meta: { id, level: 'LEVEL_1', kind: 'unit', order: 1, titles: textIn(id), subLessons: [] },
  access,
  contentRevision: 'r1',
});
const course = {
  courseV3Enabled: true,
  serverTime: 'now',
  progress: {},
  assets,
  levels: [
    {
      units: [
        summary('open', { canAccess: true }),
        summary('later', { canAccess: false, reason: 'requires_previous', requiredUnitId: 'open' }),
        summary('closed', { canAccess: false }),
      ],
    },
  ],
};

jest.spyOn(courseLogger, 'warn').mockImplementation(() => {});
jest.spyOn(courseLogger, 'error').mockImplementation(() => {});
const get = jest.spyOn(apiClient, 'get');
const answer = (list: unknown, content?: unknown) =>
  get.mockImplementation(async (path) => {
    const reply = path.endsWith('/content') ? content : list;
    if (reply instanceof Error) throw reply;
    return reply;
  });

beforeEach(() => {
  get.mockReset();
  jest.mocked(hasCourseV3Unit).mockReset().mockResolvedValue(false);
  jest.mocked(readCourseV3Unit).mockReset().mockResolvedValue(null);
  jest.mocked(writeCourseV3Unit).mockReset().mockResolvedValue();
});

test('a unit comes from the server once, and then from the device', async () => {
  answer(course, envelope);
  expect(await openCourseV3Unit('open', 'nok')).toMatchObject({
    source: 'network',
    audioUrls: { a: 'fresh' },
  });
  const [, , , kept] = jest.mocked(writeCourseV3Unit).mock.calls[0];
  expect(kept).toEqual({ unit, ...assets, audioUrls: { a: 'fresh' } });

  jest.mocked(readCourseV3Unit).mockResolvedValue(kept);
  jest.mocked(hasCourseV3Unit).mockResolvedValue(true);
  get.mockClear();
  expect(await openCourseV3Unit('open', 'nok')).toMatchObject({ source: 'cache', assets });
  expect(get).toHaveBeenCalledTimes(1);
});

test('outdated addresses of sounds do only while the server cannot be reached', async () => {
  jest.mocked(readCourseV3Unit).mockResolvedValue(stale);
  answer(course, new TimeoutError('/content', 1));
  expect(await openCourseV3Unit('open', 'nok')).toMatchObject({ source: 'cache', audioUrls: { a: 'stale' } });
  answer(course, new ApiError(500));
  await expect(openCourseV3Unit('open', 'nok')).rejects.toThrow('HTTP 500');
  answer(course, envelope);
  expect(await openCourseV3Unit('open', 'nok')).toMatchObject({ source: 'network' });
});

test('a list that names no revision of the sounds is no reason to look into a missing copy', async () => {
  answer({ ...course, assets: {} }, envelope);
  expect(await openCourseV3Unit('open', 'nok')).toMatchObject({ source: 'network' });
});

test('a unit opens although it cannot be kept', async () => {
  answer(course, envelope);
  jest.mocked(writeCourseV3Unit).mockRejectedValue(new Error('disk full'));
  expect(await openCourseV3Unit('open', 'nok')).toMatchObject({ source: 'network' });
});

test.each([
  ['later', 403, 'REQUIRES_PREVIOUS', 'requires_previous', 'open'],
  ['closed', 403, 'COURSE_V3_UNIT_NOT_FOUND', 'not_found', undefined],
  ['unknown', 404, 'COURSE_V3_UNIT_NOT_FOUND', 'not_found', undefined],
])('the unit "%s" is refused with %i %s', async (id, status, code, reason, requiredUnitId) => {
  answer(course);
  const problem = { code, reason, requiredUnitId };
  await expect(openCourseV3Unit(id, 'nok')).rejects.toMatchObject({ status, problem });
});

test.each([
  ['no list of levels', { ...course, levels: undefined }, envelope, 'Invalid Course v3 bootstrap response'],
  ['no progress', { courseV3Enabled: false, serverTime: 'now' }, envelope, 'Invalid Course v3 bootstrap'],
  [
    'a switched-off course',
    { courseV3Enabled: false, serverTime: '', progress: {} },
    envelope,
    'unavailable',
  ],
  [
    'content of another revision',
    course,
    { ...envelope, revision: 'r2' },
    'Invalid Course v3 content response',
  ],
  ['a sound without address', course, { ...envelope, audioUrls: { a: null } }, 'Invalid Course v3 content'],
])('%s', async (_, list, content, message) => {
  answer(list, content);
  await expect(openCourseV3Unit('open', 'nok')).rejects.toThrow(message);
});
