import { useEffect, useEffectEvent, useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { isPlaybackRefused } from '@/platform/audioPlayer/playbackRefused';
import { failureText } from '@/platform/failures';
import { useLatest } from '@/platform/latest';
import { useStableCallback } from '@/platform/useStableCallback';
import { captureError, trackCourseV3AudioPlayed } from '@/services/telemetry';
import { useUiStore } from '@/stores/uiStore';

import { useCourseV3Runtime } from '../runtime/runtimeContext';
import { AudioButtonShell, type AudioButtonSize } from './AudioButtonShell';
import type { LevelColors } from './levelColors';
import { usePlayState } from './usePlayState';

const AUTO_PLAY_DELAY_MS = 300;

export interface AudioButtonProps {
  /** Of a course clip. */
  path: string;
  size?: AudioButtonSize;
  variant?: 'solid' | 'chip';
  /** Plays once by itself, if the learner wants that. */
  autoPlay?: boolean;
  onPlayEnd?: () => void;
  /** For sequences that the parent plays: this clip is on. */
  playing?: boolean;
  speed?: number;
  levelTheme?: LevelColors;
  locale?: LocaleV3;
  label?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** Plays a course recording. */
export function AudioButton({
  path,
  size = 'md',
  variant = 'solid',
  autoPlay = false,
  onPlayEnd,
  playing = false,
  speed,
  levelTheme,
  locale = 'zh',
  label,
  testID = `course-v3-audio-${speed ?? 1}`,
  style,
}: AudioButtonProps) {
  const { playAudio, analyticsUnitId } = useCourseV3Runtime();
  const { state, play } = useClip(path, speed, onPlayEnd);
  useAutoPlay(autoPlay && playAudio !== undefined, play);

  const isSlow = speed !== undefined && speed < 1;
  const texts = chromeV3(locale);
  return (
    <AudioButtonShell
      size={size}
      variant={variant}
      state={playing && state !== 'error' ? 'playing' : state}
      slow={isSlow}
      levelTheme={levelTheme}
      disabled={!playAudio}
      accessibilityLabel={label ?? (isSlow ? texts.playAudioSlow : texts.playAudio)}
      chipLabel={`${speed ?? 1}×`}
      testID={testID}
      style={style}
      onPress={() => {
        if (analyticsUnitId !== undefined) {
          trackCourseV3AudioPlayed({ unitId: analyticsUnitId, audioPath: path, speed: speed ?? 1 });
        }
        void play();
      }}
    />
  );
}

function useClip(path: string, speed: number | undefined, onPlayEnd: (() => void) | undefined) {
  const { playAudio } = useCourseV3Runtime();
  const [state, setState] = usePlayState();
  const playback = useLatest();
  const reportEnd = useStableCallback(() => onPlayEnd?.());

  const play = async () => {
    if (!playAudio) return;
    const signal = playback.begin();
    setState('playing');
    try {
      await playAudio(path, speed === undefined ? undefined : { speed });
    } catch (error) {
      if (signal.aborted) return;
      if (isPlaybackRefused(error)) {
        setState('idle');
        return;
      }
      const message = `course-v3: audio playback failed (${path}): ${failureText(error)}`;
      captureError(new Error(message), 'runtime', { path });
      setState('error');
      return;
    }
    if (signal.aborted) return; // pressed again, or gone
    setState('idle');
    reportEnd();
  };
  return { state, play };
}

function useAutoPlay(isOffered: boolean, play: () => Promise<void>) {
  const isWanted = useUiStore((store) => store.autoPlay) && isOffered;
  const hasPlayed = useRef(false);
  const playLatest = useEffectEvent(play);
  useEffect(() => {
    if (!isWanted || hasPlayed.current) return;
    const timer = setTimeout(() => {
      hasPlayed.current = true;
      void playLatest();
    }, AUTO_PLAY_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isWanted]);
}
