import type { ReactNode } from 'react';
import { Pressable } from 'react-native';

import { useHoverLayer } from '../surfaces/useHoverLayer';

export interface RoundButtonProps {
  accessibilityLabel: string;
  onPress: () => void;
  size?: number;
  /** Transparent without it. */
  color?: string;
  hitSlop?: number;
  testID?: string;
  /** An icon. */
  children: ReactNode;
}

export function RoundButton({
  accessibilityLabel,
  onPress,
  size = 44,
  color,
  hitSlop,
  testID,
  children,
}: RoundButtonProps) {
  const hover = useHoverLayer();
  return (
    <Pressable
      {...hover.props}
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      hitSlop={hitSlop}
      onPress={onPress}
      style={({ pressed }) => [
        {
          width: size,
          height: size,
          borderRadius: size / 2,
          flexShrink: 0,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: color,
          opacity: pressed ? 0.7 : 1,
        },
        hover.style,
      ]}
    >
      {hover.layer}
      {children}
    </Pressable>
  );
}
