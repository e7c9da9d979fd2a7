import { View } from 'react-native';

import { useAppTheme } from '../theme/useAppTheme';

/** A thin line between things that stand on one surface. */
export function Hairline({ inset = 0 }: { inset?: number }) {
  const { surface } = useAppTheme();
  return <View style={{ height: 1, marginHorizontal: inset, backgroundColor: surface.border }} />;
}
