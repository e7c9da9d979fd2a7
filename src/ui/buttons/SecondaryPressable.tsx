import type { ReactNode } from 'react';
import type { GestureResponderEvent } from 'react-native';

import { borderRadius } from '../surfaces/appCardStyle';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';
import { BareButton } from './BareButton';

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
  return (
    <BareButton
      testID={testID}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => ({
        // In a row of buttons a long label wraps before the button leaves its page.
        maxWidth: '100%',
        minHeight: size === 'lg' ? 52 : 44,
        borderRadius: borderRadius.button,
        paddingHorizontal: 16,
        paddingVertical: 8,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: pressed ? surface.pressedBackground : surface.muted,
        opacity: disabled ? 0.4 : 1,
      })}
    >
      <Text
        style={{ fontSize: 16, fontWeight: '600', textAlign: 'center', color: surface.secondaryForeground }}
      >
        {children}
      </Text>
    </BareButton>
  );
}
