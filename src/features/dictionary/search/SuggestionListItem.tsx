import { View } from 'react-native';

import { BareButton } from '@/ui/buttons/BareButton';
import { FOCUS_RING_INSIDE } from '@/ui/rows/rowStyles';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface SuggestionListItemProps {
  thai: string;
  ipa?: string | null;
  translation?: string | null;
  showDivider?: boolean;
  onSelect: () => void;
}

export function SuggestionListItem({
  thai,
  ipa,
  translation,
  showDivider = true,
  onSelect,
}: SuggestionListItemProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      accessibilityLabel={[thai, ipa, translation].filter(Boolean).join(', ')}
      android_ripple={{ color: surface.pressedBackground }}
      onPress={onSelect}
      style={{
        ...FOCUS_RING_INSIDE,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        minHeight: 52,
        paddingHorizontal: 12,
        paddingVertical: 8,
      }}
    >
      <ThaiRNText style={{ flexShrink: 0, fontSize: 18, color: surface.text }}>{thai}</ThaiRNText>
      <IpaText fontSize={12} color={surface.mutedText} numberOfLines={1} style={{ flexShrink: 1 }}>
        {ipa}
      </IpaText>
      {!!translation && (
        <Text
          numberOfLines={1}
          style={{ marginLeft: 'auto', maxWidth: 128, fontSize: 14, color: surface.mutedText }}
        >
          {translation}
        </Text>
      )}
      {showDivider && (
        <View
          testID="suggestion-row-divider"
          style={{
            position: 'absolute',
            left: 12,
            right: 12,
            bottom: 0,
            height: 1,
            backgroundColor: surface.border,
            pointerEvents: 'none',
          }}
        />
      )}
    </BareButton>
  );
}
