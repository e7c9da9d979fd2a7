import { type Ref, useState } from 'react';
import { TextInput, type TextInputProps, type TextStyle } from 'react-native';

import { SYSTEM_FONT } from '@/platform/fonts/systemFont';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface SettingsFieldProps extends Omit<TextInputProps, 'style' | 'onEndEditing'> {
  /** The field has been left. */
  onEndEditing?: () => void;
  minHeight?: number;
  ref?: Ref<TextInput>;
}

/** The border shows the focus. */
const NO_OUTLINE = { outlineStyle: 'none' } as unknown as TextStyle;

/** A text field whose label stands around it. */
export function SettingsField({
  minHeight = 48,
  editable = true,
  multiline,
  onEndEditing,
  onFocus,
  onBlur,
  ...input
}: SettingsFieldProps) {
  const { surface } = useAppTheme();
  const [focused, setFocused] = useState(false);
  return (
    <TextInput
      placeholderTextColor={surface.mutedText}
      {...input}
      multiline={multiline}
      editable={editable}
      onFocus={(event) => {
        setFocused(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setFocused(false);
        onBlur?.(event);
        // Browsers don't tell of the end of editing by themselves.
        onEndEditing?.();
      }}
      textAlignVertical={multiline ? 'top' : 'center'}
      style={[
        {
          minHeight,
          borderRadius: 12,
          borderWidth: 2,
          borderColor: focused ? surface.primary : 'transparent',
          paddingHorizontal: 12,
          paddingVertical: 10,
          backgroundColor: surface.muted,
          fontFamily: SYSTEM_FONT,
          fontSize: 14,
          lineHeight: 20,
          color: surface.text,
          opacity: editable ? 1 : 0.6,
        },
        NO_OUTLINE,
      ]}
    />
  );
}

/** For texts of several lines. */
export function SettingsTextArea({ minHeight = 96, ...field }: Omit<SettingsFieldProps, 'multiline'>) {
  return <SettingsField {...field} multiline minHeight={minHeight} />;
}
