/*
 * Turns practice activity into analytics events. Each function maps its camelCase fields to the
 * snake_case properties of one event, passes them through `clean` and hands the result to
 * `sendEvent`. Opening the basics, and starting or completing a drill or a training, also leaves a
 * breadcrumb after the event. Submitted answers are the exception in volume: they are sampled, and
 * the rate is sent along. The functions share no state and check no order, so a completion can be
 * sent without its start.
 */
import { addBreadcrumb } from '../breadcrumbs';
import { isSampledOut } from '../sampling';
import { clean, sendEvent } from './sendEvent';
import { TRAINING_ANSWER_SAMPLE_RATE } from './trainingSampleRate';

export function trackBasicsOpened(fields: { source: string }): void {
  sendEvent('basics_opened', clean({ source: fields.source }));
  addBreadcrumb(`Basics opened: ${fields.source}`);
}

export function trackBasicsTabViewed(fields: { segment: string; tab?: string | null }): void {
  sendEvent('basics_tab_viewed', clean({ segment: fields.segment, tab: fields.tab }));
}

export function trackBasicsLetterOpened(fields: { letter: string; presentation?: string | null }): void {
  sendEvent('basics_letter_opened', clean({ letter: fields.letter, presentation: fields.presentation }));
}

/**
 * Carries only the kind of result; the text that was searched for is no part of the event.
 */
export function trackBasicsSearchSubmitted(fields: { resultType: string }): void {
  sendEvent('basics_search_submitted', clean({ result_type: fields.resultType }));
}

export function trackBasicsDrillStarted(fields: {
  kind: string;
  groupId?: string | null;
  questionCount?: number | null;
}): void {
  sendEvent(
    'basics_drill_started',
    clean({ kind: fields.kind, group_id: fields.groupId, question_count: fields.questionCount }),
  );
  addBreadcrumb(`Basics drill started: ${fields.kind}`);
}

export function trackBasicsDrillCompleted(fields: {
  kind: string;
  groupId?: string | null;
  answered?: number | null;
  correct?: number | null;
  firstTryCorrect?: number | null;
  skipped?: number | null;
  /**
   * In milliseconds, whereas `trackTrainingCompleted` takes its duration in seconds.
   */
  durationMs?: number | null;
}): void {
  sendEvent(
    'basics_drill_completed',
    clean({
      kind: fields.kind,
      group_id: fields.groupId,
      answered: fields.answered,
      correct: fields.correct,
      first_try_correct: fields.firstTryCorrect,
      skipped: fields.skipped,
      duration_ms: fields.durationMs,
    }),
  );
  addBreadcrumb(`Basics drill completed: ${fields.kind}`);
}

export function trackTrainingStarted(fields: {
  trainingType: string;
  questionLimit?: number | null;
  trainingMode?: string | null;
}): void {
  sendEvent(
    'training_started',
    clean({
      training_type: fields.trainingType,
      question_limit: fields.questionLimit,
      training_mode: fields.trainingMode,
    }),
  );
  // The type opens the sentence: 'vowel' gives "vowel training started".
  addBreadcrumb(`${fields.trainingType} training started`);
}

/**
 * Leaves no breadcrumb, so a run of answers doesn't push the steps around it out of view.
 */
export function trackTrainingAnswerSubmitted(fields: {
  trainingType: string;
  isCorrect: boolean;
  responseTimeMs?: number | null;
  thaiLetter?: string | null;
  ipa?: string | null;
  vowelPattern?: string | null;
  finalSound?: string | null;
}): void {
  // Decided before the properties are built, so a dropped answer costs nothing further. The rate
  // goes out as `sample_rate` with the answers that are kept, which lets a reader scale counts
  // back: at a rate of 0.5, 100 events would stand for about 200 answers.
  if (isSampledOut(TRAINING_ANSWER_SAMPLE_RATE)) return;
  sendEvent(
    'training_answer_submitted',
    clean({
      training_type: fields.trainingType,
      is_correct: fields.isCorrect,
      response_time_ms: fields.responseTimeMs,
      thai_letter: fields.thaiLetter,
      ipa: fields.ipa,
      vowel_pattern: fields.vowelPattern,
      final_sound: fields.finalSound,
      sample_rate: TRAINING_ANSWER_SAMPLE_RATE,
    }),
  );
}

export function trackTrainingCompleted(fields: {
  trainingType: string;
  totalQuestions?: number | null;
  correctCount?: number | null;
  /**
   * Sent as the caller computed it. Nothing here derives it from `correctCount` and
   * `totalQuestions`, so the three agree only if the caller keeps them in step.
   */
  accuracy?: number | null;
  durationSeconds?: number | null;
}): void {
  sendEvent(
    'training_completed',
    clean({
      training_type: fields.trainingType,
      total_questions: fields.totalQuestions,
      correct_count: fields.correctCount,
      accuracy: fields.accuracy,
      duration_seconds: fields.durationSeconds,
    }),
  );
  addBreadcrumb(`${fields.trainingType} training completed`);
}
