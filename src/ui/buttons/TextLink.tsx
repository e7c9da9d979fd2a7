import { useState, type ReactNode } from 'react';
import { Pressable, type GestureResponderEvent } from 'react-native';

import { useFocusRing } from '../surfaces/useFocusRing';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';

interface TextLinkProps {
  children: ReactNode;
  onPress?: (event: GestureResponderEvent) => void;
  size?: 'sm' | 'xs';
  disabled?: boolean;
  testID?: string;
  /** "link" for one that leads to a page. */
  accessibilityRole?: 'button' | 'link';
  accessibilityLabel?: string;
}

function linkOpacity(disabled: boolean, pressed: boolean): number {
  if (disabled) return 0.4;
  return pressed ? 0.6 : 1;
}

export function TextLink({
  children,
  onPress,
  size = 'sm',
  disabled = false,
  testID,
  accessibilityRole = 'button',
  accessibilityLabel,
}: TextLinkProps) {
  const { surface } = useAppTheme();
  const { focusProps, ringStyle } = useFocusRing();
  const [hovered, setHovered] = useState(false);
  const fontSize = size === 'xs' ? 12 : 14;
  return (
    <Pressable
      {...focusProps}
      testID={testID}
      accessibilityRole={accessibilityRole}
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      hitSlop={{ top: 12, bottom: 12, left: 8, right: 8 }}
      onPress={onPress}
      onHoverIn={() => setHovered(true)}
      onHoverOut={() => setHovered(false)}
      style={({ pressed }) => [
        { alignSelf: 'flex-start', borderRadius: 4, opacity: linkOpacity(disabled, pressed) },
        ringStyle,
      ]}
    >
      <Text
        style={{
          fontSize,
          lineHeight: Math.round(fontSize * 1.4),
          fontWeight: '600',
          color: surface.text,
          textDecorationLine: hovered && !disabled ? 'underline' : 'none',
        }}
      >
        {children}
      </Text>
    </Pressable>
  );
}
