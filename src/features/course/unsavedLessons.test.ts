import type { CourseV3ProgressSubmission } from '@/features/courseContent/types';
import { keyValueStore } from '@/platform/keyValueStore';
import { ApiError, apiClient, tokenBridge } from '@/services/apiClient';
import { authLogger } from '@/services/telemetry';
import { useAuthStore } from '@/stores/authStore';

import { openCourse, saveFinishedLesson } from './unsavedLessons';

const lesson = (subLessonOrder: number): CourseV3ProgressSubmission => ({
  unitId: 'LEVEL_0_UNIT_1',
  subLessonOrder,
  answers: [{ questionId: 'l1-3', answer: 'o1' }],
});
const saved = {
  success: true,
  passed: true,
  score: 100,
  isUnitComplete: false,
  unitJustCompleted: false,
  xpAwarded: 10,
  vocabularyUpdated: 0,
  progress: {},
};

jest.spyOn(authLogger, 'info').mockImplementation(() => {});
let sessionUser = '';
jest
  .spyOn(apiClient, 'get')
  .mockImplementation(async (path) =>
    path.startsWith('/api/auth/get-session')
      ? { session: {}, user: { id: sessionUser } }
      : { courseV3Enabled: false, serverTime: '', progress: {} },
  );
const post = jest.spyOn(apiClient, 'post');

function signIn(id: string) {
  sessionUser = id;
  tokenBridge.set(`token of ${id}`);
}

/** The lessons that opening the course hands in. */
async function sentByOpening(): Promise<unknown[]> {
  post.mockClear();
  await openCourse();
  return post.mock.calls.map(([, body]) => body);
}

beforeEach(async () => {
  await keyValueStore.removeItem('course-unsaved-lessons');
  post.mockReset().mockResolvedValue(saved);
  signIn('nok');
  await useAuthStore.getState().fetchUser();
});

test('a lesson that met a 401 waits until its own learner is back', async () => {
  post.mockRejectedValue(new ApiError(401));
  await expect(saveFinishedLesson(lesson(1))).rejects.toThrow('HTTP 401');
  post.mockResolvedValue(saved);

  // The device still remembers the last learner when the next one's course opens.
  signIn('lek');
  expect(await sentByOpening()).toEqual([]);

  signIn('nok');
  post.mockRejectedValue(new ApiError(500));
  expect(await sentByOpening()).toEqual([lesson(1)]);
  post.mockResolvedValue(saved);
  expect(await sentByOpening()).toEqual([lesson(1)]);
  expect(await sentByOpening()).toEqual([]);
});

test('a lesson that a browser sent twice, since its reply was lost, is handed in again', async () => {
  post.mockRejectedValue(new ApiError(403, { code: 'NONCE_REUSED' }));
  await expect(saveFinishedLesson(lesson(1))).rejects.toThrow('HTTP 403');
  post.mockResolvedValue(saved);
  expect(await sentByOpening()).toEqual([lesson(1)]);
});

test('a lesson is on the device before it is sent', async () => {
  post.mockReturnValue(new Promise(() => {}));
  void saveFinishedLesson(lesson(1));
  await new Promise((resolve) => setTimeout(resolve));
  post.mockResolvedValue(saved);
  expect(await sentByOpening()).toEqual([lesson(1)]);
});

test('a refused lesson is given up, and keeps no other back', async () => {
  post.mockRejectedValue(new ApiError(429));
  for (const order of [1, 2]) await expect(saveFinishedLesson(lesson(order))).rejects.toThrow();
  post.mockRejectedValueOnce(new ApiError(400)).mockResolvedValue(saved);
  post.mockClear();
  await openCourse();
  expect(post).toHaveBeenCalledTimes(2);
  expect(await sentByOpening()).toEqual([]);
});
