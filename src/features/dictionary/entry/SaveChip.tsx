import { ActivityIndicator } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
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
  const label = isSaved ? t('save.chipAdded') : t('save.chipAdd');
  return (
    <BareButton
      testID="dictionary-action-save-button"
      accessibilityLabel={label}
      {...chosenProps(isSaved)}
      aria-busy={isSaving}
      // Not `disabled`, which would cost it the keyboard's focus, to which closing the list of lists returns.
      hitSlop={5}
      onPress={isSaving ? undefined : onToggle}
      style={({ pressed }) => ({
        flexDirection: 'row',
        alignItems: 'center',
        gap: 6,
        height: 34,
        flexShrink: 0,
        paddingLeft: 10,
        paddingRight: 14,
        borderRadius: 999,
        backgroundColor: pressed ? surface.pressedBackground : surface.muted,
      })}
    >
      {isSaving ? (
        <ActivityIndicator aria-hidden size={18} color={surface.text} />
      ) : (
        <VelmarionIcon
          name={isSaved ? 'check' : 'add_circle'}
          size={18}
          color={surface.text}
          accessibilityLabel=""
        />
      )}
      <Text numberOfLines={1} style={{ fontSize: 13, fontWeight: '600', color: surface.text }}>
        {label}
      </Text>
    </BareButton>
  );
}
