import { useEffect, useRef } from 'react';

import { useQuestionAnswerSpace } from '@/features/lessonKit/frame/questionLayout';

/** What must be left over before the keyboard grows back; else it would go back and forth. */
const HYSTERESIS = 88;

interface Fit {
  /** What the answers could take, less what they take. */
  slack: number;
  hasAvailableChanged: boolean;
}

export function needsCompactKeyboard(isCompact: boolean, { slack, hasAvailableChanged }: Fit): boolean {
  return isCompact ? !(hasAvailableChanged && slack >= HYSTERESIS) : slack < 0;
}

interface KeyboardFitProbeProps {
  /** Gets a function that makes the next verdict out of the last. */
  onTightChange: (next: (isCompact: boolean) => boolean) => void;
}

/** Watches, on wide windows, whether the docked keyboard leaves enough room. Draws nothing. */
export function KeyboardFitProbe({ onTightChange }: KeyboardFitProbeProps) {
  const space = useQuestionAnswerSpace();
  const available = space?.available ?? null;
  const used = space?.used ?? 0;
  const lastAvailable = useRef<number | null>(null);
  useEffect(() => {
    if (available === null) return;
    const fit = { slack: available - used, hasAvailableChanged: available !== lastAvailable.current };
    lastAvailable.current = available;
    onTightChange((isCompact) => needsCompactKeyboard(isCompact, fit));
  }, [available, used, onTightChange]);
  return null;
}
