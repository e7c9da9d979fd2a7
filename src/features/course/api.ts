import type {
  CourseV3Bootstrap,
  CourseV3ProgressResult,
  CourseV3ProgressSubmission,
} from '@/features/courseContent/types';
import { apiClient } from '@/services/apiClient';
import { transcribeThaiSentence } from '@/services/thaiTranscription';

import { readBootstrap, readProgressResult } from './replies';

const PROGRESS_PATH = '/api/course/v3/progress';

/** The course's levels and units, and how far the learner has come. */
export async function fetchCourseV3Bootstrap(): Promise<CourseV3Bootstrap> {
  return readBootstrap(await apiClient.get(PROGRESS_PATH));
}

/** What a unit teaches, for `readUnitContent`. */
export function fetchCourseV3UnitContent(unitId: string): Promise<unknown> {
  return apiClient.get(`/api/course/v3/units/${encodeURIComponent(unitId)}/content`);
}

/** Hands in a finished sub-lesson. */
export async function saveCourseV3Progress(
  submission: CourseV3ProgressSubmission,
): Promise<CourseV3ProgressResult> {
  return readProgressResult(await apiClient.post(PROGRESS_PATH, submission));
}

export async function transcribeCourseV3Thai(thai: string): Promise<string> {
  const reply: unknown = await transcribeThaiSentence(thai);
  const { success, ipa } = (reply ?? {}) as { success?: unknown; ipa?: unknown };
  if (success !== true || typeof ipa !== 'string') throw new Error('Invalid Thai transcription response');
  return ipa;
}
