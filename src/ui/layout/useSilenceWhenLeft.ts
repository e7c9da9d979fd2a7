import { useEffect } from 'react';

import { audioService } from '@/services/audio/audioService';

import { useScreenFocused } from './screenFocus';

/** What was started here would sound on over the next page. */
export function useSilenceWhenLeft(): void {
  const isFocused = useScreenFocused();
  useEffect(() => {
    if (!isFocused) return;
    return () => {
      if (audioService.isPlaybackInProgress()) void audioService.stop().catch(() => {});
    };
  }, [isFocused]);
}
