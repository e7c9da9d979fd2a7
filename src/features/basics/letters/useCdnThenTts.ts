import { useEffect, useRef } from 'react';

import { useTranslation } from '@/locales/i18n';
import { failureText } from '@/platform/failures';
import { audioService } from '@/services/audio/audioService';
import { audioLogger } from '@/services/telemetry';
import { useToast } from '@/stores/toastStore';

export type PlayClipOrText = (url: string | null, text: string) => Promise<void>;

/** Plays a prepared recording, or has the text spoken when there is none or it fails. */
export function useCdnThenTts(): PlayClipOrText {
  const { t } = useTranslation('study');
  const toast = useToast();
  const isMounted = useRef(true);
  /** The audio service's generation of the last sound that was started here. */
  const ownSound = useRef<number | null>(null);

  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
      // What the next screen has begun to play meanwhile is left alone.
      if (ownSound.current !== null && audioService.isPlayActive(ownSound.current)) {
        audioService.stop().catch(() => {}); // logged there
      }
    };
  }, []);

  /** Null when it sounded or was overtaken. */
  const failureOf = async (playing: Promise<void>) => {
    const sound = audioService.getPlayGeneration();
    ownSound.current = sound;
    try {
      await playing;
      return null;
    } catch (error) {
      const isWanted = isMounted.current && audioService.isPlayActive(sound);
      return { error: failureText(error, 100), isWanted };
    }
  };

  return async (url, text) => {
    if (url !== null) {
      const failure = await failureOf(audioService.playFromUrl(url));
      if (!failure?.isWanted) return;
      audioLogger.warn('[basics] prebuilt audio failed, falling back to TTS', { url, error: failure.error });
    }
    const failure = await failureOf(audioService.play(text));
    if (!failure) return;
    audioLogger.warn('[basics] TTS audio failed', { text: text.slice(0, 30), error: failure.error });
    if (failure.isWanted) toast.show(t('learn.playFailed'), 'error');
  };
}
