import { useState, type ReactNode, type Ref } from 'react';
import { Pressable, TextInput, View, type TextInputProps } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { SYSTEM_FONT } from '@/platform/fonts/systemFont';

import { VelmarionIcon } from '../icons/VelmarionIcon';
import { partTestID } from '../layout/testIds';
import { useAppTheme } from '../theme/useAppTheme';

interface CardSearchBarProps extends Pick<
  TextInputProps,
  'onChangeText' | 'placeholder' | 'onSubmitEditing' | 'maxLength' | 'editable'
> {
  value: string;
  /** Takes the clear button's place. */
  rightAccessory?: ReactNode;
  clearable?: boolean;
  /** "muted" for bars that stand on a card. */
  surface?: 'card' | 'muted';
  inputRef?: Ref<TextInput>;
  testID?: string;
}

/** The search field above a list. */
export function CardSearchBar({
  value,
  onChangeText,
  placeholder,
  testID,
  onSubmitEditing,
  rightAccessory,
  clearable = true,
  maxLength,
  surface: fill = 'card',
  inputRef,
  editable,
}: CardSearchBarProps) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  const [focused, setFocused] = useState(false);
  return (
    <View
      testID={partTestID(testID, '-container')}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        height: 48,
        paddingHorizontal: 14,
        borderRadius: 999,
        borderWidth: 2,
        borderColor: focused ? surface.primary : 'transparent',
        backgroundColor: fill === 'muted' ? surface.muted : surface.cardBackground,
      }}
    >
      <View aria-hidden>
        <VelmarionIcon name="search" size={20} color={surface.mutedText} accessibilityLabel="" />
      </View>
      <TextInput
        ref={inputRef}
        testID={testID}
        className="flex-1 ml-2 text-sm"
        value={value}
        onChangeText={onChangeText}
        placeholder={placeholder}
        placeholderTextColor={surface.mutedText}
        onSubmitEditing={onSubmitEditing}
        maxLength={maxLength}
        editable={editable}
        // Browsers would stop there all the same.
        tabIndex={editable === false ? -1 : undefined}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        // The bar's own border shows the focus.
        style={{
          minWidth: 0,
          paddingVertical: 0,
          includeFontPadding: false,
          fontFamily: SYSTEM_FONT,
          color: surface.text,
          // Browsers ignore the width of their own outline style.
          outlineStyle: 'solid',
          outlineWidth: 0,
        }}
      />
      {rightAccessory}
      {!rightAccessory && clearable && value !== '' && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('close')}
          hitSlop={8}
          onPress={() => onChangeText?.('')}
          // Browsers know no touch margin.
          style={{ padding: 6, margin: -6, borderRadius: 999 }}
        >
          <VelmarionIcon name="close" size={20} color={surface.mutedText} accessibilityLabel="" />
        </Pressable>
      )}
    </View>
  );
}
