import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { TextInput, type TextInputProps, View } from 'react-native';

import { SYSTEM_FONT } from '@/platform/fonts/systemFont';

import { FOCUS_RING_INSIDE } from '../rows/rowStyles';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';

interface TextFieldProps extends Omit<TextInputProps, 'style'> {
  label: string;
  /** The surroundings show the label already; it is only read out. */
  hidesLabel?: boolean;
  required?: boolean;
  /** What stands in it can't be taken; a text beside the field says why. */
  invalid?: boolean;
  /** Of the empty field. */
  minHeight?: number;
  /** From there on a long text scrolls. */
  maxHeight?: number;
  fontFamily?: string;
  ref?: Ref<TextInput>;
}

/** A text field of a form, with its label above. */
export function TextField({
  label,
  hidesLabel = false,
  required = false,
  invalid = false,
  multiline,
  minHeight = multiline ? 88 : 48,
  maxHeight,
  fontFamily = SYSTEM_FONT,
  editable = true,
  autoFocus = false,
  ref,
  ...input
}: TextFieldProps) {
  const { surface } = useAppTheme();
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => field.current!);
  useEffect(() => {
    if (!autoFocus) return;
    // A dialog over a sheet gets the keyboard a moment after it has opened; until then the sheet takes it back.
    const timer = setTimeout(() => field.current?.focus());
    return () => clearTimeout(timer);
    // For the opening alone.
  }, []);
  return (
    <View style={{ gap: 8 }}>
      {!hidesLabel && <FieldLabel>{required ? `${label} *` : label}</FieldLabel>}
      <TextInput
        ref={field}
        accessibilityLabel={label}
        aria-invalid={invalid || undefined}
        placeholderTextColor={surface.mutedForeground}
        {...input}
        multiline={multiline}
        editable={editable}
        textAlignVertical={multiline ? 'top' : 'center'}
        style={[
          {
            minHeight,
            maxHeight,
            paddingHorizontal: 12,
            paddingVertical: 12,
            borderRadius: 12,
            borderWidth: 1,
            borderColor: invalid ? surface.destructive : surface.border,
            backgroundColor: surface.secondary,
            fontFamily,
            fontSize: 16,
            lineHeight: 22,
            color: surface.text,
            opacity: editable ? 1 : 0.6,
          },
          // Forms scroll, and a scroll view cuts what stands out of its sides.
          FOCUS_RING_INSIDE,
          // The ring covers the border.
          invalid && { outlineColor: surface.destructive },
        ]}
      />
    </View>
  );
}

/** Above a control that has no label of its own. */
export function FieldLabel({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>{children}</Text>;
}
