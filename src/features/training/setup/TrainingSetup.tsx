import { View } from 'react-native';

import { ListDetailSplitContext } from '@/ui/layout/listDetail';
import { useListDetailSplit } from '@/ui/layout/wideLayouts';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { TrainingSetupProps } from './setupParts';
import { SplitSetup } from './SplitSetup';
import { StackedSetup } from './StackedSetup';

/** Where a training begins: what the learner knows already, and how to go on. */
export function TrainingSetup(props: TrainingSetupProps) {
  const { surface } = useAppTheme();
  const isSplit = useListDetailSplit();
  return (
    <View style={{ flex: 1, backgroundColor: surface.appBackground }}>
      {/* The header stands above the panes, not above the column of other pages. */}
      <ListDetailSplitContext value={isSplit}>
        {isSplit ? <SplitSetup {...props} /> : <StackedSetup {...props} />}
      </ListDetailSplitContext>
    </View>
  );
}
