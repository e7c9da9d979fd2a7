import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  StyleSheet,
  TextInput,
  View,
  type NativeSyntheticEvent,
  type TextInputKeyPressEventData,
} from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { cellMetrics, enterText, eraseDigit, type CodeChange } from './otpDigits';

const AUTO_FOCUS_DELAY_MS = 50;

interface OtpInputProps {
  value: string;
  onChange: (code: string) => void;
  /** Called as soon as a change leaves all digits in place. */
  onComplete?: (code: string) => void;
  length?: number;
  disabled?: boolean;
  idPrefix?: string;
  autoFocus?: boolean;
}

/** A code, one cell a digit. A pasted or filled-in code spreads over the cells. */
export function OtpInput({
  value,
  onChange,
  onComplete,
  length = 6,
  disabled = false,
  idPrefix = 'otp',
  autoFocus = true,
}: OtpInputProps) {
  const { t } = useTranslation('auth');
  const { surface } = useAppTheme();
  const [rowWidth, setRowWidth] = useState<number | null>(null);
  const fields = useRef<(TextInput | null)[]>([]);
  /** Platforms tell of a deleted digit twice: as a key, then as a new text. By then another digit may have moved up. */
  const deletedByKey = useRef(false);
  const { width, gap } = cellMetrics(rowWidth, length);
  const code = value.slice(0, length);

  // Digits may have come in since it appeared.
  const focusFirstEmpty = useEffectEvent(() => fields.current[Math.min(code.length, length - 1)]?.focus());
  useEffect(() => {
    if (!autoFocus) return;
    const timer = setTimeout(() => focusFirstEmpty(), AUTO_FOCUS_DELAY_MS);
    return () => clearTimeout(timer);
    // Only when it appears.
  }, []);

  const isRefused = Boolean(onComplete) && !disabled && code.length === length;
  useEffect(() => {
    if (isRefused) fields.current[0]?.focus();
    // Once the answer is there, not when the last digit comes in.
  }, [disabled]);

  const apply = (change: CodeChange) => {
    onChange(change.code);
    fields.current[change.focus]?.focus();
  };

  const changeText = (cell: number, text: string) => {
    const alreadyDeleted = deletedByKey.current && text === '';
    deletedByKey.current = false;
    if (alreadyDeleted) return;
    const change = enterText(code, length, cell, text);
    apply(change);
    if (change.code.length === length) onComplete?.(change.code);
  };

  const pressKey = (cell: number, event: NativeSyntheticEvent<TextInputKeyPressEventData>) => {
    const { key } = event.nativeEvent;
    deletedByKey.current = false;
    // The same digit over itself is no new text. It still begins the code anew, once the key has done its part.
    if (cell === 0 && code.length === length && key === code[0]) setTimeout(() => changeText(0, key));
    if (key !== 'Backspace') return;
    const change = eraseDigit(code, length, cell);
    if (!change) return;
    deletedByKey.current = true;
    apply(change);
  };

  return (
    <View
      testID={`${idPrefix}-row`}
      onLayout={(event) => setRowWidth(event.nativeEvent.layout.width)}
      style={{ flexDirection: 'row', justifyContent: 'center', gap }}
    >
      {Array.from({ length }, (_, cell) => (
        <TextInput
          key={cell}
          ref={(field) => void (fields.current[cell] = field)}
          testID={`${idPrefix}-${cell}`}
          accessibilityLabel={t('otpInput.digitA11yLabel', { index: cell + 1, total: length })}
          value={code[cell] ?? ''}
          onChangeText={(text) => changeText(cell, text)}
          onKeyPress={(event) => pressKey(cell, event)}
          editable={!disabled}
          keyboardType="number-pad"
          selectTextOnFocus
          textContentType={cell === 0 ? 'oneTimeCode' : 'none'}
          autoComplete={cell === 0 ? 'one-time-code' : 'off'}
          style={[
            styles.cell,
            {
              width,
              borderColor: surface.border,
              backgroundColor: surface.secondary,
              color: surface.text,
              opacity: disabled ? 0.6 : 1,
            },
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: {
    height: 56,
    padding: 0,
    borderRadius: 12,
    borderWidth: 1,
    fontSize: 24,
    fontWeight: '700',
    textAlign: 'center',
  },
});
