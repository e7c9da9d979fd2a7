/*
 * Draws one sign-in method as a wide button with an icon and a label, in colours that the caller
 * chooses.
 */
import type { ReactNode } from 'react';

import { BareButton } from '@/ui/buttons/BareButton';
import { Text } from '@/ui/text/Text';

interface CnAuthMethodButtonProps {
  testID?: string;
  /**
   * Shown on one line and cut off if too long. Screen readers get it whole, as the button's
   * accessible name.
   */
  label: string;
  icon: ReactNode;
  onPress: () => void;
  disabled?: boolean;
  background: string;
  foreground: string;
}

export function CnAuthMethodButton({
  testID,
  label,
  icon,
  onPress,
  disabled = false,
  background,
  foreground,
}: CnAuthMethodButtonProps) {
  // Disabled is asked first, so such a button stays at 0.4 even under a finger. Otherwise it goes
  // from 1 to 0.88 while pressed.
  const opacityWhen = (pressed: boolean) => {
    if (disabled) return 0.4;
    return pressed ? 0.88 : 1;
  };
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => ({
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 8,
        minHeight: 52,
        paddingHorizontal: 12,
        borderRadius: 16,
        backgroundColor: background,
        opacity: opacityWhen(pressed),
      })}
    >
      {icon}
      <Text
        numberOfLines={1}
        style={{ flexShrink: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: foreground }}
      >
        {label}
      </Text>
    </BareButton>
  );
}
