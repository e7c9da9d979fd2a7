import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';

import { TikoDot } from '../mascot/TikoDot';
import { useAppTheme } from '../theme/useAppTheme';
import { CHAT_BUBBLE_PADDING, chatBubbleColors } from './chatBubble';

/** Stands where a reply will begin. */
export function TypingIndicator() {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  const { background, border } = chatBubbleColors(surface).assistant;
  return (
    <View
      testID="conversation-typing-indicator"
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('loading')}
      style={[
        CHAT_BUBBLE_PADDING,
        { alignSelf: 'flex-start', borderColor: border, backgroundColor: background },
      ]}
    >
      <TikoDot state="thinking" color="brand" size={32} />
    </View>
  );
}
