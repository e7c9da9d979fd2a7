import { View } from 'react-native';

import { chosenProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface BarButtonProps {
  icon: VelmarionIconName;
  /** What it starts is under way. */
  active?: boolean;
  accessibilityLabel: string;
  onPress: () => void;
  testID: string;
  children: string;
}

/** An icon over its name. */
export function BarButton({ icon, active, accessibilityLabel, onPress, testID, children }: BarButtonProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={accessibilityLabel}
      {...chosenProps(active)}
      onPress={onPress}
      style={{ width: 58, alignItems: 'center', gap: 2 }}
    >
      <View
        style={{
          width: 44,
          height: 44,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: 22,
          backgroundColor: active ? surface.text : surface.muted,
        }}
      >
        <VelmarionIcon
          name={icon}
          size={22}
          color={active ? surface.appBackground : surface.text}
          accessibilityLabel=""
        />
      </View>
      <Text numberOfLines={1} style={{ fontSize: 11, color: surface.mutedText }}>
        {children}
      </Text>
    </BareButton>
  );
}
