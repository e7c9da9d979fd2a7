import { useEffect, useEffectEvent, useRef } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useAudio } from '@/services/audio/useAudio';
import { useToast } from '@/stores/toastStore';

/** Speaks Thai words, until what asked for them closes. */
export function useBasicsWordAudio(): { playWord: (thai: string) => Promise<void> } {
  const { t } = useTranslation('study');
  const { play, stop, playingText } = useAudio();
  const toast = useToast();
  const lastWord = useRef<string | null>(null);

  const silenceOwn = useEffectEvent(() => {
    // A stop that the player doesn't answer is logged there.
    if (playingText !== null && playingText === lastWord.current) stop().catch(() => {});
  });
  useEffect(() => () => silenceOwn(), []);

  const playWord = async (thai: string) => {
    lastWord.current = thai;
    if (!(await play(thai))) toast.show(t('learn.playFailed'), 'error');
  };
  return { playWord };
}
