import { useRef, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { SLOW_PLAYBACK_RATE } from '@/services/audio/playbackSpeeds';
import { useAudio } from '@/services/audio/useAudio';
import { showToast } from '@/stores/toastStore';

import type { LearnWordEntry } from '../../session/types';

/** Which of the card's play buttons is meant; examples go by their place. */
export type PlayKey = 'word' | 'slow' | `ex-${number}` | `ex-slow-${number}`;

/** One sound at a time, each under the button that started it. */
export function useKeyedPlayback(stopBrainwash: () => void) {
  const { t } = useTranslation('study');
  const { play, playFromUrl, stop } = useAudio();
  const [activeKey, setActiveKey] = useState<PlayKey | null>(null);
  // A second press may come before the first is drawn.
  const latestKey = useRef<PlayKey | null>(null);

  const setKey = (key: PlayKey | null) => {
    latestKey.current = key;
    setActiveKey(key);
  };

  async function toggle(key: PlayKey, start: () => Promise<boolean>): Promise<void> {
    stopBrainwash();
    if (latestKey.current === key) {
      setKey(null);
      await stop();
      return;
    }
    setKey(key);
    const played = await start();
    if (!played) showToast(t('learn.playFailed'), 'error');
    if (latestKey.current === key) setKey(null);
  }

  return {
    activeKey,
    playWord: ({ thai, audioUrl }: LearnWordEntry) =>
      void toggle('word', () => (audioUrl ? playFromUrl(audioUrl, { text: thai }) : play(thai))),
    playSlowly: ({ thai }: LearnWordEntry) => void toggle('slow', () => play(thai, SLOW_PLAYBACK_RATE)),
    playExample: (index: number, thai: string) => void toggle(`ex-${index}`, () => play(thai)),
    playExampleSlowly: (index: number, thai: string) =>
      void toggle(`ex-slow-${index}`, () => play(thai, SLOW_PLAYBACK_RATE)),
  };
}

export type KeyedPlayback = ReturnType<typeof useKeyedPlayback>;
