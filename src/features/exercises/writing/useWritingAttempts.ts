import { useRef, useState } from 'react';

import type { Point } from '@/platform/gestures/types';

import {
  isWritingCharacterComplete,
  sampleWritingCharacter,
  validateWritingStroke,
  writingEndpointMinRadius,
} from './writingValidation';

/** The latest try at one stroke. */
export interface StrokeAttempt {
  ink: Point[];
  similarity: number;
  result: 'passed' | 'failed';
}

type Attempts = (StrokeAttempt | null)[];

const replaced = (attempts: Attempts, place: number, attempt: StrokeAttempt | null) =>
  attempts.map((other, index) => (index === place ? attempt : other));

interface WritingAttemptsOptions {
  strokePaths: string[];
  solved: boolean;
  onAttempt: (isCorrect: boolean) => void;
  onWrongStroke: () => void;
}

/** Judges one character stroke by stroke, in the template's order. */
export function useWritingAttempts({
  strokePaths,
  solved,
  onAttempt,
  onWrongStroke,
}: WritingAttemptsOptions) {
  const strokeCount = strokePaths.length;
  const templates = sampleWritingCharacter({ strokePaths });
  const [attempts, setAttempts] = useState<Attempts>(() => strokePaths.map(() => null));
  const [failCount, setFailCount] = useState(0);
  const reported = useRef({ failure: false, success: false });

  const firstOpen = attempts.findIndex((attempt) => attempt?.result !== 'passed');
  /** The stroke that is due; the number of strokes once all are written. */
  const activeIndex = firstOpen < 0 ? strokeCount : firstOpen;
  const isComplete = activeIndex === strokeCount;
  const isOpen = !solved && !isComplete;

  const report = (outcome: 'failure' | 'success') => {
    if (reported.current[outcome]) return;
    reported.current[outcome] = true;
    onAttempt(outcome === 'success');
  };
  const addStroke = (ink: Point[]) => {
    if (!isOpen || ink.length === 0) return;
    const { score } = validateWritingStroke(ink, templates[activeIndex], activeIndex, {
      endpointMinRadius: writingEndpointMinRadius(strokeCount),
    });
    const result = score.pass ? 'passed' : 'failed';
    const next = replaced(attempts, activeIndex, { ink, similarity: score.similarity, result });
    setAttempts(next);
    if (!score.pass) {
      setFailCount(failCount + 1);
      onWrongStroke();
      report('failure');
    } else if (
      isWritingCharacterComplete(
        next.map((attempt) => attempt?.result),
        strokeCount,
      )
    ) {
      report('success');
    }
  };

  return {
    attempts,
    activeIndex,
    failCount,
    /** Strokes are still taken. */
    isOpen,
    hasInk: attempts.some((attempt) => attempt !== null),
    addStroke,
    undoStroke() {
      const last = attempts.findLastIndex((attempt) => attempt !== null);
      if (isOpen) setAttempts(replaced(attempts, last, null));
    },
    clearStrokes() {
      if (isOpen) setAttempts(attempts.map(() => null));
    },
  };
}
