import type { StyleProp, ViewStyle } from 'react-native';

import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { ON_ALPHA, type Tonal, useOptionalTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { type SurfaceTokens, useAppTheme } from '@/ui/theme/useAppTheme';

import type { LevelColors } from './levelColors';

export const AUDIO_BUTTON_SIZE = {
  sm: { box: 32, icon: 16 },
  md: { box: 48, icon: 24 },
  lg: { box: 64, icon: 28 },
} as const;

export type AudioButtonSize = keyof typeof AUDIO_BUTTON_SIZE;
export type AudioButtonState = 'idle' | 'playing' | 'error';

interface AudioButtonShellProps {
  size?: AudioButtonSize;
  /** A chip names its speed, and stands only on a tinted block. */
  variant?: 'solid' | 'chip';
  state?: AudioButtonState;
  slow?: boolean;
  icon?: VelmarionIconName;
  levelTheme?: LevelColors;
  disabled?: boolean;
  accessibilityLabel: string;
  onPress?: () => void;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  chipLabel?: string;
}

function stateIcon(state: AudioButtonState, slow: boolean): VelmarionIconName {
  if (state === 'error') return 'error_outline';
  if (state === 'playing') return 'stop';
  return slow ? 'slow_motion_video' : 'volume_up';
}

interface Face {
  background: string;
  foreground: string;
  border?: string;
}

function faceColors(
  { variant, state, levelTheme }: AudioButtonShellProps,
  tonal: Tonal | null,
  surface: SurfaceTokens,
): Face {
  if (variant === 'chip') {
    if (!tonal) {
      throw new Error('AudioButton variant="chip" 只能放在色块（TonalSurface / SessionHero）里');
    }
    return { background: hexToRgba(tonal.on, ON_ALPHA.chip), foreground: tonal.on };
  }
  if (tonal) return { background: tonal.on, foreground: tonal.container };
  if (state === 'error') {
    const { destructive } = surface;
    return {
      background: hexToRgba(destructive, 0.1),
      foreground: destructive,
      border: hexToRgba(destructive, 0.5),
    };
  }
  return {
    background: levelTheme?.primary ?? surface.primaryAccent,
    foreground: levelTheme?.primaryForeground ?? surface.primaryAccentForeground,
  };
}

function faceOpacity({ disabled, variant, slow, state }: AudioButtonShellProps, pressed: boolean): number {
  if (disabled) return 0.45;
  if (pressed) return 0.7;
  return slow && variant !== 'chip' && state === 'idle' ? 0.8 : 1;
}

/** The look of a play button; what it plays is up to the caller. */
export function AudioButtonShell(props: AudioButtonShellProps) {
  const { size = 'md', variant = 'solid', state = 'idle', slow = false, disabled = false } = props;
  const { surface } = useAppTheme();
  const colors = faceColors(props, useOptionalTonal(), surface);
  const isChip = variant === 'chip';
  const { box, icon } = AUDIO_BUTTON_SIZE[size];
  const shape: ViewStyle = isChip ? CHIP : { width: box, height: box };
  return (
    <BareButton
      testID={props.testID}
      accessibilityLabel={props.accessibilityLabel}
      aria-busy={state === 'playing'}
      disabled={disabled}
      hitSlop={isChip ? 8 : undefined}
      onPress={props.onPress}
      style={({ pressed }) => [
        ROUND,
        shape,
        { backgroundColor: colors.background, opacity: faceOpacity({ ...props, state }, pressed) },
        colors.border !== undefined && { borderWidth: 1, borderColor: colors.border },
        props.style,
      ]}
    >
      <VelmarionIcon
        name={props.icon ?? stateIcon(state, slow)}
        size={isChip ? 16 : icon}
        color={colors.foreground}
        accessibilityLabel=""
      />
      {isChip && (
        <Text style={{ fontSize: 13, fontWeight: '500', color: colors.foreground }}>{props.chipLabel}</Text>
      )}
    </BareButton>
  );
}

const ROUND: ViewStyle = { alignItems: 'center', justifyContent: 'center', borderRadius: 999 };
const CHIP: ViewStyle = { flexDirection: 'row', gap: 4, height: 28, paddingHorizontal: 12 };
