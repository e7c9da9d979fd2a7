import { useRef, useState } from 'react';

import { failureText } from '@/platform/failures';
import { trackTrainingAnswerSubmitted, trackTrainingStarted } from '@/services/telemetry';
import { appLogger } from '@/services/telemetry/loggers';

import { trackCompleted } from '../session/trackCompleted';
import { postLetterResult } from './api';
import { buildPhonemeCards } from './letterCards';
import {
  buildSession,
  generateQuestion,
  isCompleted,
  pickNextCard,
  skipCard,
  submitAnswer,
} from './letterSession';
import {
  LETTER_TRAINING_GAME_TYPE,
  type LetterTrainingGroup,
  type LetterTrainingSession,
  type PhonemeCard,
  type PhonemeQuestion,
} from './types';

export interface PlayedLetters {
  cards: PhonemeCard[];
  session: LetterTrainingSession;
  question: PhonemeQuestion;
}

type LetterTrainingState =
  | { phase: 'selecting-group' }
  | ({ phase: 'playing' } & PlayedLetters)
  | { phase: 'completed'; session: LetterTrainingSession };

const CHOOSING: LetterTrainingState = { phase: 'selecting-group' };

function finish({ groupId, totalCards, attempts, masteredIds, startedAt }: LetterTrainingSession): void {
  const durationMs = Math.max(0, Date.now() - startedAt);
  const figures = { total: attempts, correct: masteredIds.size };
  trackCompleted(LETTER_TRAINING_GAME_TYPE, figures, Math.round(durationMs / 1000));
  postLetterResult({ groupId, totalCards, attempts, durationMs }).catch((error: unknown) => {
    appLogger.warn('[LetterTraining] Result submission failed', { error: failureText(error) });
  });
}

/** One group after another, each until all its letters were answered right. */
export function useLetterTraining() {
  const [state, setState] = useState<LetterTrainingState>(CHOOSING);
  /** When the learner began to think about the next answer. */
  const askedAt = useRef(0);

  /** Asks for the session's next card, or ends it. */
  function goOn(cards: PhonemeCard[], session: LetterTrainingSession): void {
    const card = pickNextCard(session, cards);
    if (card) {
      setState({ phase: 'playing', cards, session, question: generateQuestion(card, cards) });
    } else if (isCompleted(session)) {
      setState({ phase: 'completed', session });
      finish(session);
    }
  }

  function start(group: LetterTrainingGroup): void {
    const cards = buildPhonemeCards(group);
    const session = buildSession(group, Date.now());
    if (isCompleted(session)) return;
    goOn(cards, session);
    askedAt.current = Date.now();
    trackTrainingStarted({
      trainingType: LETTER_TRAINING_GAME_TYPE,
      questionLimit: session.totalCards,
      trainingMode: group,
    });
  }

  function answer(isCorrect: boolean): void {
    if (state.phase !== 'playing') return;
    const { card } = state.question;
    trackTrainingAnswerSubmitted({
      trainingType: LETTER_TRAINING_GAME_TYPE,
      isCorrect,
      responseTimeMs: Date.now() - askedAt.current,
      [card.kind === 'vowel' ? 'vowelPattern' : 'thaiLetter']: card.letter,
      ipa: card.ipa,
    });
    askedAt.current = Date.now();
    goOn(state.cards, submitAnswer(state.session, isCorrect));
  }

  return {
    state,
    start,
    answer,
    skip: () => state.phase === 'playing' && goOn(state.cards, skipCard(state.session)),
    reset: () => setState(CHOOSING),
  };
}
