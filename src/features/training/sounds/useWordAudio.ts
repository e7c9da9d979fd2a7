import { useEffect, useEffectEvent } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useAudio } from '@/services/audio/useAudio';
import { useToast } from '@/stores/toastStore';
import { useUiStore } from '@/stores/uiStore';

const AUTO_PLAY_DELAY_MS = 400;

/** A question's word: said once by itself, if the learner wants that, and again whenever they ask. */
export function useWordAudio(thai: string, audioUrl?: string) {
  const { t } = useTranslation('study');
  const toast = useToast();
  const { isPlaying, play, playFromUrl, prefetch, stop } = useAudio();
  const autoPlay = useUiStore((state) => state.autoPlay);
  const say = () => (audioUrl ? playFromUrl(audioUrl, { text: thai }) : play(thai));

  const begin = useEffectEvent(() => {
    if (!thai) return;
    if (!autoPlay) {
      void prefetch(thai, audioUrl).catch(() => {});
      return;
    }
    // A browser may refuse it before the first tap; the button works all the same.
    const timer = setTimeout(() => void say().catch(() => {}), AUTO_PLAY_DELAY_MS);
    return () => clearTimeout(timer);
  });
  useEffect(() => begin(), []);
  useEffect(() => () => void stop().catch(() => {}), [stop]);

  async function replay(): Promise<void> {
    if (isPlaying || !thai) return;
    const isHeard = await say().catch(() => false);
    if (!isHeard) toast.show(t('learn.playFailed'), 'error');
  }
  return { isPlaying, replay };
}
