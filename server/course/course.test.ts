import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { Hono } from 'hono';

import { requireEntity } from '../../src/features/courseContent/contract';
import { LEVEL_CONFIGS } from '../../src/features/courseContent/levels';
import type {
  CourseV3Bootstrap,
  CourseV3ContentEnvelope,
  CourseV3ProgressResult,
} from '../../src/features/courseContent/types';
import { checkLessons } from '../content/course/check';
import { pictureRoutes } from '../content/pictures';
import type { ServerContext } from '../context';
import { openDatabase } from '../database';
import { doneToday } from '../learning/learningHours';
import { utterances } from '../speech/speak';
import { spokenText } from '../speech/spokenAddress';
import { courseLevels, findUnit } from './catalogue';
import { courseRoutes } from './courseRoutes';
import { lessonsOf } from './lessons';
import { finishUnits } from './progress';
import { asksBySound } from './reading';
import { unitContent, unitEnvelope } from './unitContent';
import { rightAnswers, walkUnit } from './walkUnit';

const dataDir = mkdtempSync(path.join(tmpdir(), 'velmarion-course-'));
const SERVER = 'http://192.168.1.20:3000';
let learner = 'nok';
let context: ServerContext;
let app: Hono;

beforeAll(async () => {
  const database = await openDatabase(dataDir);
  const auth = { api: { getSession: async () => ({ user: { id: learner } }) } };
  context = { database, auth } as unknown as ServerContext;
  app = new Hono().route('/', courseRoutes(context));
});
afterAll(() => {
  context.database.client.close();
  rmSync(dataDir, { recursive: true });
});

async function call<T>(address: string, body?: unknown): Promise<T & { status: number }> {
  const method = body === undefined ? 'GET' : 'POST';
  const reply = await app.request(SERVER + address, {
    method,
    body: body ? JSON.stringify(body) : undefined,
  });
  return { status: reply.status, ...(await reply.json()) };
}
const openCourse = () =>
  call<Extract<CourseV3Bootstrap, { courseV3Enabled: true }>>('/api/course/v3/progress');
const contentOf = (unitId: string) => call(`/api/course/v3/units/${unitId}/content`);
const save = (unitId: string, subLessonOrder: unknown, answers: unknown = []) =>
  call<CourseV3ProgressResult>('/api/course/v3/progress', { unitId, subLessonOrder, answers });

const openUnits = async () => {
  const { levels } = await openCourse();
  return levels.flatMap(({ units }) =>
    units.filter(({ access }) => access.canAccess).map(({ meta }) => meta.id),
  );
};

test('each unit opens the next, and writing goes side by side with talking', async () => {
  learner = 'nok';
  expect(await openUnits()).toEqual(['LEVEL_0_UNIT_1']);
  expect(await contentOf('LEVEL_0_UNIT_2')).toMatchObject({
    status: 403,
    code: 'REQUIRES_PREVIOUS',
    requiredUnitId: 'LEVEL_0_UNIT_1',
  });
  expect(await save('LEVEL_0_UNIT_2', 1)).toMatchObject({ status: 403 });
  expect(await contentOf('LEVEL_9_UNIT_9')).toMatchObject({ status: 404 });
  expect(await save('LEVEL_0_UNIT_1', 99)).toMatchObject({ status: 400 });

  expect(await save('LEVEL_0_UNIT_1', 1)).toMatchObject({ passed: true, isUnitComplete: false });
  expect(await save('LEVEL_0_UNIT_1', 2)).toMatchObject({ isUnitComplete: false });
  expect(await save('LEVEL_0_UNIT_1', 3)).toMatchObject({ unitJustCompleted: true });
  expect(await save('LEVEL_0_UNIT_1', 1)).toMatchObject({ isUnitComplete: true, unitJustCompleted: false });
  expect(await openUnits()).toEqual(['LEVEL_0_UNIT_1', 'LEVEL_0_UNIT_2']);

  const [first, second] = courseLevels.map(({ units }) => units.map(({ id }) => id));
  await finishUnits(context, learner, [...first, ...second]);
  expect((await openUnits()).slice(-2)).toEqual(['LEVEL_2_UNIT_1', 'LEVEL_3_UNIT_1']);

  const after = async (unitId: string) => {
    const { levels } = await openCourse();
    return levels.flatMap(({ units }) => units).find(({ meta }) => meta.id === unitId)?.nextUnitId;
  };
  expect(await after(second.at(-1)!)).toBe('LEVEL_2_UNIT_1');
  expect(await after('LEVEL_2_UNIT_1')).toBe('LEVEL_3_UNIT_1');
  // Who takes the talking first isn't led to a unit that is locked.
  expect(await after('LEVEL_3_UNIT_1')).toBe('LEVEL_3_UNIT_2');
  await finishUnits(context, learner, ['LEVEL_2_UNIT_1']);
  expect(await after('LEVEL_3_UNIT_1')).toBe('LEVEL_2_UNIT_2');
  // Who went on with the script from home is led back to the talking.
  await finishUnits(context, learner, ['LEVEL_3_UNIT_1', 'LEVEL_2_UNIT_2', 'LEVEL_2_UNIT_3']);
  expect(await after('LEVEL_2_UNIT_4')).toBe('LEVEL_3_UNIT_2');
  expect(await after('LEVEL_7_UNIT_13')).toBeUndefined();

  learner = 'lek';
  expect((await openCourse()).progress).toEqual({});
});

test('a lesson is scored by its first answers, and pays once', async () => {
  learner = 'dao';
  const id = 'LEVEL_1_UNIT_5';
  const { content } = unitContent(findUnit(id)!);
  await finishUnits(
    context,
    learner,
    [...courseLevels[0].units, ...courseLevels[1].units.slice(0, 4)].map((unit) => unit.id),
  );
  const answersTo = (order: number) => rightAnswers(content, content.subLessons[order - 1]);

  const first = await save(id, 1, answersTo(1));
  const xp = 10 * answersTo(1).length;
  expect(first).toMatchObject({ passed: true, score: 100, xpAwarded: xp, vocabularyUpdated: 12 });
  // The reply was lost, and the app sends the same once more.
  expect(await save(id, 1, answersTo(1))).toEqual(first);
  // Taken again at once, it pays nothing.
  await openCourse();
  expect(await save(id, 1, answersTo(1))).toMatchObject({ score: 100, xpAwarded: 0, vocabularyUpdated: 0 });
  expect(await save(id, 1, [])).toMatchObject({ passed: true, score: 0, xpAwarded: 0, vocabularyUpdated: 0 });
  // The app didn't know that they had arrived, and sends them again much later.
  expect(await save(id, 1, answersTo(1))).toMatchObject({ score: 100, xpAwarded: 0, vocabularyUpdated: 0 });
  const right = 3 * answersTo(1).length;
  expect(await doneToday(context, learner)).toMatchObject({ xp, learned: 12, right, wrong: 0 });

  const answers = answersTo(3);
  const tooFew = answers.slice(0, answers.length / 2);
  expect(await save(id, 3, tooFew)).toMatchObject({ passed: false, score: 50, xpAwarded: 0 });
  expect((await openCourse()).progress[id].subLessonProgress).toEqual({ 1: true });
  expect(await save(id, 3, answers)).toMatchObject({ passed: true, xpAwarded: 10 * answers.length });

  const [answer] = answers;
  for (const wrong of [[answer, answer], [{ ...answer, questionId: 'l9-9' }], [null], 'all']) {
    expect(await save(id, 3, wrong)).toMatchObject({ status: 400 });
  }
});

test('the list of units is small on the wire', async () => {
  const reply = await app.request(`${SERVER}/api/course/v3/progress`, {
    headers: { 'Accept-Encoding': 'gzip' },
  });
  expect((await reply.arrayBuffer()).byteLength).toBeLessThan(12_000);
});

test('the levels are as large as the app says', () => {
  const counts = courseLevels.map(({ units }) => units.filter(({ kind }) => kind === 'unit').length);
  expect(counts).toEqual(Object.values(LEVEL_CONFIGS).map(({ unitCount }) => unitCount));
});

test('the lessons that nobody wrote by hand hold together too', () => {
  expect(checkLessons(undefined, (unitName) => lessonsOf(findUnit(unitName)!))).toEqual([]);
});

describe.each(courseLevels.map(({ id, units }) => [id, units] as const))('%s', (_, units) => {
  const envelopes = units.flatMap((unit): CourseV3ContentEnvelope[] =>
    (asksBySound(unit) ? [false, true] : [false]).map((isReader) =>
      unitEnvelope(unit, `${SERVER}/api/x`, isReader),
    ),
  );

  test.each(['en', 'zh', 'zh-Hant'] as const)('every lesson can be played in %s', (locale) => {
    for (const { unit, audioUrls } of envelopes) {
      const { sounds, faults } = walkUnit(unit, locale);
      const silent = [...sounds].filter((path) => !(path in audioUrls));
      expect([unit.unit.order, ...faults, ...silent]).toEqual([unit.unit.order]);
    }
  });

  test('every clip can be spoken', () => {
    const urls = new Set(envelopes.flatMap(({ audioUrls }) => Object.values(audioUrls)));
    const texts = [...urls].map((url) => {
      const text = url.startsWith(`${SERVER}/`) ? spokenText(path.basename(url)) : null;
      return requireEntity(text, 'no such sound', { url });
    });
    expect(texts.filter((text) => utterances(text).some(({ kind }) => kind === 'unreadable'))).toEqual([]);
  });

  test('every picture answers', async () => {
    const addresses = envelopes.flatMap(({ unit }) =>
      unit.vocabulary.flatMap(({ imageUrl }) => imageUrl ?? []),
    );
    for (const address of new Set(addresses)) {
      expect((await pictureRoutes().request(address)).status).toBe(200);
    }
  });
});
