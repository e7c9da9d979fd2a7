import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { partTestID } from '../layout/testIds';
import { useWindowSize } from '../layout/windowTiers';
import { borderRadius } from '../surfaces/appCardStyle';
import { useAppTheme } from '../theme/useAppTheme';

export const PAGE_SHEET_PADDING = 8;

interface PageSheetProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Continues the sheet's colour below its end, for sheets that reach the bottom of the screen. */
  extendBelow?: boolean;
  testID?: string;
}

/** Holds a page's content below its title. */
export function PageSheet({ children, style, extendBelow = false, testID }: PageSheetProps) {
  const { surface } = useAppTheme();
  const { tier } = useWindowSize();
  const bottomRadius = tier === 'compact' ? 0 : borderRadius.sheet;
  return (
    <View
      testID={testID}
      style={[
        {
          padding: PAGE_SHEET_PADDING,
          backgroundColor: surface.cardBackground,
          borderTopLeftRadius: borderRadius.sheet,
          borderTopRightRadius: borderRadius.sheet,
          borderBottomLeftRadius: bottomRadius,
          borderBottomRightRadius: bottomRadius,
        },
        style,
      ]}
    >
      {children}
      {extendBelow && <PageSheetExtendBelow testID={partTestID(testID, '-extend-below')} />}
    </View>
  );
}

export function PageSheetExtendBelow({ testID }: { testID?: string }) {
  const { surface } = useAppTheme();
  const { height } = useWindowSize();
  return (
    <View
      testID={testID}
      style={{
        position: 'absolute',
        top: '100%',
        left: 0,
        right: 0,
        height,
        backgroundColor: surface.cardBackground,
        pointerEvents: 'none',
      }}
    />
  );
}
