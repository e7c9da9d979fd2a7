import { useEffect, useRef } from 'react';
import { ScrollView, View, type LayoutChangeEvent, type ViewStyle } from 'react-native';

import { chosenProps } from '@/platform/chosen/chosenProps';

import { BareButton } from '../buttons/BareButton';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';
import { CHIP_GAP, chipBox, revealPosition, type ChipBox } from './chipReveal';

export interface FilterChipItem {
  key: string;
  label: string;
  count?: number | null;
  disabled?: boolean;
  testID?: string;
}

/** Ends a label whose count isn't known yet with the room for it, so that the chips don't wrap anew when it comes. */
export const countRoom = (digits: number) => ` ${'\u2007'.repeat(digits)}`;

interface FilterChipsProps {
  items: FilterChipItem[];
  selectedKey: string;
  onSelect: (key: string) => void;
  /** Else the chips wrap. */
  scrollable?: boolean;
  edgePadding?: number;
  testID?: string;
}

/** A scroll view cuts the focus rings that stand out of it. */
const RING_ROOM = 4;

const ROW: ViewStyle = { flexDirection: 'row', alignItems: 'center', gap: CHIP_GAP };

/** Filters or sorts a list; one chip is always selected. */
export function FilterChips({ scrollable = true, ...chips }: FilterChipsProps) {
  return scrollable ? <ScrollingChips {...chips} /> : <WrappingChips {...chips} />;
}

function WrappingChips({ testID, ...chips }: FilterChipsProps) {
  return (
    <View testID={testID} style={[ROW, { flexWrap: 'wrap' }]}>
      <Chips {...chips} />
    </View>
  );
}

function ScrollingChips({ edgePadding = 0, testID, ...chips }: FilterChipsProps) {
  const { items, selectedKey } = chips;
  const reveal = useChipReveal(items, selectedKey, edgePadding);
  return (
    <ScrollView
      ref={reveal.scrollView}
      testID={testID}
      horizontal
      showsHorizontalScrollIndicator={false}
      onLayout={reveal.onViewLayout}
      onScroll={({ nativeEvent }) => reveal.onScroll(nativeEvent.contentOffset.x)}
      scrollEventThrottle={16}
      style={{ flexGrow: 0, marginVertical: -RING_ROOM }}
      contentContainerStyle={[ROW, { paddingHorizontal: edgePadding, paddingVertical: RING_ROOM }]}
    >
      <Chips {...chips} onChipLayout={reveal.onChipLayout} onChipFocus={reveal.onChipFocus} />
    </ScrollView>
  );
}

interface ChipsProps extends Pick<FilterChipsProps, 'items' | 'selectedKey' | 'onSelect'> {
  onChipLayout?: (key: string, width: number) => void;
  onChipFocus?: (key: string) => void;
}

function Chips({ items, selectedKey, onSelect, onChipLayout, onChipFocus }: ChipsProps) {
  return items.map((item) => (
    <FilterChip
      key={item.key}
      item={item}
      selected={item.key === selectedKey}
      onPress={() => onSelect(item.key)}
      onFocus={onChipFocus && (() => onChipFocus(item.key))}
      onLayout={onChipLayout && (({ nativeEvent }) => onChipLayout(item.key, nativeEvent.layout.width))}
    />
  ));
}

/**
 * Scrolls the selected chip into view after the selection, the row's width or the chip's own place has changed. In
 * between the user may scroll it away.
 */
function useChipReveal(items: FilterChipItem[], selectedKey: string, pad: number) {
  const scrollView = useRef<ScrollView>(null);
  const widths = useRef(new Map<string, number>());
  const view = useRef({ position: 0, width: 0 });
  const lastBox = useRef<ChipBox | null>(null);
  const pending = useRef(true);

  const boxOf = (key: string) =>
    chipBox(
      items.map((item) => item.key),
      key,
      widths.current,
      pad,
    );

  function scrollTo(box: ChipBox) {
    const x = revealPosition(box, view.current, pad);
    if (x !== null) scrollView.current?.scrollTo({ x, animated: true });
  }

  function reveal() {
    const box = boxOf(selectedKey);
    if (!box) return;
    if (box.left !== lastBox.current?.left || box.width !== lastBox.current.width) pending.current = true;
    lastBox.current = box;
    if (!pending.current || view.current.width === 0) return;
    pending.current = false;
    scrollTo(box);
  }

  useEffect(() => {
    pending.current = true;
    reveal();
    // Only a new selection counts: other changes come as layouts.
  }, [selectedKey]);

  return {
    scrollView,
    onScroll: (position: number) => {
      view.current.position = position;
    },
    onViewLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      const { width } = nativeEvent.layout;
      if (width !== view.current.width) pending.current = true;
      view.current.width = width;
      reveal();
    },
    /** A browser leaves a chip that is half in view where it is. */
    onChipFocus: (key: string) => {
      const box = boxOf(key);
      if (box) scrollTo(box);
    },
    onChipLayout: (key: string, width: number) => {
      widths.current.set(key, width);
      reveal();
    },
  };
}

interface FilterChipProps {
  item: FilterChipItem;
  selected: boolean;
  onPress: () => void;
  onFocus?: () => void;
  onLayout?: (event: LayoutChangeEvent) => void;
}

export function FilterChip({ item, selected, onPress, onFocus, onLayout }: FilterChipProps) {
  const { label, count, disabled = false, testID } = item;
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      {...chosenProps(selected)}
      disabled={disabled}
      hitSlop={{ top: 5, bottom: 5 }}
      onPress={onPress}
      onFocus={onFocus}
      onLayout={onLayout}
      style={{
        height: 34,
        flexShrink: 0,
        paddingHorizontal: 15,
        borderRadius: 999,
        alignItems: 'center',
        justifyContent: 'center',
        borderWidth: selected ? 0 : 1,
        borderColor: surface.border,
        backgroundColor: selected ? surface.text : surface.card,
        opacity: disabled ? 0.5 : 1,
      }}
    >
      <Text
        numberOfLines={1}
        style={{
          fontSize: 13,
          fontWeight: selected ? '600' : '400',
          color: selected ? surface.appBackground : surface.mutedText,
        }}
      >
        {count === undefined || count === null ? label : `${label} ${count}`}
      </Text>
    </BareButton>
  );
}
