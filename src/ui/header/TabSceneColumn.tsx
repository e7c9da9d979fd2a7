import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import type { TabRouteName } from '../layout/tabLayout';
import { useAppTheme } from '../theme/useAppTheme';

/** Around the content of a tab: what scrolls up goes out of sight below the status bar. */
export function TabSceneColumn({ routeName, children }: { routeName: TabRouteName; children?: ReactNode }) {
  const { surface } = useAppTheme();
  const { top } = useSafeAreaInsets();
  // The other two tabs have a header of their own there.
  const hasScrim = top > 0 && (routeName === 'course' || routeName === 'profile');
  return (
    <>
      {children}
      {hasScrim && (
        <View
          testID="tab-status-bar-scrim"
          style={{
            pointerEvents: 'none',
            position: 'absolute',
            top: 0,
            left: 0,
            right: 0,
            height: top,
            backgroundColor: surface.appBackground,
          }}
        />
      )}
    </>
  );
}
