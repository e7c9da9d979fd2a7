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
  /** Names the options of now. */
  signature: string;
  isSingleColumn: boolean;
  /** For an option that doesn't fit its cell. */
  reportOverflow: (signature: string) => void;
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

/** Once an option doesn't fit its cell, these options stand one below the other. */
function ColumnGrid({ children }: { children: ReactNode }) {
  const cells = Children.toArray(children);
  const signature = cells.map((cell) => (isValidElement(cell) ? cell.key : '')).join('|');
  const [overflowed, setOverflowed] = useState<string | null>(null);
  // Options report again whenever this is a new function.
  const reportOverflow = useCallback((reported: string) => setOverflowed(reported), []);
  const isSingleColumn = overflowed === signature;
  return (
    <OptionGridContext value={{ signature, isSingleColumn, reportOverflow }}>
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
