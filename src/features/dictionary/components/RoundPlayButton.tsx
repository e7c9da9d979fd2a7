import { Pressable } from 'react-native';

import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { SolidPlayIcon } from '@/ui/numbers/SolidPlayIcon';
import { useHoverLayer } from '@/ui/surfaces/useHoverLayer';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface RoundPlayButtonProps {
  isPlaying: boolean;
  accessibilityLabel: string;
  onPress: () => void;
  pauseIconSize?: number;
  testID?: string;
}

/** The big button that speaks a word. While it speaks, another press starts it again. */
export function RoundPlayButton({
  isPlaying,
  accessibilityLabel,
  onPress,
  pauseIconSize = 20,
  testID,
}: RoundPlayButtonProps) {
  const { surface } = useAppTheme();
  const hover = useHoverLayer();
  return (
    <Pressable
      {...hover.props}
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={({ pressed }) => [
        {
          width: 52,
          height: 52,
          borderRadius: 26,
          flexShrink: 0,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: surface.text,
          opacity: pressed ? 0.85 : 1,
        },
        hover.style,
      ]}
    >
      {isPlaying ? (
        <VelmarionIcon name="pause" size={pauseIconSize} solid color={surface.appBackground} />
      ) : (
        <SolidPlayIcon color={surface.appBackground} size={22} />
      )}
    </Pressable>
  );
}
