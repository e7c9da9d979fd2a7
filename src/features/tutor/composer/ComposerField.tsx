import { type Ref, useState } from 'react';
import { StyleSheet, TextInput, type TextStyle, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { SYSTEM_FONT } from '@/platform/fonts/systemFont';
import { useUnavailable } from '@/platform/unavailable/useUnavailable';
import { BareButton } from '@/ui/buttons/BareButton';
import { GlassSurface } from '@/ui/header/GlassSurface';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { FOCUS_RING_INSIDE } from '@/ui/rows/rowStyles';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const MAX_LENGTH = 1000;
const MIN_HEIGHT = 48;
const MAX_HEIGHT = 120;
const SEND_SIZE = 36;
const SEND_MARGIN = 6;
/** Written after the text, or a last empty line would have no height. */
const ZERO_WIDTH_SPACE = '\u200B';

/** Safari zooms into fields with smaller text. */
const TEXT: TextStyle = {
  fontFamily: SYSTEM_FONT,
  fontSize: 16,
  lineHeight: 22,
  paddingLeft: 14,
  paddingRight: 46,
  paddingVertical: (MIN_HEIGHT - 22) / 2,
};

interface ComposerFieldProps {
  ref: Ref<TextInput>;
  text: string;
  onChangeText: (text: string) => void;
  label: string;
  editable: boolean;
  /** Absent as long as there is nothing to send, or it can't go out. */
  onSend?: () => void;
}

/** A text field as high as its text, up to a limit, with the send button in its corner. */
export function ComposerField({ ref, text, onChangeText, label, editable, onSend }: ComposerFieldProps) {
  const { surface } = useAppTheme();
  // Browsers begin before a text that was put in. Once the cursor moves, it is the learner's.
  const [cursor, setCursor] = useState<{ start: number; end: number } | undefined>({
    start: text.length,
    end: text.length,
  });
  return (
    <GlassSurface rounded={MIN_HEIGHT / 2} style={{ flex: 1 }}>
      <View style={{ minHeight: MIN_HEIGHT, maxHeight: MAX_HEIGHT, overflow: 'hidden' }}>
        {text === '' ? (
          // A placeholder of the field's own would wrap.
          <Text aria-hidden numberOfLines={1} style={[TEXT, { color: surface.mutedForeground }]}>
            {label}
          </Text>
        ) : (
          // Gives the field its height: browsers tell how high a text is only as long as it grows.
          <Text aria-hidden style={[TEXT, { opacity: 0 }]}>
            {text.trim() && text + ZERO_WIDTH_SPACE}
          </Text>
        )}
        <TextInput
          ref={ref}
          testID="conversation-text-input"
          accessibilityLabel={label}
          multiline
          maxLength={MAX_LENGTH}
          editable={editable}
          value={text}
          onChangeText={onChangeText}
          selection={cursor}
          onSelectionChange={() => setCursor(undefined)}
          textAlignVertical="top"
          style={[
            StyleSheet.absoluteFill,
            TEXT,
            FOCUS_RING_INSIDE,
            { color: surface.text, borderRadius: MIN_HEIGHT / 2 },
          ]}
        />
        <SendButton onPress={onSend} />
      </View>
    </GlassSurface>
  );
}

function SendButton({ onPress }: { onPress?: () => void }) {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  // It has the focus when the text goes out.
  const unavailable = useUnavailable(!onPress);
  return (
    <BareButton
      {...unavailable}
      testID="conversation-send-button"
      accessibilityLabel={t('chat.send')}
      hitSlop={SEND_MARGIN}
      onPress={onPress}
      style={{
        position: 'absolute',
        right: SEND_MARGIN,
        bottom: SEND_MARGIN,
        width: SEND_SIZE,
        height: SEND_SIZE,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: SEND_SIZE / 2,
        backgroundColor: onPress ? surface.primary : hexToRgba(surface.mutedForeground, 0.2),
      }}
    >
      <VelmarionIcon
        name="arrow_upward"
        size={20}
        color={onPress ? surface.primaryForeground : surface.mutedForeground}
        accessibilityLabel=""
      />
    </BareButton>
  );
}
