import { View, type ViewStyle } from 'react-native';
import { useStore } from 'zustand';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { AudioButtonShell } from '@/features/lessonKit/frame/AudioButtonShell';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { TypingIndicator } from '@/ui/chat/TypingIndicator';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { CharacterLine } from './conversation';
import type { TalkTime } from './createTalkTime';
import { VoiceBubble } from './VoiceBubble';

interface LineLook {
  locale: LocaleV3;
  levelTheme: LevelColors;
}

/** What was said so far, by both. */
export function Transcript({ talk, ...look }: LineLook & { talk: TalkTime }) {
  const transcript = useStore(talk.store, (state) => state.transcript);
  return transcript.map((message, index) =>
    message.role === 'user' ? (
      <VoiceBubble key={index} message={message} {...look} />
    ) : (
      <CharacterBubble key={index} line={message} index={index} talk={talk} {...look} />
    ),
  );
}

function useBubbleStyle(): ViewStyle {
  const { surface } = useAppTheme();
  return {
    alignSelf: 'flex-start',
    maxWidth: '85%',
    gap: 4,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: 16,
    backgroundColor: surface.appBackground,
  };
}

function SpokenThai({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return <ThaiRNText style={{ fontSize: 16, fontWeight: '600', color: surface.text }}>{children}</ThaiRNText>;
}

/** The other one's next line while it arrives. */
export function ArrivingLine({ thai }: { thai: string | null }) {
  const bubble = useBubbleStyle();
  if (!thai) return <TypingIndicator />;
  return (
    <View testID="course-v3-talk-arriving" style={[bubble, { opacity: 0.8 }]}>
      <SpokenThai>{thai}</SpokenThai>
    </View>
  );
}

interface CharacterBubbleProps extends LineLook {
  line: CharacterLine;
  index: number;
  talk: TalkTime;
}

function CharacterBubble({ line, index, talk, locale, levelTheme }: CharacterBubbleProps) {
  const { surface } = useAppTheme();
  const bubble = useBubbleStyle();
  const texts = chromeV3(locale);
  const playing = useStore(talk.store, (state) => state.playing);
  const { thai, ipa, translation, feedback } = line;
  return (
    <View testID="course-v3-talk-line" style={bubble}>
      <SpokenThai>{thai}</SpokenThai>
      {!!ipa && (
        <IpaText fontSize={12} textAlign="left" color={levelTheme.accentText}>
          {ipa}
        </IpaText>
      )}
      {!!translation && <Text style={{ fontSize: 14, color: surface.mutedText }}>{translation}</Text>}
      {!!feedback && (
        <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 6 }}>
          <VelmarionIcon name="error_outline" size={16} color={surface.warningText} accessibilityLabel="" />
          <Text style={{ flexShrink: 1, fontSize: 14, color: surface.text }}>{feedback}</Text>
        </View>
      )}
      <View style={{ flexDirection: 'row', gap: 8, marginTop: 4 }}>
        {(['normal', 'slow'] as const).map((speed) => {
          const isPlaying = playing?.index === index && playing.speed === speed;
          const label = speed === 'slow' ? texts.playAudioSlow : texts.playAudio;
          return (
            <AudioButtonShell
              key={speed}
              size="sm"
              slow={speed === 'slow'}
              state={isPlaying ? 'playing' : 'idle'}
              levelTheme={levelTheme}
              accessibilityLabel={isPlaying ? texts.stopAudio : `${label} ${thai}`}
              onPress={() => void talk.playLine(index, speed)}
            />
          );
        })}
      </View>
    </View>
  );
}
