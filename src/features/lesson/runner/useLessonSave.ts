import { useRef, useState } from 'react';

import { captureError, trackCourseV3LessonCompleted, trackCourseV3UnitCompleted } from '@/services/telemetry';

import type { LessonPersistResult } from './lessonSummary';

export type SaveState =
  | { kind: 'idle' }
  | { kind: 'saving' }
  | { kind: 'saved'; result: LessonPersistResult }
  | { kind: 'failed'; error: unknown };

interface LessonSaveOptions {
  /** Sends the answers as they are now. */
  persist: () => Promise<LessonPersistResult>;
  unitId: string;
  subLessonOrder: number;
  levelId: string;
  totalSubLessons: number;
}

/** Saves a finished lesson once. */
export function useLessonSave({
  persist,
  unitId,
  subLessonOrder,
  levelId,
  totalSubLessons,
}: LessonSaveOptions) {
  const [state, setState] = useState<SaveState>({ kind: 'idle' });
  const pending = useRef<Promise<LessonPersistResult | null>>(null);

  async function send(): Promise<LessonPersistResult | null> {
    try {
      const result = await persist();
      const { passed, score, xpAwarded } = result;
      trackCourseV3LessonCompleted({ unitId, subLessonOrder, passed, score, xpAwarded });
      if (result.unitJustCompleted) trackCourseV3UnitCompleted({ unitId, levelId, totalSubLessons });
      setState({ kind: 'saved', result });
      return result;
    } catch (error) {
      captureError(error, 'runtime', { scope: 'course-v3-persist', unitId, subLessonOrder });
      setState({ kind: 'failed', error });
      return null;
    }
  }

  /** Everybody who asks gets the same save, until one fails. null when it does. */
  function save(): Promise<LessonPersistResult | null> {
    pending.current ??= send().then((result) => {
      if (!result) pending.current = null;
      return result;
    });
    return pending.current;
  }

  return {
    state,
    save,
    retry() {
      if (!pending.current) setState({ kind: 'saving' });
      return save();
    },
    reset() {
      pending.current = null;
      setState({ kind: 'idle' });
    },
  };
}
