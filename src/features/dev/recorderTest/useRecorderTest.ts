import { useEffect, useRef, useState } from 'react';

import { failureText } from '@/platform/failures';
import { useLatest } from '@/platform/latest';
import { createPlainPlayer, type PlainPlayer } from '@/platform/plainPlayer/plainPlayer';
import { NativeRecorderModule } from '@/platform/recorder/recorder';
import { audioService } from '@/services/audio/audioService';

import { consoleLine, type RecorderTestResult, toResult } from './recorderResult';
import { readWavSamples } from './wavSamples';

const HELD_RESULTS = 8;
const CLOCK_MS = 50;

interface Hold {
  pressedAt: number;
  /** Gives the time that the recorder took. */
  start: Promise<number>;
}

async function measure({ start }: Hold, wallClockMs: number): Promise<RecorderTestResult> {
  const startLatencyMs = await start;
  const stopped = await NativeRecorderModule.stop();
  return toResult(stopped, { startLatencyMs, wallClockMs }, await readWavSamples(stopped.fileUri));
}

/** Uses the recorder itself, without the preparations that `useRecorder` makes for it. */
export function useRecorderTest() {
  const [permission, setPermission] = useState<'asking' | 'granted' | 'refused'>('asking');
  const [elapsedMs, setElapsedMs] = useState<number | null>(null);
  const [results, setResults] = useState<RecorderTestResult[]>([]);
  const [error, setError] = useState<string | null>(null);
  const hold = useRef<Hold | null>(null);
  const player = useRef<PlainPlayer | null>(null);
  const latestPlay = useLatest();

  const requestPermission = () =>
    NativeRecorderModule.requestPermission().then(
      ({ granted }) => setPermission(granted ? 'granted' : 'refused'),
      (failure: unknown) => {
        setPermission('refused');
        setError(`申请麦克风权限失败：${failureText(failure)}`);
      },
    );

  const askAgain = () => {
    setPermission('asking');
    setError(null);
    void requestPermission();
  };

  const press = () => {
    if (hold.current) return;
    setError(null);
    setElapsedMs(0);
    const pressedAt = Date.now();
    const start = NativeRecorderModule.start().then(() => Date.now() - pressedAt);
    start.catch(() => {}); // told at the release
    hold.current = { pressedAt, start };
  };

  const release = async () => {
    const ended = hold.current;
    if (!ended) return;
    const wallClockMs = Date.now() - ended.pressedAt;
    hold.current = null;
    setElapsedMs(null);
    try {
      const result = await measure(ended, wallClockMs);
      console.log(consoleLine(result));
      setResults((held) => [result, ...held].slice(0, HELD_RESULTS));
    } catch (failure) {
      setError(failureText(failure));
    }
    audioService.invalidateAudioMode();
  };

  const play = async (fileUri: string) => {
    const signal = latestPlay.begin();
    player.current?.release();
    player.current = null;
    // A phone's player is silent in the session of a recording.
    await audioService.warmup();
    if (signal.aborted) return;
    player.current = createPlainPlayer(fileUri);
    player.current.play();
  };

  const isRecording = elapsedMs !== null;
  useEffect(() => {
    if (!isRecording) return;
    const clock = setInterval(() => {
      if (hold.current) setElapsedMs(Date.now() - hold.current.pressedAt);
    }, CLOCK_MS);
    return () => clearInterval(clock);
  }, [isRecording]);

  useEffect(() => {
    void requestPermission();
    return () => {
      player.current?.release();
      // Nobody will let go of the button any more.
      hold.current?.start.then(() => NativeRecorderModule.stop()).catch(() => {});
      hold.current = null;
    };
  }, []);

  return { permission, askAgain, elapsedMs, results, error, press, release, play };
}
