import { memo, type ReactNode, useState } from 'react';
import { Pressable, View, type ViewStyle } from 'react-native';

import { getConsonantAudioText } from '@/features/courseContent/assets/consonants';
import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { chosenProps, currentProps } from '@/platform/chosen/chosenProps';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useStableCallback } from '@/platform/useStableCallback';
import { useShortWindow } from '@/ui/layout/contentSize';
import { LOWEST_UPRIGHT_WINDOW } from '@/ui/layout/layoutConstants';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { FOCUS_RING_INSIDE } from '@/ui/rows/rowStyles';
import { Text } from '@/ui/text/Text';
import { needsThaiBaseGlyph } from '@/ui/thai/glyphRules';
import { CODE_TO_CHAR } from '@/ui/thai/kedmanee';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import {
  buildKeyboardModel,
  type KeyboardKey,
  type KeyHint,
  type KeyStates,
  type KeyVerdict,
} from './keyboardModel';
import { useGameColors } from './useGameColors';

const KEY_SIZES = {
  /** On a phone lying on its side. */
  low: { height: 36, font: 17, spaceFont: 13, enterFont: 14 },
  small: { height: 44, font: 18, spaceFont: 14, enterFont: 15 },
  large: { height: 56, font: 24, spaceFont: 18, enterFont: 20 },
};
type KeySize = (typeof KEY_SIZES)[keyof typeof KEY_SIZES];

const MAX_WIDTH = 768;
const SIDE_PADDING = 3;
const PADDING = 6;
const BUBBLE = { above: 2, taller: 8, wider: 8, fontScale: 1.6 };

export interface ThaiKeyboardLabels {
  /** Of the whole keyboard, for screen readers. */
  keyboard: string;
  shift: string;
  backspace: string;
  space: string;
  enter?: string;
  /** Said after a character that was judged. */
  verdicts?: Record<KeyVerdict, string>;
}

export interface ThaiKeyboardProps {
  onKey: (char: string) => void;
  onBackspace: () => void;
  labels: ThaiKeyboardLabels;
  /** Lights up what to press next. */
  hint?: KeyHint | null;
  /** Small keys on large windows too. */
  compact?: boolean;
  /** Colours characters as a game judged them. */
  keyStates?: KeyStates;
  hideSpace?: boolean;
  /** Stands inside a board instead of at the bottom of the screen. */
  inline?: boolean;
  /** Adds an enter key. */
  onEnter?: () => void;
  enterEnabled?: boolean;
  /** Lets a disabled enter key be pressed, for whoever explains then what is missing. */
  enterTappableWhenDisabled?: boolean;
}

/** Which key a hint lights up. A character on the other layer first lights the shift key. */
function hintedKeyId(hint: KeyHint | null | undefined, isShifted: boolean): string | undefined {
  if (hint?.type === 'backspace') return 'backspace';
  if (hint?.type !== 'key') return undefined;
  const isOnOtherLayer = hint.shift !== isShifted && CODE_TO_CHAR[hint.code]?.shift !== undefined;
  return isOnOtherLayer ? 'shift' : hint.code;
}

/** Types Thai, drawn by the app itself: learners need no Thai keyboard on their phone. */
export function ThaiKeyboard(props: ThaiKeyboardProps) {
  const { onKey, onBackspace, onEnter, labels, hint, compact = false, keyStates, hideSpace = false } = props;
  const { inline = false, enterEnabled = false, enterTappableWhenDisabled = false } = props;
  const { surface, isDark } = useAppTheme();
  const insets = useSafeAreaInsets();
  const isWide = useWideQuestion();
  const isShort = useShortWindow();
  const isLow = useWindowSize().height < LOWEST_UPRIGHT_WINDOW;
  const uprightSize = !compact && isWide && !isShort ? KEY_SIZES.large : KEY_SIZES.small;
  const size = isLow ? KEY_SIZES.low : uprightSize;
  const [isShifted, setShifted] = useState(false);
  const [heldKey, setHeldKey] = useState<string | null>(null);

  const model = buildKeyboardModel({
    layer: isShifted ? 'shift' : 'normal',
    keyStates,
    enter: onEnter && { enabled: enterEnabled },
    showSpace: !hideSpace,
  });
  const hinted = hintedKeyId(hint, isShifted);
  const type = useStableCallback((char: string) => {
    onKey(char);
    setShifted(false);
  });
  // The same for good: a keystroke draws the keys that it changes, not all of them.
  const [keyActions] = useState((): KeyActions => ({
    type,
    hold: setHeldKey,
    release: (id) => setHeldKey((held) => (held === id ? null : held)),
  }));

  return (
    <View
      testID="thai-keyboard"
      accessibilityLabel={labels.keyboard}
      role="group"
      style={{
        paddingHorizontal: SIDE_PADDING,
        paddingTop: PADDING,
        paddingBottom: inline ? PADDING : Math.max(insets.bottom, PADDING),
        borderRadius: inline ? 16 : 0,
        backgroundColor: isDark ? surface.cardBackground : surface.muted,
      }}
    >
      <View style={{ width: '100%', maxWidth: MAX_WIDTH, alignSelf: 'center', gap: 6 }}>
        {model.rows.map((row, rowIndex) => (
          <View key={rowIndex} style={[ROW, row.some(({ id }) => id === heldKey) && ON_TOP]}>
            {row.map((key, index) => {
              if (key.kind === 'char') {
                return (
                  <CharacterKey
                    key={key.id}
                    keyboardKey={key}
                    verdict={key.state && labels.verdicts?.[key.state]}
                    size={size}
                    isHinted={key.id === hinted}
                    isHeld={key.id === heldKey}
                    edge={index === 0 ? 'start' : index === row.length - 1 ? 'end' : null}
                    actions={keyActions}
                  />
                );
              }
              const isShift = key.kind === 'shift';
              return (
                <ToolKey
                  key={key.id}
                  id={key.id}
                  glyph={isShift ? '⇧' : '⌫'}
                  label={isShift ? labels.shift : labels.backspace}
                  size={size}
                  isHinted={key.id === hinted}
                  isOn={isShift && isShifted}
                  hasDot={isShift && model.otherLayerHasState}
                  onPress={isShift ? () => setShifted(!isShifted) : onBackspace}
                />
              );
            })}
          </View>
        ))}
        {(model.showSpace || model.enter) && (
          <View style={ROW}>
            {model.showSpace && (
              <CaptionKey
                id="space"
                caption={labels.space}
                fontSize={size.spaceFont}
                size={size}
                color={surface.mutedText}
                isHinted={hinted === 'Space'}
                share={model.enter ? 2 : 1}
                onPress={() => keyActions.type(' ')}
              />
            )}
            {model.enter && (
              <EnterKey
                caption={labels.enter ?? ''}
                size={size}
                isEnabled={model.enter.enabled}
                canBePressed={model.enter.enabled || enterTappableWhenDisabled}
                onPress={() => onEnter?.()}
              />
            )}
          </View>
        )}
      </View>
    </View>
  );
}

const ROW: ViewStyle = { flexDirection: 'row', gap: 4 };
/** The bubble over a held key covers the row above. */
const ON_TOP: ViewStyle = { zIndex: 1 };

interface KeyColors {
  background: string;
  border: string;
  foreground: string;
}

function useKeyColors(isHinted: boolean, verdict?: KeyVerdict): KeyColors {
  const { surface, isDark, brandPrimaryA10 } = useAppTheme();
  const { judge } = useGameColors();
  if (isHinted) {
    return { background: brandPrimaryA10, border: surface.primaryAccent, foreground: surface.text };
  }
  if (verdict) {
    const { background, foreground } = judge[verdict];
    return {
      background: verdict === 'absent' ? 'transparent' : background,
      border: 'transparent',
      foreground,
    };
  }
  return {
    background: isDark ? surface.elevatedBackground : surface.cardBackground,
    border: 'transparent',
    foreground: surface.text,
  };
}

function keyStyle({ background, border }: KeyColors, { height }: KeySize, share = 1): ViewStyle {
  return {
    flexGrow: share,
    flexShrink: 1,
    flexBasis: 0,
    minWidth: 0,
    height,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    borderWidth: 2,
    borderColor: border,
    backgroundColor: background,
    ...FOCUS_RING_INSIDE,
  };
}

const withPress = (style: ViewStyle) => (state: { pressed: boolean }) => [
  style,
  state.pressed && { opacity: 0.7 },
];

/** Signs that can't stand alone get an unseen base. */
function glyphOf(char: string): string {
  if (!needsThaiBaseGlyph(char)) return char;
  return (char === '\u0E33' ? '\u00A0' : '\u00A0\u00A0') + char;
}

interface KeyActions {
  type: (char: string) => void;
  hold: (id: string) => void;
  release: (id: string) => void;
}

interface CharacterKeyProps {
  keyboardKey: Extract<KeyboardKey, { kind: 'char' }>;
  /** In words. */
  verdict?: string;
  size: KeySize;
  isHinted: boolean;
  isHeld: boolean;
  /** Where it stands first or last in its row. */
  edge: 'start' | 'end' | null;
  actions: KeyActions;
}

const CharacterKey = memo(function CharacterKey({
  keyboardKey,
  verdict,
  size,
  isHinted,
  isHeld,
  edge,
  actions,
}: CharacterKeyProps) {
  const { id, char, state } = keyboardKey;
  const colors = useKeyColors(isHinted, state);
  const name = getConsonantAudioText(char) ?? char;
  const glyph = (fontSize: number) => (
    <ThaiRNText maxFontSizeMultiplier={1} style={{ fontSize, color: colors.foreground }}>
      {glyphOf(char)}
    </ThaiRNText>
  );
  return (
    <Pressable
      testID={`thai-key-${id}`}
      accessibilityRole="button"
      accessibilityLabel={verdict ? `${name}, ${verdict}` : name}
      {...currentProps(isHinted)}
      onPress={() => actions.type(char)}
      onPressIn={() => actions.hold(id)}
      onPressOut={() => actions.release(id)}
      style={[keyStyle(colors, size), isHeld && ON_TOP]}
    >
      {glyph(size.font)}
      {isHeld && (
        <KeyBubble size={size} edge={edge} glyph={glyph(Math.round(size.font * BUBBLE.fontScale))} />
      )}
    </Pressable>
  );
});

/** The key once more, above the finger that hides it. */
function KeyBubble({ size, edge, glyph }: Pick<CharacterKeyProps, 'size' | 'edge'> & { glyph: ReactNode }) {
  const { surface, isDark } = useAppTheme();
  return (
    <View
      aria-hidden
      style={{
        position: 'absolute',
        // Places count from inside the key's border.
        bottom: size.height - 2 + BUBBLE.above,
        left: edge === 'start' ? -2 : -2 - BUBBLE.wider,
        right: edge === 'end' ? -2 : -2 - BUBBLE.wider,
        height: size.height + BUBBLE.taller,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 10,
        backgroundColor: isDark ? surface.elevatedBackground : surface.cardBackground,
        boxShadow: '0 2px 6px rgba(0, 0, 0, 0.15)',
        pointerEvents: 'none',
      }}
    >
      {glyph}
    </View>
  );
}

interface ToolKeyProps {
  id: string;
  glyph: string;
  label: string;
  size: KeySize;
  isHinted: boolean;
  isOn: boolean;
  hasDot: boolean;
  onPress: () => void;
}

function ToolKey({ id, glyph, label, size, isHinted, isOn, hasDot, onPress }: ToolKeyProps) {
  const { surface } = useAppTheme();
  const plain = useKeyColors(isHinted);
  const isFilled = isOn && !isHinted;
  const colors = isFilled
    ? { background: surface.text, border: 'transparent', foreground: surface.appBackground }
    : plain;
  return (
    <Pressable
      testID={`thai-key-${id}`}
      accessibilityRole="button"
      accessibilityLabel={label}
      {...(id === 'shift' ? chosenProps(isOn) : currentProps(isHinted))}
      onPress={onPress}
      style={withPress(keyStyle(colors, size, 1.4))}
    >
      <Text maxFontSizeMultiplier={1} style={{ fontSize: size.font, color: colors.foreground }}>
        {glyph}
      </Text>
      {hasDot && (
        <View
          testID="thai-key-shift-dot"
          style={{
            position: 'absolute',
            top: 5,
            right: 6,
            width: 5,
            height: 5,
            borderRadius: 999,
            backgroundColor: isFilled ? surface.appBackground : surface.mutedText,
          }}
        />
      )}
    </Pressable>
  );
}

interface CaptionKeyProps {
  id: string;
  caption: string;
  fontSize: number;
  size: KeySize;
  color: string;
  isHinted: boolean;
  share: number;
  onPress: () => void;
}

function CaptionKey({ id, caption, fontSize, size, color, isHinted, share, onPress }: CaptionKeyProps) {
  const colors = useKeyColors(isHinted);
  return (
    <Pressable
      testID={`thai-key-${id}`}
      accessibilityRole="button"
      accessibilityLabel={caption}
      {...currentProps(isHinted)}
      onPress={onPress}
      style={withPress(keyStyle(colors, size, share))}
    >
      <Text maxFontSizeMultiplier={1} style={{ fontSize, color }}>
        {caption}
      </Text>
    </Pressable>
  );
}

interface EnterKeyProps {
  caption: string;
  size: KeySize;
  isEnabled: boolean;
  canBePressed: boolean;
  onPress: () => void;
}

function EnterKey({ caption, size, isEnabled, canBePressed, onPress }: EnterKeyProps) {
  const { surface, brandPrimary, brandPrimaryOnSurface } = useAppTheme();
  const plain = useKeyColors(false);
  const colors = isEnabled ? { ...plain, background: brandPrimary } : plain;
  return (
    <Pressable
      testID="thai-key-enter"
      accessibilityRole="button"
      accessibilityLabel={caption}
      aria-disabled={!isEnabled}
      disabled={!canBePressed}
      onPress={onPress}
      style={withPress(keyStyle(colors, size))}
    >
      <Text
        maxFontSizeMultiplier={1}
        style={{
          fontSize: size.enterFont,
          fontWeight: '600',
          color: isEnabled ? brandPrimaryOnSurface : surface.mutedForeground,
        }}
      >
        {caption}
      </Text>
    </Pressable>
  );
}
