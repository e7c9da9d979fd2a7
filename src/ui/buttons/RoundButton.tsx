import type { ReactNode } from 'react';

import { BareButton } from './BareButton';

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
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={accessibilityLabel}
      hitSlop={hitSlop}
      onPress={onPress}
      style={({ pressed }) => ({
        width: size,
        height: size,
        borderRadius: size / 2,
        flexShrink: 0,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: color,
        opacity: pressed ? 0.7 : 1,
      })}
    >
      {children}
    </BareButton>
  );
}
