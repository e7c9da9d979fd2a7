import { useEffect, useEffectEvent } from 'react';

import { useAudio } from '@/services/audio/useAudio';
import { useUiStore } from '@/stores/uiStore';

export interface PromptSound {
  thai: string;
  /** Without it the Thai is spoken. */
  audioUrl?: string;
}

/** A question is heard by itself soon after it shows, or made ready if the learner doesn't want that. */
export function useShownSound(sound: PromptSound | null, delayMs: number) {
  const { play, playFromUrl, prefetch, isPlaying } = useAudio();
  const autoPlay = useUiStore((state) => state.autoPlay);
  const thai = sound?.thai;
  const audioUrl = sound?.audioUrl;

  // What can't be played is logged there.
  const say = () => {
    if (!thai) return;
    (audioUrl ? playFromUrl(audioUrl, { text: thai }) : play(thai)).catch(() => {});
  };
  const sayWhenShown = useEffectEvent(say);
  const makeReady = useEffectEvent(() => {
    if (thai) prefetch(thai, audioUrl).catch(() => {});
  });
  useEffect(() => {
    if (!autoPlay) return makeReady();
    const timer = setTimeout(() => sayWhenShown(), delayMs);
    return () => clearTimeout(timer);
  }, [thai, audioUrl, autoPlay, delayMs]);
  return { say, isPlaying };
}
