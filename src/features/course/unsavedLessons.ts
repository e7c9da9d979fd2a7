/**
 * Finished lessons that the server hasn't taken yet. They stay on the device under their learner's id, through a sign-out
 * too, and are handed in again when that learner next opens the course.
 */
import type {
  CourseV3Bootstrap,
  CourseV3ProgressResult,
  CourseV3ProgressSubmission,
} from '@/features/courseContent/types';
import { withTimeout } from '@/platform/withTimeout';
import { tokenBridge } from '@/services/apiClient';
import { useAuthStore } from '@/stores/authStore';
import { createOutbox, isFinalRefusal } from '@/stores/outbox';

import { fetchCourseV3Bootstrap, saveCourseV3Progress } from './api';

const outbox = createOutbox<CourseV3ProgressSubmission>('course-unsaved-lessons');
/** The course doesn't wait longer for lessons that are handed in late. */
const MOST_WAIT_MS = 5000;

/** A lesson that counted although its reply was lost does no harm: the server pays for each only once. */
async function handIn(userId: string, lesson: CourseV3ProgressSubmission): Promise<CourseV3ProgressResult> {
  try {
    const result = await saveCourseV3Progress(lesson);
    await outbox.remove(userId, lesson);
    return result;
  } catch (error) {
    if (isFinalRefusal(error)) await outbox.remove(userId, lesson);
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
  await outbox.keep(userId, lesson);
  return handIn(userId, lesson);
}

async function sendUnsavedLessons(): Promise<void> {
  if (await outbox.isEmpty()) return;
  // The user that the device remembers may be an earlier one than the token's.
  if (!(await useAuthStore.getState().fetchUser())) return;
  const token = tokenBridge.get();
  const userId = useAuthStore.getState().user?.id;
  if (!userId) return;
  for (const lesson of await outbox.itemsOf(userId)) {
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
