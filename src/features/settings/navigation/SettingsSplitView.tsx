import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { ListDetailFrame, ListDetailSplitContext } from '@/ui/layout/listDetail';

interface SettingsSplitViewProps {
  split: boolean;
  list: ReactNode;
  children: ReactNode;
}

/** The list beside the pages, or the pages alone. */
export function SettingsSplitView({ split, list, children }: SettingsSplitViewProps) {
  const { left, right } = useSafeAreaInsets();
  return (
    <ListDetailSplitContext value={split}>
      <View style={{ flex: 1, paddingLeft: split ? left : 0, paddingRight: split ? right : 0 }}>
        <ListDetailFrame testID="settings" split={split} narrow="detail" list={list} detail={children} />
      </View>
    </ListDetailSplitContext>
  );
}
