import { useEffect, useEffectEvent, useState } from 'react';

import { isPlaybackRefused } from '@/platform/audioPlayer/playbackRefused';
import { useLatest } from '@/platform/latest';
import { audioService } from '@/services/audio/audioService';

/**
 * Plays a question's sound once by itself, and whenever it is asked to. A browser that lets no page sound before the first
 * tap is no failure: the button still works.
 */
export function useDrillAudio(url: string) {
  const [failed, setFailed] = useState(false);
  const playback = useLatest();

  const playPrompt = () => {
    const signal = playback.begin();
    const report = (hasFailed: boolean) => {
      if (!signal.aborted) setFailed(hasFailed);
    };
    audioService.playFromUrl(url).then(
      () => report(false),
      (error: unknown) => report(!isPlaybackRefused(error)),
    );
  };

  const playOnShow = useEffectEvent(playPrompt);
  useEffect(() => playOnShow(), [url]);
  return { failed, playPrompt };
}
