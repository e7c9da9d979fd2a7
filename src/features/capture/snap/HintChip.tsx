import { View } from 'react-native';

import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { CAMERA_COLORS } from '@/ui/theme/palette';

interface HintChipProps {
  icon: VelmarionIconName;
  top: number;
  children: string;
}

/** Says over a picture what to do with it. */
export function HintChip({ icon, top, children }: HintChipProps) {
  return (
    <View
      style={{
        position: 'absolute',
        top,
        alignSelf: 'center',
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        paddingHorizontal: 14,
        paddingVertical: 8,
        borderRadius: 999,
        backgroundColor: CAMERA_COLORS.hintBg,
        pointerEvents: 'none',
      }}
    >
      <VelmarionIcon name={icon} size={16} color={CAMERA_COLORS.white} accessibilityLabel="" />
      <Text style={{ fontSize: 13, fontWeight: '500', color: CAMERA_COLORS.white }}>{children}</Text>
    </View>
  );
}
