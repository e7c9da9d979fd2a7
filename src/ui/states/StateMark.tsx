import { View } from 'react-native';

import { VelmarionIcon, type VelmarionIconName } from '../icons/VelmarionIcon';
import { useAppTheme } from '../theme/useAppTheme';

/** The icon over a title that says the same in words, so screen readers skip it. */
export function StateMark({ icon, radius }: { icon: VelmarionIconName; radius: number }) {
  const { surface } = useAppTheme();
  return (
    <View
      aria-hidden
      style={{
        width: 64,
        height: 64,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: radius,
        backgroundColor: surface.muted,
      }}
    >
      <VelmarionIcon name={icon} size={32} color={surface.mutedText} accessibilityLabel="" />
    </View>
  );
}
