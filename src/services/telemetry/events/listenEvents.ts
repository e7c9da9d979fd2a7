/*
 * Reports listening sessions: the start with its settings, sampled progress, and the end. Start
 * and end leave a breadcrumb; progress leaves none.
 */
import { addBreadcrumb } from '../breadcrumbs';
import { isSampledOut } from '../sampling';
import { clean, sendEvent } from './sendEvent';

/**
 * One progress call in five is sent on average; the event carries the same constant, so changing
 * it here keeps draw and reported rate in step.
 */
export const LISTEN_PROGRESS_SAMPLE_RATE = 0.2;

/**
 * Gets flattened into the start event, one snake_case property per setting, so a new field also
 * needs a line there.
 */
interface ListenSettingsReport {
  repeat: number;
  order: string;
  wordRate: number;
  exampleRate: number;
  /**
   * Passed on as it is; the sender makes no assumption about its shape.
   */
  gap: unknown;
  loop: boolean;
  playWord: boolean;
  playMeaning: boolean;
  playExample: boolean;
  playTranslation: boolean;
}

export function trackListenStarted(fields: {
  source: string;
  scope: string;
  shuffle: boolean;
  queueSize: number;
  resume: boolean;
  settings: ListenSettingsReport;
}): void {
  const { settings } = fields;
  sendEvent(
    'listen_started',
    clean({
      source: fields.source,
      scope: fields.scope,
      shuffle: fields.shuffle,
      queue_size: fields.queueSize,
      resume: fields.resume,
      repeat: settings.repeat,
      order: settings.order,
      word_rate: settings.wordRate,
      example_rate: settings.exampleRate,
      gap: settings.gap,
      loop: settings.loop,
      play_word: settings.playWord,
      play_meaning: settings.playMeaning,
      play_example: settings.playExample,
      play_translation: settings.playTranslation,
    }),
  );
  addBreadcrumb(`Listen started: ${fields.source}`);
}

export function trackListenProgress(fields: { index?: number | null; origin?: string | null }): void {
  if (isSampledOut(LISTEN_PROGRESS_SAMPLE_RATE)) return;
  sendEvent(
    'listen_progress',
    clean({ index: fields.index, origin: fields.origin, sample_rate: LISTEN_PROGRESS_SAMPLE_RATE }),
  );
}

/**
 * The error stage and code are dropped when absent, so an end without an error carries only its
 * reason, source and known totals.
 */
export function trackListenEnded(fields: {
  reason: string;
  secondsPlayed?: number | null;
  wordsCompleted?: number | null;
  source: string;
  errorStage?: string | null;
  errorCode?: string | null;
}): void {
  sendEvent(
    'listen_ended',
    clean({
      reason: fields.reason,
      seconds_played: fields.secondsPlayed,
      words_completed: fields.wordsCompleted,
      source: fields.source,
      error_stage: fields.errorStage,
      error_code: fields.errorCode,
    }),
  );
  addBreadcrumb(`Listen ended: ${fields.reason}`);
}
