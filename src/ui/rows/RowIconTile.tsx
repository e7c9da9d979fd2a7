import { View } from 'react-native';

import { VelmarionIcon, type VelmarionIconName } from '../icons/VelmarionIcon';
import { useAppTheme } from '../theme/useAppTheme';
import { listRowIconTileBackground, ROW_TILE_SIZE } from './rowStyles';

interface RowIconTileProps {
  icon: VelmarionIconName;
  /** The text colour when absent. */
  color?: string;
  testID?: string;
}

/** The square at a row's start. The title beside it says what it means, so screen readers skip it. */
export function RowIconTile({ icon, color, testID }: RowIconTileProps) {
  const { surface, isDark } = useAppTheme();
  return (
    <View
      testID={testID}
      aria-hidden
      style={{
        width: ROW_TILE_SIZE,
        height: ROW_TILE_SIZE,
        borderRadius: 12,
        flexShrink: 0,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: listRowIconTileBackground(isDark),
      }}
    >
      <VelmarionIcon name={icon} size={22} color={color ?? surface.text} accessibilityLabel="" />
    </View>
  );
}
