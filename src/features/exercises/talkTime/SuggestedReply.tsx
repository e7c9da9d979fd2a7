import { useState } from 'react';
import { View } from 'react-native';

import type { CourseTexts } from '@/features/courseContent/texts/chromeV3';
import { AudioButtonShell } from '@/features/lessonKit/frame/AudioButtonShell';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { useCourseV3Runtime } from '@/features/lessonKit/runtime/runtimeContext';
import { useLatest } from '@/platform/latest';
import { captureError } from '@/services/telemetry';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { TalkTimeReply } from './exchange';

const MALE_PARTICLE = 'ครับ';

interface SuggestedReplyProps {
  reply: NonNullable<TalkTimeReply['suggestedReply']>;
  texts: CourseTexts;
  levelTheme: LevelColors;
  onSpoken: () => void;
}

/** A line that the learner could say next. */
export function SuggestedReply({ reply, texts, levelTheme, onSpoken }: SuggestedReplyProps) {
  const { surface } = useAppTheme();
  const { thai, thaiIpa, translation } = reply;
  const { isPlaying, toggle } = useSpokenSuggestion(thai, onSpoken);
  return (
    <View
      testID="course-v3-talk-suggestion"
      style={{ gap: 8, padding: 14, borderRadius: 16, borderWidth: 1, borderColor: surface.border }}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
        <VelmarionIcon name="record_voice_over" size={16} color={surface.mutedText} accessibilityLabel="" />
        <Text style={{ flexShrink: 1, fontSize: 12, fontWeight: '600', color: surface.mutedText }}>
          {`${texts.talkPractice} · ${texts.talkTrySaying}`}
        </Text>
      </View>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <ThaiRNText style={{ flexShrink: 1, fontSize: 20, fontWeight: '600', color: surface.text }}>
          {thai}
        </ThaiRNText>
        <AudioButtonShell
          size="sm"
          state={isPlaying ? 'playing' : 'idle'}
          levelTheme={levelTheme}
          accessibilityLabel={isPlaying ? texts.stopAudio : `${texts.playAudio} ${thai}`}
          onPress={() => void toggle()}
        />
      </View>
      <IpaText textAlign="left" color={thaiIpa ? levelTheme.accentText : surface.mutedText}>
        {thaiIpa || '…'}
      </IpaText>
      <Text style={{ fontSize: 14, color: surface.mutedText }}>{translation}</Text>
      {thai.includes(MALE_PARTICLE) && (
        <View
          style={{
            alignSelf: 'flex-start',
            flexDirection: 'row',
            alignItems: 'center',
            gap: 6,
            paddingHorizontal: 10,
            paddingVertical: 4,
            borderRadius: 999,
            backgroundColor: surface.muted,
          }}
        >
          <VelmarionIcon name="swap_direction" size={14} color={surface.mutedText} accessibilityLabel="" />
          <Text style={{ flexShrink: 1, fontSize: 12, color: surface.mutedText }}>
            {texts.talkFemaleParticle}
          </Text>
        </View>
      )}
    </View>
  );
}

function useSpokenSuggestion(thai: string, onSpoken: () => void) {
  const { playTts, stopTts } = useCourseV3Runtime();
  const [isPlaying, setPlaying] = useState(false);
  const playback = useLatest();
  const toggle = async () => {
    if (!playTts) return;
    const signal = playback.begin();
    setPlaying(!isPlaying);
    try {
      await (isPlaying ? stopTts?.() : playTts(thai));
    } catch (error) {
      captureError(error, 'runtime', { scope: 'course-v3-talk-time-suggested-audio' });
    }
    if (signal.aborted) return;
    setPlaying(false);
    onSpoken();
  };
  return { isPlaying, toggle };
}
