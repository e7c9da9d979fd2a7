import { Pressable, StyleSheet } from 'react-native';

import { useAudio } from '@/services/audio/useAudio';

import { VelmarionIcon } from '../icons/VelmarionIcon';
import { useAppTheme } from '../theme/useAppTheme';

type AudioPlayButtonSize = 'xs' | 'sm' | 'md' | 'lg';

/** The button's diameter. */
export const AUDIO_PLAY_BUTTON_SIZE: Record<AudioPlayButtonSize, number> = { xs: 48, sm: 56, md: 80, lg: 96 };
const ICON_SIZE: Record<AudioPlayButtonSize, number> = { xs: 22, sm: 28, md: 36, lg: 44 };

interface AudioPlayButtonProps {
  text: string;
  speed?: number;
  size?: AudioPlayButtonSize;
  /** Background; the theme's brand colour when absent. */
  accentHex?: string;
  /** Draws the icon filled even while nothing plays. */
  iconFill?: boolean;
  /** Text colour for a background, whatever `accentHex` says. */
  ink?: boolean;
  onPressOverride?: () => void;
  isPlayingOverride?: boolean;
  disabledOverride?: boolean;
  /** The text itself when absent. */
  accessibilityLabel?: string;
  testID?: string;
}

export function AudioPlayButton({
  text,
  speed,
  size = 'md',
  accentHex,
  iconFill = false,
  ink = false,
  onPressOverride,
  isPlayingOverride,
  disabledOverride,
  accessibilityLabel = text,
  testID,
}: AudioPlayButtonProps) {
  const { surface, brandPrimary } = useAppTheme();
  const audio = useAudio();
  const isPlaying = isPlayingOverride ?? (audio.isPlaying && audio.playingText === text);
  const disabled = disabledOverride ?? (audio.isPlaying && audio.playingText !== text);
  const diameter = AUDIO_PLAY_BUTTON_SIZE[size];

  function playOrStop() {
    // A stop that the player doesn't answer is logged there; the button already shows silence.
    (isPlaying ? audio.stop() : audio.play(text, speed)).catch(() => {});
  }

  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      onPress={onPressOverride ?? playOrStop}
      style={({ pressed }) => [
        styles.button,
        {
          width: diameter,
          height: diameter,
          borderRadius: diameter / 2,
          backgroundColor: ink ? surface.text : (accentHex ?? brandPrimary),
        },
        pressed && styles.pressed,
      ]}
    >
      <VelmarionIcon
        name={isPlaying ? 'stop' : 'volume_up'}
        size={ICON_SIZE[size]}
        color={ink ? surface.appBackground : surface.primaryForeground}
        fill={iconFill || isPlaying}
        accessibilityLabel=""
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  pressed: { transform: [{ scale: 0.95 }] },
});
