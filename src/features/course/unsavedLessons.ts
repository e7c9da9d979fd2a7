/**
 * Finished lessons that the server hasn't taken yet. They stay on the device under their learner's id, through a sign-out
 * too, and are handed in again when that learner next opens the course.
 */
import type {
  CourseV3Bootstrap,
  CourseV3ProgressResult,
  CourseV3ProgressSubmission,
} from '@/features/courseContent/types';
import { keyValueStore } from '@/platform/keyValueStore';
import { withTimeout } from '@/platform/withTimeout';
import { ApiError, isNetworkFailure, tokenBridge } from '@/services/apiClient';
import { captureError } from '@/services/telemetry';
import { useAuthStore } from '@/stores/authStore';

import { fetchCourseV3Bootstrap, saveCourseV3Progress } from './api';

type LessonsByLearner = Record<string, CourseV3ProgressSubmission[]>;

const KEY = 'course-unsaved-lessons';
/** The course doesn't wait longer for lessons that are handed in late. */
const MOST_WAIT_MS = 5000;

let lastChange: Promise<void> = Promise.resolve();

async function readLessons(): Promise<LessonsByLearner> {
  return JSON.parse((await keyValueStore.getItem(KEY)) ?? '{}');
}

/** One change after the other: two at once would both start from the same list. */
function change(
  userId: string,
  edit: (lessons: CourseV3ProgressSubmission[]) => CourseV3ProgressSubmission[],
): Promise<void> {
  lastChange = lastChange
    .then(async () => {
      const { [userId]: lessons = [], ...others } = await readLessons();
      const edited = edit(lessons);
      const all = edited.length > 0 ? { ...others, [userId]: edited } : others;
      if (Object.keys(all).length > 0) await keyValueStore.setItem(KEY, JSON.stringify(all));
      else await keyValueStore.removeItem(KEY);
    })
    .catch((error) => captureError(error, 'runtime', { scope: 'course-v3-unsaved-lessons' }));
  return lastChange;
}

/** Refusals that say nothing about the lesson: it passes after a sign-in, an update of the app or a while. */
const PASSING_REFUSALS = [401, 426, 429];

/** Whether the server would say the same next time. */
function isFinalRefusal(error: unknown): boolean {
  if (!(error instanceof ApiError) || isNetworkFailure(error)) return false;
  return error.status >= 400 && error.status < 500 && !PASSING_REFUSALS.includes(error.status);
}

const without = (lesson: CourseV3ProgressSubmission) => (lessons: CourseV3ProgressSubmission[]) =>
  lessons.filter((other) => JSON.stringify(other) !== JSON.stringify(lesson));

/** A lesson that counted although its reply was lost does no harm: the server pays for each only once. */
async function handIn(userId: string, lesson: CourseV3ProgressSubmission): Promise<CourseV3ProgressResult> {
  try {
    const result = await saveCourseV3Progress(lesson);
    await change(userId, without(lesson));
    return result;
  } catch (error) {
    if (isFinalRefusal(error)) await change(userId, without(lesson));
    throw error;
  }
}

/** Hands in a lesson that the learner has just finished. When that fails, the lesson isn't lost. */
export async function saveFinishedLesson(
  lesson: CourseV3ProgressSubmission,
): Promise<CourseV3ProgressResult> {
  const userId = useAuthStore.getState().user?.id;
  if (!userId) return saveCourseV3Progress(lesson);
  // Before it is sent: the app may be closed while the server is answering.
  await change(userId, (lessons) => [...without(lesson)(lessons), lesson]);
  return handIn(userId, lesson);
}

async function sendUnsavedLessons(): Promise<void> {
  const all = await readLessons();
  if (Object.keys(all).length === 0) return;
  // The user that the device remembers may be an earlier one than the token's.
  if (!(await useAuthStore.getState().fetchUser())) return;
  const token = tokenBridge.get();
  const userId = useAuthStore.getState().user?.id;
  if (!userId) return;
  for (const lesson of all[userId] ?? []) {
    if (tokenBridge.get() !== token) return;
    await handIn(userId, lesson).catch(() => {});
  }
}

/** The course as it stands once the learner's unsaved lessons are in. */
export async function openCourse(): Promise<CourseV3Bootstrap> {
  const isLate = () => new Error('Unsaved lessons take long');
  // They are still there next time, and the course opens without them.
  await withTimeout(sendUnsavedLessons(), MOST_WAIT_MS, isLate).catch(() => {});
  return fetchCourseV3Bootstrap();
}
