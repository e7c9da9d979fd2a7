import { useEffect, useState } from 'react';

import { getGrammarAudioUrl } from '@/features/course/assets/grammarAudio';
import { getConsonantAudioText } from '@/features/courseContent/assets/consonants';
import { isPlaybackRefused } from '@/platform/audioPlayer/playbackRefused';
import { failureText } from '@/platform/failures';
import { useLatest } from '@/platform/latest';
import { audioService } from '@/services/audio/audioService';
import { audioLogger } from '@/services/telemetry/loggers';

import type { PhonemeCard } from './types';

/** A consonant is said by its name with its word, a vowel on its carrier. */
export function getCardAudioText({ kind, letter, example }: PhonemeCard): string {
  const name = kind === 'consonant' ? getConsonantAudioText(letter) : null;
  return name ?? example ?? letter;
}

export interface PlayOptions {
  /** Not asked for by the learner. */
  autoPlayContext?: boolean;
}

/** The prepared recording, or else the text spoken by the server. Fails when neither can be played. */
export async function sayCardText(text: string, signal?: AbortSignal): Promise<void> {
  const url = getGrammarAudioUrl(text);
  if (url) {
    try {
      await audioService.playFromUrl(url);
      return;
    } catch (error) {
      // A browser that lets no page sound before the first tap refuses the spoken text as well.
      if (isPlaybackRefused(error)) throw error;
      audioLogger.warn('[LetterTraining] Grammar audio failed, falling back to TTS', {
        error: failureText(error),
      });
    }
  }
  if (!signal?.aborted) await audioService.play(text);
}

/** Says cards, one at a time. */
export function useCardAudio() {
  const playback = useLatest();
  const [playingId, setPlayingId] = useState<string | null>(null);

  function stop(): void {
    playback.cancel();
    setPlayingId(null);
    // A player that doesn't answer is logged there.
    audioService.stop().catch(() => {});
  }
  useEffect(() => () => void audioService.stop().catch(() => {}), []);

  /** A second press stops. */
  async function play(card: PhonemeCard, { autoPlayContext = false }: PlayOptions = {}): Promise<void> {
    const text = getCardAudioText(card);
    if (!text) return;
    const isStopped = !autoPlayContext && playingId === card.id;
    stop();
    if (isStopped) return;
    const signal = playback.begin();
    setPlayingId(card.id);
    await sayCardText(text, signal).catch((error: unknown) => {
      if (isPlaybackRefused(error)) return;
      audioLogger.warn('[LetterTraining] TTS audio failed', { error: failureText(error) });
    });
    if (!signal.aborted) setPlayingId(null);
  }
  return { playingId, play, stop };
}
