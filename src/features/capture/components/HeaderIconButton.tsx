import { ActivityIndicator } from 'react-native';

import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { FOCUS_RING_INSIDE } from '@/ui/rows/rowStyles';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface HeaderIconButtonProps {
  icon: VelmarionIconName;
  size?: number;
  color?: string;
  solid?: boolean;
  label: string;
  onPress: () => void;
  disabled?: boolean;
  /** A spinner in the icon's place; nothing can be pressed meanwhile. */
  busy?: boolean;
  testID?: string;
}

/** An action in the bar of a photo or a page. */
export function HeaderIconButton({
  icon,
  size = 22,
  color,
  solid = false,
  label,
  onPress,
  disabled = false,
  busy = false,
  testID,
}: HeaderIconButtonProps) {
  const { surface } = useAppTheme();
  const tint = color ?? surface.text;
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={label}
      aria-busy={busy}
      disabled={disabled || busy}
      hitSlop={4}
      onPress={onPress}
      style={{
        width: 44,
        height: 44,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 22,
        ...FOCUS_RING_INSIDE,
      }}
    >
      {busy ? (
        <ActivityIndicator testID={testID && `${testID}-spinner`} size="small" color={tint} />
      ) : (
        <VelmarionIcon name={icon} size={size} color={tint} solid={solid} accessibilityLabel="" />
      )}
    </BareButton>
  );
}
