import type { ReactNode } from 'react';
import { ScrollView, View, type ViewStyle } from 'react-native';

import { borderRadius } from '../surfaces/appCardStyle';
import { useAppTheme } from '../theme/useAppTheme';
import { useContentAreaWidth } from './contentColumns';
import { ListDetailPaneArea } from './listDetail';
import { getListDetailGeometry } from './listDetailRules';

/** Between the panes and a control that stands above the list. */
export const LIST_DETAIL_HEADER_GAP = 20;

/** Where the panes stand in the content area. */
export function useListDetailPanes() {
  const contentWidth = useContentAreaWidth();
  const { frameWidth, listWidth, gap } = getListDetailGeometry(contentWidth);
  const side = (contentWidth - frameWidth) / 2;
  return { left: side, right: side, listWidth, gap };
}

interface ListDetailPanesProps {
  list: ReactNode;
  detail: ReactNode;
  testID: string;
}

/**
 * Two panes that scroll by themselves; the right one does so from the window's edge, too. For panes that bring their own
 * scrolling, and pages that show only one of them on narrow windows, there is `ListDetailFrame`.
 */
export function ListDetailPanes({ list, detail, testID }: ListDetailPanesProps) {
  const { left, right, listWidth, gap } = useListDetailPanes();
  return (
    <View testID={testID} style={{ flex: 1, paddingLeft: left }}>
      <View style={{ flex: 1, flexDirection: 'row', gap }}>
        <ScrollView
          testID={`${testID}-list`}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          style={{ width: listWidth, flexGrow: 0, flexShrink: 0 }}
          contentContainerStyle={{ gap: 16, paddingBottom: 24 }}
        >
          {list}
        </ScrollView>
        <ScrollView
          testID={`${testID}-detail`}
          keyboardShouldPersistTaps="handled"
          style={{ flex: 1 }}
          contentContainerStyle={{ flexGrow: 1, paddingRight: right, paddingBottom: 24 }}
        >
          <ListDetailPaneArea>{detail}</ListDetailPaneArea>
        </ScrollView>
        <RoundCorner style={{ left: listWidth + gap }} hole={{ left: -CORNER }} />
        <RoundCorner style={{ right }} hole={{ right: -CORNER }} />
      </View>
    </View>
  );
}

const CORNER = borderRadius.sheet;

/** The page's colour around a corner of the detail, which scrolls away below it without a straight cut. */
function RoundCorner({ style, hole }: { style: ViewStyle; hole: ViewStyle }) {
  const { surface } = useAppTheme();
  return (
    <View
      aria-hidden
      style={[
        {
          position: 'absolute',
          top: 0,
          width: CORNER,
          height: CORNER,
          overflow: 'hidden',
          pointerEvents: 'none',
        },
        style,
      ]}
    >
      <View
        style={[
          {
            position: 'absolute',
            top: -CORNER,
            width: 4 * CORNER,
            height: 4 * CORNER,
            borderWidth: CORNER,
            borderRadius: 2 * CORNER,
            borderColor: surface.appBackground,
          },
          hole,
        ]}
      />
    </View>
  );
}
