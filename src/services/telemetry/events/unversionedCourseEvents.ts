/** Course events as they were before they carried a course version. The course screens send those of ../courseEvents. */
import { addBreadcrumb } from '../breadcrumbs';
import { isSampledOut } from '../sampling';
import { clean, sendEvent } from './sendEvent';

/**
 * About one answer in five is sent. The same constant is reported as `sample_rate`, so 40 events
 * received stand for about 200 answers; a second literal in the event could drift from the rate in
 * use.
 */
const COURSE_ANSWER_SAMPLE_RATE = 0.2;

/**
 * Both counts must be named but may be null. They don't pass through `clean`, so a null is handed
 * to `sendEvent` as it is.
 */
export function trackCoursePageViewed(fields: {
  levelsCount: number | null;
  totalUnitCount: number | null;
}): void {
  sendEvent('course_page_viewed', {
    levels_count: fields.levelsCount,
    total_unit_count: fields.totalUnitCount,
  });
}

export function trackCourseLevelClicked(fields: { levelId: string; isActive: boolean }): void {
  sendEvent('course_level_clicked', { level_id: fields.levelId, is_active: fields.isActive });
  addBreadcrumb(`Level clicked: ${fields.levelId}`);
}

export function trackCourseLevelViewed(fields: { levelId: string }): void {
  sendEvent('course_level_viewed', { level_id: fields.levelId });
  addBreadcrumb(`Level viewed: ${fields.levelId}`);
}

/**
 * Only the unit is required. The other fields may be missing or null, which is why this event goes
 * through `clean` while the level events, whose fields are all required, don't.
 */
export function trackCourseUnitClicked(fields: {
  unitId: string;
  levelId?: string | null;
  isLocked?: boolean | null;
  lockReason?: string | null;
}): void {
  sendEvent(
    'course_unit_clicked',
    clean({
      unit_id: fields.unitId,
      level_id: fields.levelId,
      is_locked: fields.isLocked,
      lock_reason: fields.lockReason,
    }),
  );
  addBreadcrumb(`Unit clicked: ${fields.unitId}`);
}

/**
 * Needs the level as well, unlike the click on a unit, where `levelId` may be left out.
 */
export function trackCourseUnitViewed(fields: { unitId: string; levelId: string }): void {
  sendEvent('course_unit_viewed', { unit_id: fields.unitId, level_id: fields.levelId });
  addBreadcrumb(`Unit viewed: ${fields.unitId}`);
}

export function trackCourseLessonStarted(fields: {
  lessonId: string;
  unitId: string;
  subLessonOrder?: number | null;
  subLessonType?: string | null;
  subLessonTitle?: string | null;
  totalSteps?: number | null;
  levelId?: string | null;
  levelName?: string | null;
}): void {
  sendEvent(
    'course_lesson_started',
    clean({
      lesson_id: fields.lessonId,
      unit_id: fields.unitId,
      sub_lesson_order: fields.subLessonOrder,
      sub_lesson_type: fields.subLessonType,
      sub_lesson_title: fields.subLessonTitle,
      total_steps: fields.totalSteps,
      level_id: fields.levelId,
      level_name: fields.levelName,
    }),
  );
  addBreadcrumb(`Lesson started: ${fields.lessonId}`);
}

/**
 * Sends no breadcrumb, whether or not the answer is sampled out.
 */
export function trackCourseLessonAnswerSubmitted(fields: {
  lessonId: string;
  questionId: string;
  questionType: string;
  isCorrect: boolean;
  responseTimeMs?: number | null;
}): void {
  // Must stay ahead of `sendEvent`: the check decides for the whole call, so an answer is either
  // sent with all its fields or not at all.
  if (isSampledOut(COURSE_ANSWER_SAMPLE_RATE)) return;
  sendEvent(
    'course_lesson_answer_submitted',
    clean({
      lesson_id: fields.lessonId,
      question_id: fields.questionId,
      question_type: fields.questionType,
      is_correct: fields.isCorrect,
      response_time_ms: fields.responseTimeMs,
      sample_rate: COURSE_ANSWER_SAMPLE_RATE,
    }),
  );
}

/**
 * Takes its values by position, so `levelId` and `levelName`, both optional strings, can be
 * swapped without a type error. A missing `passed` stays undefined and isn't turned into false.
 */
export function trackCourseLessonCompleted(
  lessonId: string,
  passed?: boolean | null,
  levelId?: string | null,
  levelName?: string | null,
): void {
  sendEvent(
    'course_lesson_completed',
    clean({ lesson_id: lessonId, passed, level_id: levelId, level_name: levelName }),
  );
  addBreadcrumb(`Lesson completed: ${lessonId}`);
}

/**
 * `progressPercent` is passed on without rounding or limits; the caller answers for its range.
 */
export function trackCourseLessonAbandoned(lessonId: string, progressPercent: number): void {
  sendEvent('course_lesson_abandoned', { lesson_id: lessonId, progress_percent: progressPercent });
  addBreadcrumb(`Lesson abandoned: ${lessonId}`);
}

export function trackCourseQuizStarted(lessonId: string): void {
  sendEvent('course_quiz_started', { lesson_id: lessonId });
  // The text doesn't name the lesson, unlike the lesson breadcrumbs; the id is found only in the
  // event.
  addBreadcrumb('Course quiz started');
}

export function trackCourseQuizCompleted(lessonId: string, passed: boolean): void {
  sendEvent('course_quiz_completed', { lesson_id: lessonId, passed });
  // The breadcrumb spells the result out as a word, while the event keeps the boolean.
  addBreadcrumb(`Course quiz completed: ${passed ? 'passed' : 'failed'}`);
}
