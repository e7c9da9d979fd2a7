import { useMemo } from 'react';

import { transcribeCourseV3Thai } from '@/features/course/api';
import { createAnswerExplainer, createSpeechEvaluator } from '@/features/lessonKit/api';
import type { CourseV3RuntimeActions } from '@/features/lessonKit/runtime/runtimeContext';
import { useLocaleStore } from '@/locales/localeStore';
import { audioService } from '@/services/audio/audioService';

import type { AudioSource } from './studyUnit';

/** What the questions of a study session can do. */
export function useStudyActions(audioRoutes: ReadonlyMap<string, AudioSource>): CourseV3RuntimeActions {
  const language = useLocaleStore((state) => state.locale);
  // A new record would draw every question anew.
  return useMemo(
    () => ({
      async playAudio(path, { speed } = {}) {
        const source = audioRoutes.get(path);
        if (!source) throw new Error(`[study-v3] no audio source for ${path}`);
        if ('url' in source) await audioService.playFromUrl(source.url, { speed });
        else await audioService.play(source.text, speed);
      },
      playTts: (text, options) => audioService.play(text, options?.speed),
      stopTts: () => audioService.stop(),
      transcribeThai: transcribeCourseV3Thai,
      evaluateSpeech: createSpeechEvaluator(language),
      explainAnswer: createAnswerExplainer('STUDY_SESSION', language),
    }),
    [audioRoutes, language],
  );
}
