import { type ComponentProps, type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { Animated, Pressable, TextInput, useWindowDimensions, View, type ViewStyle } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { useWebThaiPhysicalKeys } from '@/features/lessonKit/questionKit/webKeys';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { type TypingContext, useUiStore } from '@/stores/uiStore';
import { LOWEST_UPRIGHT_WINDOW } from '@/ui/layout/layoutConstants';
import { partTestID } from '@/ui/layout/testIds';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { nextKeyHint, spaceAction } from '../keyboard/keyboardModel';
import { useThaiKeyboardDock } from './ThaiKeyboardDock';
import { TypedThai } from './TypedThai';
import { TypingTools } from './TypingTools';

const FIRST_FOCUS_DELAY_MS = 200;
/** Between losing and getting the focus, so that a dismissed system keyboard comes back. */
const REFOCUS_DELAY_MS = 100;

/** On a phone lying on its side the app's keyboard would cover the question. */
export const useFitsKeyboard = () => useWindowDimensions().height >= LOWEST_UPRIGHT_WINDOW;

export interface ThaiTypingInputProps {
  /** Whose typing hints apply. */
  context: TypingContext;
  locale: LocaleV3;
  /** The Thai to type. */
  target: string;
  value: string;
  onChange: (text: string) => void;
  onSubmit: () => void;
  /** Answered: only to be read. */
  disabled?: boolean;
  /** The last answer was wrong. */
  invalid?: boolean;
  shakeStyle?: ComponentProps<typeof Animated.View>['style'];
  placeholder?: string;
  /** Before the tools. */
  label?: ReactNode;
  /** Below the typed text. */
  feedback?: ReactNode;
  /** Another one is another question. */
  questionKey?: unknown;
  compactKeyboard?: boolean;
  testID?: string;
}

/** Where a learner types Thai: on the app's own keyboard, or on the phone's. */
export function ThaiTypingInput({
  context,
  locale,
  target,
  value,
  onChange,
  onSubmit,
  disabled = false,
  invalid = false,
  shakeStyle,
  placeholder,
  label,
  feedback,
  questionKey,
  compactKeyboard = false,
  testID = 'thai-typing-input',
}: ThaiTypingInputProps) {
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  const chosenMode = useTypingMode();
  const fitsKeyboard = useFitsKeyboard();
  const mode = fitsKeyboard ? chosenMode : 'system';
  const { ghost, keyHint } = useUiStore((state) => state.typingHints[context]);
  const isOnScreen = mode === 'screen' && !disabled;
  const isOnSystem = mode === 'system' && !disabled;
  const nextKey = isOnScreen ? nextKeyHint(target, value) : null;

  const pressSpace = () => {
    const action = spaceAction(target, value);
    if (action === 'type') onChange(`${value} `);
    else if (action === 'submit') onSubmit();
  };
  const pressKey = (char: string) => (char === ' ' ? pressSpace() : onChange(value + char));
  const pressBackspace = () => onChange(Array.from(value).slice(0, -1).join(''));

  const dock = useThaiKeyboardDock();
  const keyboard = isOnScreen
    ? {
        onKey: pressKey,
        onBackspace: pressBackspace,
        hint: keyHint ? nextKey : null,
        compact: compactKeyboard,
        labels: {
          keyboard: texts.thaiKeyboard,
          shift: texts.thaiKeyboardShift,
          backspace: texts.thaiKeyboardBackspace,
          space: texts.thaiKeyboardSpace,
        },
      }
    : null;
  // Before the next key can be pressed, so that it adds to what is typed by now.
  useLayoutEffect(() => {
    dock(keyboard);
    return () => dock(null);
  }, [dock, keyboard]);
  useWebThaiPhysicalKeys(isOnScreen, { onChar: pressKey, onBackspace: pressBackspace });

  const { field, refocus } = useSystemField(isOnSystem, questionKey);
  const boxStyle: ViewStyle = {
    minHeight: 72,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: invalid ? surface.destructive : surface.border,
    backgroundColor: invalid ? surface.dangerBackground : surface.appBackground,
    opacity: disabled ? 0.7 : 1,
  };

  return (
    <View testID={testID} style={{ gap: 8 }}>
      <TypingTools
        context={context}
        mode={mode}
        canSwitchMode={fitsKeyboard}
        texts={texts}
        label={label}
        disabled={disabled}
      />
      <Animated.View style={shakeStyle}>
        <Pressable
          testID={partTestID(testID, '-box')}
          accessible={false}
          focusable={false}
          tabIndex={-1}
          disabled={!isOnSystem}
          onPress={refocus}
          style={boxStyle}
        >
          <TypedThai target={target} value={value} showsTarget={ghost} placeholder={placeholder} />
        </Pressable>
      </Animated.View>
      {feedback}
      {nextKey?.type === 'unavailable' && (
        <Text style={{ fontSize: 14, textAlign: 'center', color: surface.text }}>
          {texts.thaiKeyboardUnavailable(nextKey.char)}
        </Text>
      )}
      {!disabled && (ghost || (isOnScreen && keyHint)) && (
        <Text style={{ fontSize: 12, textAlign: 'center', color: surface.mutedText }}>
          {texts.thaiTypingHintsOnNote}
        </Text>
      )}
      {isOnSystem && (
        <TextInput
          ref={field}
          testID={partTestID(testID, '-system')}
          accessibilityLabel={placeholder ?? texts.thaiKeyboard}
          value={value}
          onChangeText={(text) => (text === `${value} ` ? pressSpace() : onChange(text))}
          onSubmitEditing={onSubmit}
          submitBehavior="submit"
          returnKeyType="done"
          autoCorrect={false}
          autoCapitalize="none"
          spellCheck={false}
          caretHidden
          style={{ height: 1, padding: 0, opacity: 0 }}
        />
      )}
    </View>
  );
}

/** The app's own keyboard, until the learner has chosen. */
function useTypingMode() {
  return useUiStore((state) => (state.thaiInputModeChosen ? state.thaiInputMode : 'screen'));
}

/** The unseen field behind the system's keyboard. */
function useSystemField(isUsed: boolean, questionKey: unknown) {
  const field = useRef<TextInput>(null);
  const refocusing = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    if (!isUsed) return;
    const timer = setTimeout(() => field.current?.focus(), FIRST_FOCUS_DELAY_MS);
    return () => {
      clearTimeout(timer);
      clearTimeout(refocusing.current);
    };
  }, [isUsed, questionKey]);

  const refocus = () => {
    dismissKeyboard();
    clearTimeout(refocusing.current);
    refocusing.current = setTimeout(() => field.current?.focus(), REFOCUS_DELAY_MS);
  };
  return { field, refocus };
}
