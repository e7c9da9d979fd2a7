// The course: its units, what each teaches, and the learner's progress.
import { type Context, Hono } from 'hono';
import { compress } from 'hono/compress';

import { LEVEL_CONFIGS } from '../../src/features/courseContent/levels';
import type {
  CourseV3Bootstrap,
  CourseV3ContentEnvelope,
  CourseV3Level,
  CourseV3ProgressMap,
  CourseV3ProgressSubmission,
  CourseV3UnitSummary,
} from '../../src/features/courseContent/types';
import { AnswerEvidenceError } from '../../src/features/lessonKit/session/scoring';
import type { ServerContext } from '../context';
import { refusal } from '../refusal';
import { readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { courseLevels, type ListedUnit } from './catalogue';
import { accessTo, readProgress, unitAfter } from './progress';
import { canReadAll } from './reading';
import { requireUnit } from './requireUnit';
import { forgetSavedLesson, saveLesson } from './saveLesson';
import { courseAssets, unitContent, unitEnvelope } from './unitContent';

function summaryOf(unit: ListedUnit, progress: CourseV3ProgressMap): CourseV3UnitSummary {
  const { id, level, kind, order } = unit;
  const { content, revision } = unitContent(unit, canReadAll(progress));
  const nextUnitId = unitAfter(unit, progress)?.id;
  const wordCount = content.metadata?.wordCount;
  return {
    meta: {
      id,
      level,
      kind,
      order,
      titles: content.unit.titles,
      subLessons: content.subLessons.map((subLesson) => ({ order: subLesson.order })),
      ...(wordCount !== undefined && { wordCount }),
    },
    access: accessTo(unit, progress),
    contentRevision: revision,
    ...(nextUnitId && { nextUnitId }),
  };
}

function levelsFor(progress: CourseV3ProgressMap): CourseV3Level[] {
  return courseLevels.map(({ id, units }) => {
    const { name, nameEn, description, descriptionEn } = LEVEL_CONFIGS[id];
    return {
      id,
      name,
      nameEn,
      description,
      descriptionEn,
      units: units.map((unit) => summaryOf(unit, progress)),
    };
  });
}

const isAnswerList = (value: unknown): value is CourseV3ProgressSubmission['answers'] =>
  Array.isArray(value) && value.every((item) => typeof item === 'object' && item !== null);

const TEXTS = {
  locked: ['Finish the unit before this one first', '请先完成上一个单元'],
  noLesson: ['This lesson has changed. Open it again.', '课程内容已更新，请重新打开'],
} as const;

/** The unit if this learner may open it. */
function openUnit(c: Context, unitId: string, progress: CourseV3ProgressMap): ListedUnit {
  const unit = requireUnit(c, unitId);
  const { canAccess, requiredUnitId } = accessTo(unit, progress);
  if (!canAccess) throw refusal(c, 403, TEXTS.locked, 'REQUIRES_PREVIOUS', { requiredUnitId });
  return unit;
}

export function courseRoutes(context: ServerContext): Hono {
  const routes = new Hono();

  // Every opening of a unit asks for the whole list.
  routes.get('/api/course/v3/progress', compress(), async (c) => {
    const user = await requireUser(c, context);
    await forgetSavedLesson(context, user.id);
    const progress = await readProgress(context, user.id);
    const bootstrap: CourseV3Bootstrap = {
      courseV3Enabled: true,
      progress,
      levels: levelsFor(progress),
      assets: courseAssets(c.req.url),
    };
    return c.json({ ...bootstrap, serverTime: new Date().toISOString() });
  });

  routes.get('/api/course/v3/units/:unitId/content', compress(), async (c) => {
    const user = await requireUser(c, context);
    const progress = await readProgress(context, user.id);
    const unit = openUnit(c, c.req.param('unitId'), progress);
    return c.json(unitEnvelope(unit, c.req.url, canReadAll(progress)) satisfies CourseV3ContentEnvelope);
  });

  routes.post('/api/course/v3/progress', async (c) => {
    const user = await requireUser(c, context);
    const { unitId, subLessonOrder, answers } = await readFields(c);
    const progress = await readProgress(context, user.id);
    const unit = openUnit(c, textOf(unitId), progress);
    const { content } = unitContent(unit, canReadAll(progress));
    const subLesson = content.subLessons.find(({ order }) => order === subLessonOrder);
    if (!subLesson || !isAnswerList(answers)) throw refusal(c, 400, TEXTS.noLesson);
    try {
      return c.json(await saveLesson(context, user.id, { unit, content }, subLesson, answers));
    } catch (error) {
      if (!(error instanceof AnswerEvidenceError)) throw error;
      throw refusal(c, 400, TEXTS.noLesson, undefined, { reason: error.message });
    }
  });
  return routes;
}
