import { create } from 'zustand';

import { failureText } from '@/platform/failures';

import { captureSampled } from '../telemetry/analyticsSinks';
import { audioLogger } from '../telemetry/loggers';
import { audioService, type UrlPlaybackOptions } from './audioService';

interface SharedPlayback {
  isPlaying: boolean;
  /** The text, or for an address its label, that sounds or loads. */
  playingText: string | null;
}

const SILENT: SharedPlayback = { isPlaying: false, playingText: null };

/** What all screens show of a playback that was started through `useAudio`. */
const useSharedPlayback = create<SharedPlayback>(() => SILENT);

/** The service's generation of the latest playback started here; only its end clears the shared state. */
let sharedGeneration: number | null = null;

/** The last sound that was stopped by its own button, and the silence that it left. */
let stopped: { sound: number | null; silence: number } | null = null;

function reportPlayed(text: string): void {
  captureSampled('audio_played', { audio_text: text.slice(0, 50) });
}

/** Whether the way is free: false when somebody else began to play while the last sound was stopping. */
async function stopForNext(): Promise<boolean> {
  const stopping = audioService.stop();
  const generation = audioService.getPlayGeneration();
  await stopping;
  return audioService.isPlayActive(generation);
}

/** True when it played or was interrupted. */
async function follow(
  playing: Promise<void>,
  label: string,
  log: { context: Record<string, string>; failure: string },
): Promise<boolean> {
  const generation = audioService.getPlayGeneration();
  sharedGeneration = generation;
  useSharedPlayback.setState({ isPlaying: true, playingText: label });
  try {
    await playing;
    return true;
  } catch (error) {
    const message = failureText(error) || 'Unknown';
    if (message === 'Aborted' || message.includes('abort')) {
      audioLogger.debug('Audio playback aborted (normal)', log.context);
      return true;
    }
    audioLogger.warn(log.failure, { ...log.context, error: message });
    return false;
  } finally {
    if (sharedGeneration === generation) {
      sharedGeneration = null;
      useSharedPlayback.setState(SILENT);
    }
  }
}

async function play(text: string, speed?: number): Promise<boolean> {
  if (!(await stopForNext())) return true;
  const played = follow(audioService.play(text, speed), text, {
    context: { text: text.slice(0, 30) },
    failure: 'Audio playback failed',
  });
  reportPlayed(text);
  return played;
}

async function playFromUrl(url: string, { speed, text }: UrlPlaybackOptions = {}): Promise<boolean> {
  if (!(await stopForNext())) return true;
  const label = text ?? url;
  const played = await follow(audioService.playFromUrl(url, { speed, text }), label, {
    context: { url: url.slice(0, 60) },
    failure: 'URL playback failed',
  });
  if (played) reportPlayed(label);
  return played;
}

/**
 * One text after another. A press on stop skips to the next one; whatever else sounds or records ends it, and the signal
 * ends it along with its sound.
 */
async function playInTurn(texts: readonly string[], speed: number, signal: AbortSignal): Promise<void> {
  for (const text of texts) {
    if (signal.aborted || !(await stopForNext()) || signal.aborted) return;
    const playing = follow(audioService.play(text, speed), text, {
      context: { text: text.slice(0, 30) },
      failure: 'Audio playback failed',
    });
    const generation = audioService.getPlayGeneration();
    reportPlayed(text);
    const silence = () => {
      // A stop that the player doesn't answer is logged there.
      if (audioService.isPlayActive(generation)) stop().catch(() => {});
    };
    signal.addEventListener('abort', silence);
    await playing;
    signal.removeEventListener('abort', silence);
    // A sound that was still loading ends late: another one may have begun since it was stopped.
    const current = stopped?.sound === generation ? stopped.silence : generation;
    if (!audioService.isPlayActive(current)) return;
  }
}

async function stop(): Promise<void> {
  const sound = sharedGeneration;
  sharedGeneration = null;
  useSharedPlayback.setState(SILENT);
  const stopping = audioService.stop();
  stopped = { sound, silence: audioService.getPlayGeneration() };
  await stopping;
}

function prefetch(text: string, url?: string): Promise<void> {
  return url ? audioService.prefetchFromUrl(url) : audioService.prefetch(text);
}

/** A screen's handle on the audio service, with what all screens know of the sound that plays. */
export function useAudio() {
  const isPlaying = useSharedPlayback((state) => state.isPlaying);
  const playingText = useSharedPlayback((state) => state.playingText);
  return { play, playFromUrl, playInTurn, stop, prefetch, isPlaying, playingText };
}
