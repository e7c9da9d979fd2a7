import { useEffect, useRef, useState } from 'react';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { useCourseV3RecordingOverlay } from '@/features/lessonKit/runtime/runtimeContext';
import { useHeldKey } from '@/platform/gestures/useHeldKey';
import { useHeldTouch } from '@/platform/gestures/useHeldTouch';

import { useScrollLockWhile } from '../useScrollLockWhile';

/** How far up the finger must go for the hold to be cancelled, and how far back down for it to count again. */
export const HOLD_CANCEL_DISTANCE = 72;
export const HOLD_CANCEL_CLEAR_DISTANCE = 40;
export const HOLD_MIN_DURATION_MS = 800;
export const TOO_SHORT_NOTICE_MS = 2000;

interface HoldToRecordOptions {
  /** No new hold may begin. */
  disabled: boolean;
  locale: LocaleV3;
  onRecordStart: () => void;
  /** `cancelled` when the recording is to be dropped. Until it has settled, no new hold begins. */
  onRecordEnd: (cancelled: boolean) => void | Promise<void>;
  onTooShort?: () => void;
}

interface Hold {
  phase: 'idle' | 'holding' | 'finishing';
  startedAt: number;
  cancelIntent: boolean;
}

/** Records while a control is held. Letting go ends the recording, after a swipe up it is dropped. */
export function useHoldToRecord({
  disabled,
  locale,
  onRecordStart,
  onRecordEnd,
  onTooShort,
}: HoldToRecordOptions) {
  const texts = chromeV3(locale);
  const setOverlay = useCourseV3RecordingOverlay();
  const [holding, setHolding] = useState(false);
  const [cancelIntent, setCancelIntent] = useState(false);
  const tooShort = useTooShortNotice();
  // Touches can arrive faster than the screen is drawn.
  const hold = useRef<Hold>({ phase: 'idle', startedAt: 0, cancelIntent: false });

  const hint = cancelIntent ? texts.releaseToCancel : texts.swipeUpToCancel;
  useEffect(() => {
    if (!holding) return;
    setOverlay({ cancelIntent, hint });
    return () => setOverlay(null);
  }, [holding, cancelIntent, hint, setOverlay]);
  useScrollLockWhile(holding);

  const keepCancelIntent = (next: boolean) => {
    hold.current.cancelIntent = next;
    setCancelIntent(next);
  };

  async function finish(cancelled: boolean) {
    hold.current.phase = 'finishing';
    try {
      await onRecordEnd(cancelled);
    } catch {
      // Whoever records shows what went wrong.
    }
    hold.current.phase = 'idle';
  }

  const accepts = () => !disabled && hold.current.phase === 'idle';
  function start() {
    if (!accepts()) return;
    hold.current = { phase: 'holding', startedAt: Date.now(), cancelIntent: false };
    setHolding(true);
    setCancelIntent(false);
    tooShort.hide();
    onRecordStart();
  }
  function end(taken: boolean) {
    const { phase, startedAt, cancelIntent: swipedUp } = hold.current;
    if (phase !== 'holding') return;
    const isCancelled = taken || swipedUp;
    const isTooShort = !isCancelled && Date.now() - startedAt < HOLD_MIN_DURATION_MS;
    setHolding(false);
    keepCancelIntent(false);
    if (isTooShort) {
      tooShort.show();
      onTooShort?.();
    }
    void finish(isCancelled || isTooShort);
  }

  const touch = useHeldTouch({
    accepts,
    onStart: start,
    onMove(_at, way) {
      if (hold.current.phase !== 'holding') return;
      const wasCancelling = hold.current.cancelIntent;
      const isCancelling = wasCancelling
        ? -way.y > HOLD_CANCEL_CLEAR_DISTANCE
        : -way.y >= HOLD_CANCEL_DISTANCE;
      if (isCancelling !== wasCancelling) keepCancelIntent(isCancelling);
    },
    onEnd: end,
  });
  const panHandlers = { ...touch, ...useHeldKey({ accepts, onStart: start, onEnd: end }) };
  return { holding, cancelIntent, tooShort: tooShort.isShown, panHandlers };
}

function useTooShortNotice() {
  const [isShown, setShown] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return {
    isShown,
    show() {
      setShown(true);
      timer.current = setTimeout(() => setShown(false), TOO_SHORT_NOTICE_MS);
    },
    hide() {
      clearTimeout(timer.current);
      setShown(false);
    },
  };
}
