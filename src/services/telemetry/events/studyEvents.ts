/*
 * Reports study sessions, the answers and words within them, and the focus practice screens.
 * Session start, completion and abandonment leave breadcrumbs; the finer events do not, which
 * keeps them from crowding the trail in error reports. Answers and the phone fit check are sampled
 * and carry their rate. Optional fields are left out when they have no value.
 */
import { addBreadcrumb } from '../breadcrumbs';
import { isSampledOut } from '../sampling';
import { clean, sendEvent } from './sendEvent';

/**
 * Used for both the draw and the reported sample_rate, so the two cannot drift apart.
 */
export const QUESTION_PHONE_FIT_SAMPLE_RATE = 0.2;
const STUDY_ANSWER_SAMPLE_RATE = 0.2;

/**
 * Session id and counts may be missing and are then left out, whereas a count of 0 is sent and
 * means that there were none.
 */
export function trackStudySessionStarted(fields: {
  sessionId?: string | null;
  mode?: string | null;
  focusQuestionType?: string | null;
  wordListId?: string | null;
  totalQuestions?: number | null;
  newWordsCount?: number | null;
  reviewWordsCount?: number | null;
}): void {
  sendEvent(
    'study_session_started',
    clean({
      session_id: fields.sessionId,
      mode: fields.mode,
      focus_question_type: fields.focusQuestionType,
      word_list_id: fields.wordListId,
      total_questions: fields.totalQuestions,
      new_words_count: fields.newWordsCount,
      review_words_count: fields.reviewWordsCount,
    }),
  );
  addBreadcrumb('Study session started');
}

/**
 * Needs the word, question type and result; the rest is context that may be unknown. A false
 * is_correct or a response time of 0 survives clean, so wrong answers are not lost.
 */
export function trackStudyAnswerSubmitted(fields: {
  sessionId?: string | null;
  wordId: string;
  questionType: string;
  isCorrect: boolean;
  isNewWord?: boolean | null;
  responseTimeMs?: number | null;
  mode?: string | null;
  appearanceCount?: number | null;
  isRetryRound?: boolean | null;
}): void {
  // The draw is made per answer, not per session, so a session normally shows up with only some of
  // its answers. With a rate of 0.2, 10 reported answers stand for about 50.
  if (isSampledOut(STUDY_ANSWER_SAMPLE_RATE)) return;
  sendEvent(
    'study_answer_submitted',
    clean({
      session_id: fields.sessionId,
      word_id: fields.wordId,
      question_type: fields.questionType,
      is_correct: fields.isCorrect,
      is_new_word: fields.isNewWord,
      response_time_ms: fields.responseTimeMs,
      mode: fields.mode,
      appearance_count: fields.appearanceCount,
      is_retry_round: fields.isRetryRound,
      sample_rate: STUDY_ANSWER_SAMPLE_RATE,
    }),
  );
}

/**
 * The id comes first and may be missing; the event is then still sent, just without session_id.
 * Details default to an empty object, so callers can leave them out.
 */
export function trackStudySessionCompleted(
  sessionId: string | null | undefined,
  details: { mode?: string | null; focusQuestionType?: string | null } = {},
): void {
  sendEvent(
    'study_session_completed',
    clean({ session_id: sessionId, mode: details.mode, focus_question_type: details.focusQuestionType }),
  );
  addBreadcrumb('Study session completed');
}

/**
 * Both counts are required, so the share that was done can be worked out: 3 of 12 is a quarter. A
 * currentIndex of 0 is kept, which tells leaving at the first index from an unknown position.
 */
export function trackStudySessionAbandoned(
  completedCount: number,
  totalCount: number,
  details: {
    sessionId?: string | null;
    currentQuestionType?: string | null;
    currentIndex?: number | null;
    mode?: string | null;
    pendingCount?: number | null;
  } = {},
): void {
  sendEvent(
    'study_session_abandoned',
    clean({
      completed_count: completedCount,
      total_count: totalCount,
      session_id: details.sessionId,
      current_question_type: details.currentQuestionType,
      current_index: details.currentIndex,
      mode: details.mode,
      pending_count: details.pendingCount,
    }),
  );
  addBreadcrumb('Study session abandoned');
}

/**
 * Sent for each call without sampling, so skips can't be compared directly with the sampled
 * answers; those must be scaled by their sample_rate first.
 */
export function trackStudyQuestionSkipped(fields: {
  questionType: string;
  skipSource: string;
  sessionId?: string | null;
  isNewWord?: boolean | null;
  mode?: string | null;
}): void {
  sendEvent(
    'study_question_skipped',
    clean({
      question_type: fields.questionType,
      skip_source: fields.skipSource,
      session_id: fields.sessionId,
      is_new_word: fields.isNewWord,
      mode: fields.mode,
    }),
  );
}

export function trackStudyLearnAnswerRevealed(fields: {
  sessionId?: string | null;
  wordId: string;
  questionType: string;
}): void {
  sendEvent(
    'study_learn_answer_revealed',
    clean({ session_id: fields.sessionId, word_id: fields.wordId, question_type: fields.questionType }),
  );
}

/**
 * Not sampled, so each call counts once, with or without a session id.
 */
export function trackStudyWordGraduated(fields: { sessionId?: string | null; wordId: string }): void {
  sendEvent('study_word_graduated', clean({ session_id: fields.sessionId, word_id: fields.wordId }));
}

export function trackFocusPracticeCardShown(): void {
  sendEvent('focus_practice_card_shown');
}

export function trackFocusPracticeCardClicked(): void {
  sendEvent('focus_practice_card_clicked');
}

/**
 * Sends the type as question_type, while the click event below uses the key type; queries over
 * both need to know the two names.
 */
export function trackFocusPracticeTypeSelected(questionType: string): void {
  sendEvent('focus_practice_type_selected', { question_type: questionType });
}

export function trackFocusPracticePageViewed(): void {
  sendEvent('focus_practice_page_viewed');
}

export function trackFocusPracticeTypeClicked(type: string): void {
  sendEvent('focus_practice_type_clicked', { type });
}

/**
 * The first overflow fields describe a question that did not fit and can stay empty when
 * overflowed is false; clean then removes them. An index of 0 is kept, since it is a valid
 * position.
 */
export function trackQuestionPhoneFit(fields: {
  host: string;
  overflowed: boolean;
  firstOverflowQuestionType?: string | null;
  firstOverflowIndex?: number | null;
  viewportHeight?: number | null;
  questionAreaHeight?: number | null;
  questionsSeen?: number | null;
}): void {
  // A call that loses the draw ends here and leaves no trace, as this event has no breadcrumb
  // either.
  if (isSampledOut(QUESTION_PHONE_FIT_SAMPLE_RATE)) return;
  sendEvent(
    'question_phone_fit',
    clean({
      host: fields.host,
      overflowed: fields.overflowed,
      first_overflow_question_type: fields.firstOverflowQuestionType,
      first_overflow_index: fields.firstOverflowIndex,
      viewport_height: fields.viewportHeight,
      question_area_height: fields.questionAreaHeight,
      questions_seen: fields.questionsSeen,
      sample_rate: QUESTION_PHONE_FIT_SAMPLE_RATE,
    }),
  );
}
