import { ActivityIndicator, Pressable } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useHoverLayer } from '@/ui/surfaces/useHoverLayer';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

export interface SaveControl {
  isSaved: boolean;
  isSaving: boolean;
  onToggle: () => void;
}

/** Puts the word into the word book, or shows that it is there. */
export function SaveChip({ isSaved, isSaving, onToggle }: SaveControl) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const hover = useHoverLayer({ disabled: isSaving });
  const label = isSaved ? t('save.chipAdded') : t('save.chipAdd');
  return (
    <Pressable
      {...hover.props}
      testID="dictionary-action-save-button"
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-selected={isSaved}
      aria-busy={isSaving}
      aria-disabled={isSaving}
      disabled={isSaving}
      hitSlop={5}
      onPress={onToggle}
      style={({ pressed }) => [
        {
          flexDirection: 'row',
          alignItems: 'center',
          gap: 6,
          height: 34,
          flexShrink: 0,
          paddingLeft: 10,
          paddingRight: 14,
          borderRadius: 999,
          backgroundColor: pressed ? surface.pressedBackground : surface.muted,
        },
        hover.style,
      ]}
    >
      {isSaving ? (
        <ActivityIndicator size={18} color={surface.text} />
      ) : (
        <VelmarionIcon name={isSaved ? 'check' : 'add_circle'} size={18} color={surface.text} />
      )}
      <Text numberOfLines={1} style={{ fontSize: 13, fontWeight: '600', color: surface.text }}>
        {label}
      </Text>
    </Pressable>
  );
}
