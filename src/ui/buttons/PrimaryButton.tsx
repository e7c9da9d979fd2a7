import { createContext, use, useState, type ReactNode } from 'react';
import {
  ActivityIndicator,
  Animated,
  Pressable,
  StyleSheet,
  View,
  type GestureResponderEvent,
  type ViewStyle,
} from 'react-native';

import { VelmarionIcon, type VelmarionIconName } from '../icons/VelmarionIcon';
import { partTestID } from '../layout/testIds';
import { borderRadius } from '../surfaces/appCardStyle';
import { requireTonal, useOptionalTonal } from '../surfaces/TonalSurface';
import { useHoverLayer } from '../surfaces/useHoverLayer';
import { standardSpring } from '../text/springs';
import { Text } from '../text/Text';
import { useAppTheme, type SurfaceTokens } from '../theme/useAppTheme';
import { isSecondTap } from './doubleTap';

const SHAPES = {
  default: { minHeight: 52, radius: borderRadius.button, paddingVertical: 14, fontSize: 16, hitSlop: 0 },
  pill: { minHeight: 44, radius: 999, paddingVertical: 10, fontSize: 16, hitSlop: 0 },
  compact: { minHeight: 34, radius: 999, paddingVertical: 6, fontSize: 13, hitSlop: 5 },
};

export const PRIMARY_BUTTON_HEIGHT = SHAPES.default.minHeight;
const PRESSED_RADIUS = 12;

/** True makes every button inside as wide as its label. */
export const ButtonHugLabelContext = createContext(false);

type Tone = 'primary' | 'destructive';

interface LevelButtonTheme {
  primary: string;
  primaryForeground: string;
}

/** A filled button has to name its tone. */
type Look = { variant?: undefined; tone: Tone } | { variant: 'ghost' | 'tonal'; tone?: Tone };

type PrimaryButtonProps = Look & {
  shape?: keyof typeof SHAPES;
  /** Replaces the theme's colours for the tone "primary". */
  levelTheme?: LevelButtonTheme;
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  loading?: boolean;
  icon?: VelmarionIconName;
  trailingIcon?: VelmarionIconName;
  /** As wide as its label instead of the full width. */
  fit?: boolean;
  /** Only the look: no touches, nothing for screen readers. */
  decorative?: boolean;
  accessibilityLabel?: string;
  testID?: string;
  children?: ReactNode;
};

interface ButtonColors {
  background: string;
  label: string;
}

function filledColors(
  tone: Tone | undefined,
  surface: SurfaceTokens,
  level?: LevelButtonTheme,
): ButtonColors {
  if (tone === 'destructive') {
    return { background: surface.destructive, label: surface.destructiveForeground };
  }
  return {
    background: level?.primary ?? surface.primary,
    label: level?.primaryForeground ?? surface.primaryForeground,
  };
}

function useButtonColors({ variant, tone, levelTheme }: PrimaryButtonProps): ButtonColors {
  const { surface } = useAppTheme();
  const tonal = useOptionalTonal();
  if (variant === 'ghost') return { background: 'transparent', label: surface.mutedText };
  if (variant !== 'tonal') return filledColors(tone, surface, levelTheme);
  const { on, container } = requireTonal(tonal);
  return { background: on, label: container };
}

interface Drawn {
  colors: ButtonColors;
  metrics: (typeof SHAPES)[keyof typeof SHAPES];
  hugs: boolean;
}

function frameStyle({ colors, metrics, hugs }: Drawn): ViewStyle {
  return {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    width: hugs ? undefined : '100%',
    flexShrink: 1,
    minHeight: metrics.minHeight,
    paddingHorizontal: 16,
    paddingVertical: metrics.paddingVertical,
    borderRadius: metrics.radius,
    backgroundColor: colors.background,
  };
}

function ButtonContent({ icon, trailingIcon, children, colors, metrics }: PrimaryButtonProps & Drawn) {
  const { fontSize } = metrics;
  const label = {
    color: colors.label,
    fontSize,
    lineHeight: Math.round(fontSize * 1.5),
    fontWeight: '600',
  } as const;
  return (
    <>
      {icon && <VelmarionIcon name={icon} size={20} color={colors.label} accessibilityLabel="" />}
      <Text style={[label, { flexShrink: 1, textAlign: 'center' }]}>{children}</Text>
      {trailingIcon && (
        <VelmarionIcon name={trailingIcon} size={20} color={colors.label} accessibilityLabel="" />
      )}
    </>
  );
}

/** While loading, a hugging button keeps the width of its label, which stays laid out under the spinner. */
function LoadingContent(props: PrimaryButtonProps & Drawn) {
  const { hugs, colors, testID } = props;
  const spinner = <ActivityIndicator aria-hidden size="small" color={colors.label} />;
  if (!hugs) return spinner;
  return (
    <>
      <View
        testID={partTestID(testID, '-loading-placeholder')}
        aria-hidden
        style={{ flexDirection: 'row', alignItems: 'center', gap: 8, flexShrink: 1, opacity: 0 }}
      >
        <ButtonContent {...props} />
      </View>
      <View
        testID={partTestID(testID, '-loading-spinner')}
        style={[StyleSheet.absoluteFill, { alignItems: 'center', justifyContent: 'center' }]}
      >
        {spinner}
      </View>
    </>
  );
}

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

function buttonOpacity(disabled: boolean, pressed: boolean, morphs: boolean): number {
  if (disabled) return 0.4;
  return pressed && !morphs ? 0.88 : 1;
}

function ActiveButton(props: PrimaryButtonProps & Drawn & { morphs: boolean }) {
  const { morphs, metrics, disabled = false, loading = false, children, accessibilityLabel } = props;
  const [pressed, setPressed] = useState(false);
  const [radius] = useState(() => new Animated.Value(SHAPES.default.radius));
  const hover = useHoverLayer({ disabled: disabled || loading });

  const press = (down: boolean) => {
    setPressed(down);
    if (!morphs) return;
    const toValue = down ? PRESSED_RADIUS : SHAPES.default.radius;
    Animated.spring(radius, { ...standardSpring.fastEffects, toValue, useNativeDriver: false }).start();
  };

  return (
    <AnimatedPressable
      {...hover.props}
      testID={props.testID}
      accessibilityRole="button"
      // Said without the icons' own names.
      accessibilityLabel={accessibilityLabel ?? (typeof children === 'string' ? children : undefined)}
      aria-busy={loading}
      disabled={disabled || loading}
      hitSlop={{ top: metrics.hitSlop, bottom: metrics.hitSlop }}
      onPress={(event) => {
        if (!isSecondTap(event)) props.onPress?.(event);
      }}
      onPressIn={() => press(true)}
      onPressOut={() => press(false)}
      style={[
        frameStyle(props),
        morphs && { borderRadius: radius },
        { opacity: buttonOpacity(disabled, pressed, morphs) },
        hover.style,
      ]}
    >
      {hover.layer}
      {loading ? <LoadingContent {...props} /> : <ButtonContent {...props} />}
    </AnimatedPressable>
  );
}

function DecorativeButton(props: PrimaryButtonProps & Drawn) {
  return (
    <View
      testID={props.testID}
      aria-hidden
      style={[frameStyle(props), { opacity: props.disabled ? 0.4 : 1, pointerEvents: 'none' }]}
    >
      <ButtonContent {...props} />
    </View>
  );
}

export function PrimaryButton(props: PrimaryButtonProps) {
  const {
    variant,
    shape = variant === 'tonal' ? 'pill' : 'default',
    fit = false,
    decorative = false,
  } = props;
  const hugs = use(ButtonHugLabelContext) || fit;
  const drawn = { colors: useButtonColors(props), metrics: SHAPES[shape], hugs };
  const morphs = shape === 'default' && variant !== 'ghost';
  const button = decorative ? (
    <DecorativeButton {...props} {...drawn} />
  ) : (
    <ActiveButton {...props} {...drawn} morphs={morphs} />
  );
  // A row keeps the button from being stretched by a column around it.
  return fit ? <View style={{ flexDirection: 'row', maxWidth: '100%' }}>{button}</View> : button;
}
