import {
  Children,
  cloneElement,
  createContext,
  isValidElement,
  type ReactElement,
  type ReactNode,
  useCallback,
  useState,
} from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { OPTION_GRID_GAP } from './optionSizes';

interface OptionGridValue {
  isSingleColumn: boolean;
  /** For an option that doesn't fit its column. Returns what takes that back. */
  reportOverflow: () => () => void;
}

/** Only inside grids with columns. */
export const OptionGridContext = createContext<OptionGridValue | null>(null);

interface OptionGridProps {
  /** One below the other, or in the columns that the cells' widths make. */
  layout: 'full' | 'compact';
  /** One row of options with pictures. */
  imageRow?: boolean;
  children: ReactNode;
}

type Cell = ReactElement<{ style?: StyleProp<ViewStyle> }>;

export function OptionGrid({ layout, imageRow = false, children }: OptionGridProps) {
  if (layout === 'full') return <View style={{ gap: OPTION_GRID_GAP }}>{children}</View>;
  if (imageRow) {
    return (
      <View style={{ flexDirection: 'row', justifyContent: 'center', gap: OPTION_GRID_GAP }}>{children}</View>
    );
  }
  return <ColumnGrid>{children}</ColumnGrid>;
}

/** While an option doesn't fit its column, all stand one below the other. */
function ColumnGrid({ children }: { children: ReactNode }) {
  const cells = Children.toArray(children);
  const [overflowing, setOverflowing] = useState(0);
  // Options report again whenever this is a new function.
  const reportOverflow = useCallback(() => {
    setOverflowing((count) => count + 1);
    return () => setOverflowing((count) => count - 1);
  }, []);
  const isSingleColumn = overflowing > 0;
  return (
    <OptionGridContext value={{ isSingleColumn, reportOverflow }}>
      <View
        testID={isSingleColumn ? 'option-grid-single-column' : undefined}
        style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: OPTION_GRID_GAP, marginHorizontal: -4 }}
      >
        {isSingleColumn ? cells.map(fullWidth) : cells}
      </View>
    </OptionGridContext>
  );
}

function fullWidth(cell: ReactNode): ReactNode {
  if (!isValidElement(cell)) return cell;
  const { props } = cell as Cell;
  return cloneElement(cell as Cell, { style: [props.style, { width: '100%' }] });
}
