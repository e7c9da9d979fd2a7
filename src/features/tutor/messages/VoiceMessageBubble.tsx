import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { CHAT_BUBBLE_PADDING, chatBubbleColors } from '@/ui/chat/chatBubble';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useReadingAloud } from '../toolCards/readingAloud';
import { sideStyle } from './sides';
import { playVoice, stopVoice, useVoicePlaying } from './voicePlayback';

const BAR_HEIGHTS = [10, 17, 24, 13, 20, 27, 16, 23, 12];
const BUTTON_SIZE = 32;

interface VoiceMessageBubbleProps {
  url: string;
  mediaType?: string;
  isUser: boolean;
}

export function VoiceMessageBubble({ url, mediaType, isUser }: VoiceMessageBubbleProps) {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  const [bubble] = useState(() => ({}));
  const isPlaying = useVoicePlaying(bubble);
  const isDisabled = useReadingAloud() === 'never';
  const { background, border, text } = chatBubbleColors(surface)[isUser ? 'user' : 'assistant'];
  const barColor = isUser ? text : surface.mutedForeground;

  useEffect(() => () => void stopVoice(bubble), [bubble]);

  return (
    <View
      testID="conversation-voice-message"
      style={[
        CHAT_BUBBLE_PADDING,
        sideStyle(isUser),
        { flexDirection: 'row', alignItems: 'center', gap: 12 },
        { borderColor: border, backgroundColor: background },
      ]}
    >
      <BareButton
        accessibilityLabel={isPlaying ? t('chat.stopVoice') : t('chat.playVoice')}
        disabled={isDisabled}
        hitSlop={8}
        onPress={() => void (isPlaying ? stopVoice(bubble) : playVoice(bubble, url, mediaType))}
        style={{
          width: BUTTON_SIZE,
          height: BUTTON_SIZE,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: BUTTON_SIZE / 2,
          opacity: isDisabled ? 0.5 : 1,
        }}
      >
        <VelmarionIcon
          name={isPlaying ? 'pause' : 'play_arrow'}
          size={24}
          solid
          color={text}
          accessibilityLabel=""
        />
      </BareButton>
      <View aria-hidden style={{ flexDirection: 'row', alignItems: 'center', gap: 3 }}>
        {BAR_HEIGHTS.map((height, index) => (
          <View
            key={index}
            style={{
              width: 3,
              height,
              borderRadius: 2,
              backgroundColor: barColor,
              opacity: isPlaying ? 0.9 : 0.45,
            }}
          />
        ))}
      </View>
    </View>
  );
}
