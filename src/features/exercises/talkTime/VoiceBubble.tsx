import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { AudioButtonShell } from '@/features/lessonKit/frame/AudioButtonShell';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { fileStore } from '@/platform/fileStore/fileStore';
import { useLatest } from '@/platform/latest';
import { createPlainPlayer, type PlainPlayer } from '@/platform/plainPlayer/plainPlayer';
import { audioService } from '@/services/audio/audioService';
import type { RecordingResult } from '@/services/audio/useRecorder';
import { captureError } from '@/services/telemetry';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { LearnerLine } from './conversation';

const BAR_HEIGHTS = Array.from({ length: 12 }, (_, bar) => 8 + ((5 * bar + 3) % 16));

interface VoiceBubbleProps {
  message: LearnerLine;
  locale: LocaleV3;
  levelTheme: LevelColors;
}

/** What the learner said, to be heard again. */
export function VoiceBubble({ message, locale, levelTheme }: VoiceBubbleProps) {
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  const { isPlaying, toggle } = useOwnVoice(message.recording);
  return (
    <View
      testID="course-v3-talk-voice"
      style={{
        alignSelf: 'flex-end',
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        minWidth: 152,
        maxWidth: '85%',
        paddingHorizontal: 14,
        paddingVertical: 10,
        borderRadius: 16,
        backgroundColor: surface.text,
      }}
    >
      <AudioButtonShell
        size="sm"
        icon={isPlaying ? 'pause' : 'play_arrow'}
        state={isPlaying ? 'playing' : 'idle'}
        levelTheme={levelTheme}
        accessibilityLabel={isPlaying ? texts.stopAudio : texts.playAudio}
        onPress={() => void toggle()}
      />
      <View
        // Without words until they have been recognised.
        {...(message.thai ? { role: 'img', accessibilityLabel: message.thai } : { 'aria-hidden': true })}
        accessible={message.thai !== ''}
        style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}
      >
        {BAR_HEIGHTS.map((height, bar) => (
          <View
            key={bar}
            style={{
              width: 4,
              height,
              borderRadius: 2,
              backgroundColor: surface.appBackground,
              opacity: 0.8,
            }}
          />
        ))}
      </View>
    </View>
  );
}

/** Plays a recording from a file of its own, always from the beginning. */
function useOwnVoice({ audioData, format }: RecordingResult) {
  const [isPlaying, setPlaying] = useState(false);
  const file = useRef<string>(undefined);
  const player = useRef<PlainPlayer>(undefined);
  const playback = useLatest();
  useEffect(
    () => () => {
      player.current?.release();
      if (file.current) fileStore.deleteFile(file.current);
    },
    [],
  );

  const writeFile = async () => {
    await fileStore.whenReady();
    const address = `${fileStore.cacheDirectory}course-v3-talk-${Date.now()}.${format}`;
    fileStore.writeBase64(address, audioData);
    return address;
  };
  const toggle = async () => {
    const signal = playback.begin();
    if (isPlaying) {
      player.current?.pause();
      setPlaying(false);
      return;
    }
    setPlaying(true);
    try {
      file.current ??= await writeFile();
      // Who stopped the tutor's voice let go of the session, and a phone's player is silent without it.
      await audioService.restorePlaybackSession();
      if (signal.aborted) return;
      player.current?.release();
      const next = createPlainPlayer(file.current);
      player.current = next;
      let hasBegun = false;
      next.addStatusListener((status) => {
        if (player.current !== next) return;
        if (status.error) reportFailure(status.error);
        if (status.error || status.hasFinished || (hasBegun && !status.isPlaying)) setPlaying(false);
        hasBegun ||= status.isPlaying;
      });
      next.play();
    } catch (error) {
      reportFailure(error);
      if (!signal.aborted) setPlaying(false);
    }
  };
  return { isPlaying, toggle };
}

function reportFailure(error: unknown): void {
  const failure = typeof error === 'string' ? new Error(error) : error;
  captureError(failure, 'runtime', { scope: 'course-v3-talk-time-learner-audio' });
}
