// What the server's replies must look like before anything reads them.
import type {
  CourseUnitV3,
  CourseV3Bootstrap,
  CourseV3ContentEnvelope,
  CourseV3ProgressResult,
} from '@/features/courseContent/types';

type Fields = Record<string, unknown>;

function isRecord(value: unknown): value is Fields {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

const isObject = (value: unknown) => typeof value === 'object' && value !== null;

const isTextMap = (value: unknown) =>
  isRecord(value) && Object.values(value).every((entry) => typeof entry === 'string');

/** Levels and units aren't looked into. */
export function readBootstrap(reply: unknown): CourseV3Bootstrap {
  const isValid =
    isRecord(reply) &&
    typeof reply.courseV3Enabled === 'boolean' &&
    typeof reply.serverTime === 'string' &&
    isRecord(reply.progress) &&
    (!reply.courseV3Enabled || (Array.isArray(reply.levels) && isRecord(reply.assets)));
  if (!isValid) throw new Error('Invalid Course v3 bootstrap response');
  // It differs in every reply, and screens are drawn anew only for what has changed.
  const { serverTime: _serverTime, ...bootstrap } = reply;
  return bootstrap as unknown as CourseV3Bootstrap;
}

/** `revision` is the one that the course's list names for the unit. */
export function readUnitContent(reply: unknown, revision: string): CourseV3ContentEnvelope {
  const isValid =
    isRecord(reply) &&
    reply.revision === revision &&
    isRecord(reply.unit) &&
    reply.unit.schemaVersion === 3 &&
    isRecord(reply.assets) &&
    typeof reply.assets.audioRevision === 'string' &&
    isTextMap(reply.audioUrls);
  if (!isValid) throw new Error('Invalid Course v3 content response');
  return reply as unknown as CourseV3ContentEnvelope;
}

export function readProgressResult(reply: unknown): CourseV3ProgressResult {
  const isValid =
    isRecord(reply) &&
    reply.success === true &&
    typeof reply.passed === 'boolean' &&
    (reply.score === null || typeof reply.score === 'number') &&
    typeof reply.isUnitComplete === 'boolean' &&
    typeof reply.unitJustCompleted === 'boolean' &&
    typeof reply.xpAwarded === 'number' &&
    typeof reply.vocabularyUpdated === 'number' &&
    isRecord(reply.progress);
  if (!isValid) throw new Error('Invalid Course v3 progress response');
  return reply as unknown as CourseV3ProgressResult;
}

/** For contents that come from the device, which an older version of the app may have written. */
export function isCourseUnit(value: unknown): value is CourseUnitV3 {
  return (
    isRecord(value) &&
    value.schemaVersion === 3 &&
    isRecord(value.unit) &&
    typeof value.unit.level === 'string' &&
    typeof value.unit.order === 'number' &&
    isObject(value.unit.titles) &&
    isObject(value.unit.descriptions) &&
    Array.isArray(value.vocabulary) &&
    Array.isArray(value.subLessons)
  );
}

export interface CourseV3UnitCache {
  unit: CourseUnitV3;
  audioRevision: string;
  cdnOrigin: string;
  audioUrls: Record<string, string>;
}

export function isUnitCache(value: unknown): value is CourseV3UnitCache {
  return (
    isRecord(value) &&
    isCourseUnit(value.unit) &&
    typeof value.audioRevision === 'string' &&
    typeof value.cdnOrigin === 'string' &&
    isTextMap(value.audioUrls)
  );
}
