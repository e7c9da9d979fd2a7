import type { ReactNode } from 'react';
import { Pressable, type GestureResponderEvent } from 'react-native';

import { borderRadius } from '../surfaces/appCardStyle';
import { useHoverLayer } from '../surfaces/useHoverLayer';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';

interface SecondaryPressableProps {
  onPress?: (event: GestureResponderEvent) => void;
  children: ReactNode;
  disabled?: boolean;
  testID?: string;
  size?: 'md' | 'lg';
}

export function SecondaryPressable({
  onPress,
  children,
  disabled = false,
  testID,
  size = 'md',
}: SecondaryPressableProps) {
  const { surface } = useAppTheme();
  const hover = useHoverLayer({ disabled });
  return (
    <Pressable
      {...hover.props}
      testID={testID}
      accessibilityRole="button"
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        {
          minHeight: size === 'lg' ? 52 : 44,
          borderRadius: borderRadius.button,
          paddingHorizontal: 16,
          paddingVertical: 8,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: pressed ? surface.pressedBackground : surface.muted,
          opacity: disabled ? 0.4 : 1,
        },
        hover.style,
      ]}
    >
      {hover.layer}
      <Text style={{ fontSize: 16, fontWeight: '600', color: surface.secondaryForeground }}>{children}</Text>
    </Pressable>
  );
}
