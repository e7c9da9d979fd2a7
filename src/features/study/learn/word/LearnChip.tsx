import { chosenProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface LearnChipProps {
  icon: VelmarionIconName;
  /** What it starts is under way. */
  active?: boolean;
  disabled?: boolean;
  accessibilityLabel?: string;
  onPress: () => void;
  testID: string;
  children?: string;
}

/** A small control of the word card. Without a text it is as round as its icon. */
export function LearnChip({
  icon,
  active,
  disabled = false,
  accessibilityLabel,
  onPress,
  testID,
  children,
}: LearnChipProps) {
  const { surface } = useAppTheme();
  const color = active ? surface.appBackground : surface.text;
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={accessibilityLabel ?? children}
      {...chosenProps(active)}
      disabled={disabled}
      hitSlop={4}
      onPress={onPress}
      style={({ pressed }) => ({
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 6,
        minWidth: 40,
        minHeight: 40,
        paddingHorizontal: children ? 14 : 0,
        borderRadius: 999,
        backgroundColor: active ? surface.text : pressed ? surface.pressedBackground : surface.muted,
        opacity: disabled ? 0.6 : 1,
      })}
    >
      <VelmarionIcon name={icon} size={18} color={color} accessibilityLabel="" />
      {children && (
        <Text numberOfLines={1} style={{ fontSize: 14, fontWeight: '600', color }}>
          {children}
        </Text>
      )}
    </BareButton>
  );
}
