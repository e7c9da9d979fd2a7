/** Events of the course screens, and two small functions that these use beside them. */
import type { AnalyticsProperties } from './analyticsClient';
import { sendEvent } from './events/sendEvent';
import { isSampledOut } from './sampling';

export const COURSE_V3_EVENT_NAMES = {
  pageViewed: 'course_page_viewed',
  levelViewed: 'course_level_viewed',
  unitClicked: 'course_unit_clicked',
  lessonStarted: 'course_lesson_started',
  lessonCompleted: 'course_lesson_completed',
  lessonAbandoned: 'course_lesson_abandoned',
  unitCompleted: 'course_unit_completed',
  answerSubmitted: 'course_answer_submitted',
  speechEvaluated: 'course_speech_evaluated',
  talkTimeTurn: 'course_talk_time_turn',
  audioPlayed: 'course_audio_played',
  writingSkipped: 'course_writing_skipped',
} as const;

export const COURSE_V3_ANSWER_SAMPLE_RATE = 0.2;
export const COURSE_V3_AUDIO_SAMPLE_RATE = 0.1;

/** Tells these events from older ones of the same name. */
const VERSION = { course_version: 'v3' };

interface PageViewed {
  levelsCount: number;
}

export function buildCourseV3PageViewedProps(fields: PageViewed): AnalyticsProperties {
  return { ...VERSION, levels_count: fields.levelsCount };
}

export function trackCourseV3PageViewed(fields: PageViewed): void {
  sendEvent(COURSE_V3_EVENT_NAMES.pageViewed, buildCourseV3PageViewedProps(fields));
}

interface LevelViewed {
  levelId: string;
  unitCount: number;
  progressPercent: number;
}

export function buildCourseV3LevelViewedProps(fields: LevelViewed): AnalyticsProperties {
  return {
    ...VERSION,
    level_id: fields.levelId,
    unit_count: fields.unitCount,
    progress_percent: fields.progressPercent,
  };
}

export function trackCourseV3LevelViewed(fields: LevelViewed): void {
  sendEvent(COURSE_V3_EVENT_NAMES.levelViewed, buildCourseV3LevelViewedProps(fields));
}

interface UnitClicked {
  unitId: string;
  levelId: string;
  isLocked: boolean;
  lockReason?: string | null;
}

export function buildCourseV3UnitClickedProps(fields: UnitClicked): AnalyticsProperties {
  return {
    ...VERSION,
    unit_id: fields.unitId,
    level_id: fields.levelId,
    is_locked: fields.isLocked,
    ...(fields.lockReason === undefined ? {} : { lock_reason: fields.lockReason }),
  };
}

export function trackCourseV3UnitClicked(fields: UnitClicked): void {
  sendEvent(COURSE_V3_EVENT_NAMES.unitClicked, buildCourseV3UnitClickedProps(fields));
}

interface LessonStarted {
  unitId: string;
  subLessonOrder: number;
  totalSteps: number;
  questionCount: number;
}

export function buildCourseV3LessonStartedProps(fields: LessonStarted): AnalyticsProperties {
  return {
    ...VERSION,
    unit_id: fields.unitId,
    sub_lesson_order: fields.subLessonOrder,
    total_steps: fields.totalSteps,
    question_count: fields.questionCount,
  };
}

export function trackCourseV3LessonStarted(fields: LessonStarted): void {
  sendEvent(COURSE_V3_EVENT_NAMES.lessonStarted, buildCourseV3LessonStartedProps(fields));
}

interface LessonCompleted {
  unitId: string;
  subLessonOrder: number;
  passed: boolean;
  score: number | null;
  xpAwarded: number;
}

export function buildCourseV3LessonCompletedProps(fields: LessonCompleted): AnalyticsProperties {
  return {
    ...VERSION,
    unit_id: fields.unitId,
    sub_lesson_order: fields.subLessonOrder,
    passed: fields.passed,
    score: fields.score,
    xp_awarded: fields.xpAwarded,
  };
}

export function trackCourseV3LessonCompleted(fields: LessonCompleted): void {
  sendEvent(COURSE_V3_EVENT_NAMES.lessonCompleted, buildCourseV3LessonCompletedProps(fields));
}

interface LessonAbandoned {
  unitId: string;
  subLessonOrder: number;
  progressPercent: number;
  stepIndex: number;
}

export function buildCourseV3LessonAbandonedProps(fields: LessonAbandoned): AnalyticsProperties {
  return {
    ...VERSION,
    unit_id: fields.unitId,
    sub_lesson_order: fields.subLessonOrder,
    progress_percent: fields.progressPercent,
    step_index: fields.stepIndex,
  };
}

export function trackCourseV3LessonAbandoned(fields: LessonAbandoned): void {
  sendEvent(COURSE_V3_EVENT_NAMES.lessonAbandoned, buildCourseV3LessonAbandonedProps(fields));
}

interface UnitCompleted {
  unitId: string;
  levelId: string;
  totalSubLessons: number;
}

export function buildCourseV3UnitCompletedProps(fields: UnitCompleted): AnalyticsProperties {
  return {
    ...VERSION,
    unit_id: fields.unitId,
    level_id: fields.levelId,
    total_sub_lessons: fields.totalSubLessons,
  };
}

export function trackCourseV3UnitCompleted(fields: UnitCompleted): void {
  sendEvent(COURSE_V3_EVENT_NAMES.unitCompleted, buildCourseV3UnitCompletedProps(fields));
}

interface AnswerSubmitted {
  unitId: string;
  questionType: string;
  isCorrect: boolean;
  stepIndex: number;
}

export function buildCourseV3AnswerSubmittedProps(fields: AnswerSubmitted): AnalyticsProperties {
  return {
    ...VERSION,
    unit_id: fields.unitId,
    question_type: fields.questionType,
    is_correct: fields.isCorrect,
    step_index: fields.stepIndex,
    sample_rate: COURSE_V3_ANSWER_SAMPLE_RATE,
  };
}

export function trackCourseV3AnswerSubmitted(fields: AnswerSubmitted): void {
  if (isSampledOut(COURSE_V3_ANSWER_SAMPLE_RATE)) return;
  sendEvent(COURSE_V3_EVENT_NAMES.answerSubmitted, buildCourseV3AnswerSubmittedProps(fields));
}

interface WritingSkipped {
  questionId: string;
  letter: string;
  strokeCount: number;
  failCount: number;
  bestSimilarity: number | null;
  scoring: string;
}

export function buildCourseV3WritingSkippedProps(fields: WritingSkipped): AnalyticsProperties {
  return {
    ...VERSION,
    question_id: fields.questionId,
    letter: fields.letter,
    stroke_count: fields.strokeCount,
    fail_count: fields.failCount,
    best_similarity: fields.bestSimilarity,
    scoring: fields.scoring,
  };
}

export function trackCourseV3WritingSkipped(fields: WritingSkipped): void {
  sendEvent(COURSE_V3_EVENT_NAMES.writingSkipped, buildCourseV3WritingSkippedProps(fields));
}

interface SpeechEvaluated {
  unitId: string;
  questionId?: string | null;
  score: number | null;
  passed: boolean;
  isError: boolean;
  scoreBasis?: string | null;
  errorCode?: string | null;
}

export function buildCourseV3SpeechEvaluatedProps(fields: SpeechEvaluated): AnalyticsProperties {
  return {
    ...VERSION,
    unit_id: fields.unitId,
    question_id: fields.questionId ?? null,
    score: fields.score,
    passed: fields.passed,
    is_error: fields.isError,
    score_basis: fields.scoreBasis ?? null,
    error_code: fields.errorCode ?? null,
  };
}

export function trackCourseV3SpeechEvaluated(fields: SpeechEvaluated): void {
  sendEvent(COURSE_V3_EVENT_NAMES.speechEvaluated, buildCourseV3SpeechEvaluatedProps(fields));
}

interface TalkTimeTurn {
  unitId: string;
  userTurns: number;
  sessionEnded: boolean;
  coveredObjectives?: string[];
}

export function buildCourseV3TalkTimeTurnProps(fields: TalkTimeTurn): AnalyticsProperties {
  return {
    ...VERSION,
    unit_id: fields.unitId,
    user_turns: fields.userTurns,
    session_ended: fields.sessionEnded,
    ...(fields.coveredObjectives?.length ? { covered_objectives: fields.coveredObjectives } : {}),
  };
}

export function trackCourseV3TalkTimeTurn(fields: TalkTimeTurn): void {
  sendEvent(COURSE_V3_EVENT_NAMES.talkTimeTurn, buildCourseV3TalkTimeTurnProps(fields));
}

interface AudioPlayed {
  unitId: string;
  audioPath: string;
  speed: number;
}

export function buildCourseV3AudioPlayedProps(fields: AudioPlayed): AnalyticsProperties {
  return {
    ...VERSION,
    unit_id: fields.unitId,
    audio_path: fields.audioPath,
    speed: fields.speed,
    sample_rate: COURSE_V3_AUDIO_SAMPLE_RATE,
  };
}

export function trackCourseV3AudioPlayed(fields: AudioPlayed): void {
  if (isSampledOut(COURSE_V3_AUDIO_SAMPLE_RATE)) return;
  sendEvent(COURSE_V3_EVENT_NAMES.audioPlayed, buildCourseV3AudioPlayedProps(fields));
}

/** Whether a screen may report that it was seen: true once for each holder, until the screen clears it. */
export function claimCourseV3Impression(claimed: { current: boolean }): boolean {
  if (claimed.current) return false;
  claimed.current = true;
  return true;
}

/** A short code for whatever made a speech evaluation fail. */
export function speechErrorCode(failure: unknown): string {
  const { code, status, name, message } = (failure ?? {}) as Record<string, unknown>;
  if (typeof code === 'string' && code.trim()) return code.trim();
  if (typeof status === 'number' && Number.isFinite(status)) return `HTTP_${status}`;
  const text = typeof message === 'string' ? message : '';
  const statusInText = /^HTTP (\d{3})\b/.exec(text)?.[1];
  if (statusInText) return `HTTP_${statusInText}`;
  if (name === 'TimeoutError' || /timeout/i.test(text)) return 'TIMEOUT';
  return /network/i.test(text) ? 'NETWORK' : 'UNKNOWN';
}

export { buildReportContext, type ReportContext } from './reportContext';
