import { View } from 'react-native';

import { useAppTheme } from '@/ui/theme/useAppTheme';

/** Entries keep this far from the sides of what they stand on. */
export const ENTRY_MARGIN = 20;

export function Hairline({ inset = ENTRY_MARGIN }: { inset?: number }) {
  const { surface } = useAppTheme();
  return <View style={{ height: 1, marginHorizontal: inset, backgroundColor: surface.border }} />;
}
