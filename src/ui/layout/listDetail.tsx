import { createContext, type ReactNode, use } from 'react';
import { View } from 'react-native';

import { ColumnContentAreaContext, useContentAreaWidth } from './contentColumns';
import { getListDetailGeometry } from './listDetailRules';
import { partTestID } from './testIds';
import { LayoutSizeContext, useWindowSize } from './windowTiers';

/** True below a page that shows its list and its detail side by side. */
export const ListDetailSplitContext = createContext(false);

/** Tells the pages in the detail pane to lay themselves out for the pane, not for the window. */
export function ListDetailPaneArea({ active = true, children }: { active?: boolean; children?: ReactNode }) {
  const { paneWidth } = getListDetailGeometry(useContentAreaWidth());
  const { height } = useWindowSize();
  const enclosingSize = use(LayoutSizeContext);
  const enclosingArea = use(ColumnContentAreaContext);
  const paneArea = { contentAreaWidth: paneWidth, columnMaxWidth: null, sideNavWidth: 0 };
  // The providers stay when inactive, so that a page keeps its state when the window is resized.
  return (
    <LayoutSizeContext value={active ? { width: paneWidth, height } : enclosingSize}>
      <ColumnContentAreaContext value={active ? paneArea : enclosingArea}>
        {children}
      </ColumnContentAreaContext>
    </LayoutSizeContext>
  );
}

interface ListDetailFrameProps {
  header?: ReactNode;
  list: ReactNode;
  detail: ReactNode;
  testID?: string;
  /** From `useListDetailSplit`. */
  split?: boolean;
  /** Which of the two shows when there is room for one. */
  narrow?: 'list' | 'detail';
}

const FILL = { flex: 1 } as const;

export function ListDetailFrame({
  header,
  list,
  detail,
  testID,
  split = true,
  narrow = 'list',
}: ListDetailFrameProps) {
  const { frameWidth, listWidth, gap } = getListDetailGeometry(useContentAreaWidth());
  const splitTestID = (suffix: string) => (split ? partTestID(testID, suffix) : undefined);
  return (
    <View style={FILL}>
      <View
        testID={splitTestID('-split')}
        style={split ? { flex: 1, width: frameWidth, alignSelf: 'center' } : FILL}
      >
        {/* Whatever the header draws beyond its own box lies over the panes. */}
        <View testID={splitTestID('-split-header')} style={{ zIndex: 1, marginHorizontal: split ? -16 : 0 }}>
          {header}
        </View>
        <View style={[FILL, split && { flexDirection: 'row', gap }]}>
          {(split || narrow === 'list') && (
            <View testID={splitTestID('-pane-list')} style={split ? { width: listWidth } : FILL}>
              {list}
            </View>
          )}
          {(split || narrow === 'detail') && (
            <View testID={splitTestID('-split-detail')} style={[FILL, { minWidth: 0 }]}>
              <ListDetailPaneArea active={split}>{detail}</ListDetailPaneArea>
            </View>
          )}
        </View>
      </View>
    </View>
  );
}
