import { Pressable } from 'react-native';

import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useHoverLayer } from '@/ui/surfaces/useHoverLayer';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface CloseButtonProps {
  accessibilityLabel: string;
  onPress: () => void;
  testID?: string;
}

/** The cross at the end of a notice. */
export function CloseButton({ accessibilityLabel, onPress, testID }: CloseButtonProps) {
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
          width: 44,
          height: 44,
          borderRadius: 22,
          flexShrink: 0,
          alignItems: 'center',
          justifyContent: 'center',
          opacity: pressed ? 0.7 : 1,
        },
        hover.style,
      ]}
    >
      {hover.layer}
      <VelmarionIcon name="close" size={20} color={surface.mutedText} accessibilityLabel="" />
    </Pressable>
  );
}
