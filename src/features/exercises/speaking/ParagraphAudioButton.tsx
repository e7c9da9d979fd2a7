import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { AudioButtonShell } from '@/features/lessonKit/frame/AudioButtonShell';
import { usePlayState } from '@/features/lessonKit/frame/usePlayState';
import { useCourseV3Runtime } from '@/features/lessonKit/runtime/runtimeContext';
import { useLatest } from '@/platform/latest';
import { captureError } from '@/services/telemetry';

/** Plays the parts of a paragraph one after another. Pressed again, it begins no further part. */
export function ParagraphAudioButton({ paths, locale }: { paths: string[]; locale: LocaleV3 }) {
  const { playAudio } = useCourseV3Runtime();
  const [state, setState] = usePlayState();
  const sequence = useLatest();

  const press = async () => {
    const signal = sequence.begin();
    if (state === 'playing' || !playAudio) return setState('idle');
    setState('playing');
    try {
      for (const path of paths) {
        await playAudio(path);
        if (signal.aborted) return;
      }
      setState('idle');
    } catch (error) {
      if (signal.aborted) return;
      captureError(error, 'runtime', { scope: 'course-v3-trainer-paragraph-audio', paths: paths.join(',') });
      setState('error');
    }
  };
  const texts = chromeV3(locale);
  return (
    <AudioButtonShell
      testID="course-v3-paragraph-audio"
      size="lg"
      state={state}
      disabled={!playAudio}
      accessibilityLabel={state === 'playing' ? texts.stopAudio : texts.playOriginalAudio}
      onPress={() => void press()}
    />
  );
}
