import { useMemo } from 'react';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type { CourseUnitV3, CourseV3AudioUrls, LocaleV3 } from '@/features/courseContent/types';
import { playCourseV3Audio } from '@/features/courseContent/unitAudio';
import { createAnswerExplainer, createSpeechEvaluator } from '@/features/lessonKit/api';
import type { CourseV3RuntimeActions } from '@/features/lessonKit/runtime/runtimeContext';
import type { AppLocale } from '@/locales/localeStore';
import { audioService } from '@/services/audio/audioService';

interface LessonActionsOptions {
  unit: CourseUnitV3;
  unitId: string;
  audioUrls: CourseV3AudioUrls;
  locale: LocaleV3;
  uiLocale: AppLocale;
}

/** What the cards and questions of a lesson can do. */
export function useLessonActions({ unit, unitId, audioUrls, locale, uiLocale }: LessonActionsOptions) {
  // A new record would draw every card anew.
  return useMemo((): CourseV3RuntimeActions => {
    // A report about a word's sound names the recording, if that word was what played last.
    const wordOfClip = new Map(
      unit.vocabulary.map(({ slug, thai }) => [courseAudioAssetPath.vocab(slug), thai]),
    );
    return {
      analyticsUnitId: unitId,
      playAudio: (path, options) =>
        playCourseV3Audio(path, audioUrls, { ...options, text: wordOfClip.get(path) }),
      playTts: (text, options) => audioService.play(text, options?.speed),
      stopTts: () => audioService.stop(),
      evaluateSpeech: createSpeechEvaluator(uiLocale),
      explainAnswer: createAnswerExplainer(unitId, locale),
    };
  }, [unit, unitId, audioUrls, locale, uiLocale]);
}
