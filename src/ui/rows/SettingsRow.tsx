import { useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { View, type GestureResponderEvent, type LayoutChangeEvent, type ViewStyle } from 'react-native';

import { isSecondTap } from '../buttons/doubleTap';
import { VelmarionIcon, type VelmarionIconName } from '../icons/VelmarionIcon';
import { partTestID } from '../layout/testIds';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';
import { AppSwitch } from './AppSwitch';
import { PointerRowPressable, RowDisabledContext } from './PointerRowPressable';
import { RowIconTile } from './RowIconTile';
import { ROW_GAP, ROW_MIN_HEIGHT, ROW_PADDING, STACKED_SEGMENTED_INSET_LEFT } from './rowStyles';

export { AppSwitch } from './AppSwitch';
export { PointerRowPressable, SettingsRowInlineButton } from './PointerRowPressable';
export { appCardStyle } from '../surfaces/appCardStyle';
export {
  courseCardFillStyle,
  listRowHoverBackground,
  listRowIconTileBackground,
  listRowSelectedBackground,
  ROW_GAP,
  STACKED_SEGMENTED_INSET_LEFT,
} from './rowStyles';

/** What a segmented control needs beside the title and itself: the icon tile, the gaps and some air. */
const INLINE_MARGIN = 100;

/** As laid out by now; 0 until then. */
const widthOf = (view: View | null) => (view as { offsetWidth?: number } | null)?.offsetWidth ?? 0;

interface RowSwitch {
  value?: boolean;
  onValueChange?: (value: boolean) => void;
  disabled?: boolean;
  testID?: string;
}

interface RowSegmentedControl {
  node: ReactNode;
  /** When it stands beside the title. */
  width: number;
  stackedTestID?: string;
}

interface SettingsRowProps {
  icon: VelmarionIconName;
  title: string;
  subtitle?: string;
  /** Where a longer subtitle ends. */
  subtitleLines?: number;
  badge?: ReactNode;
  trailing?: 'chevron' | 'switch' | 'value' | Exclude<ReactNode, string>;
  value?: ReactNode;
  /** For screen readers, of a value that is no text. */
  valueLabel?: string;
  switchProps?: RowSwitch;
  /** For rows without `onPress` and `trailing`. */
  segmented?: RowSegmentedControl;
  /** Stands in for `trailing`. */
  actions?: ReactNode;
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  selected?: boolean;
  testID?: string;
}

const hasActions = (actions: ReactNode) => actions !== undefined && actions !== null && actions !== false;

function rowLabel({ title, subtitle, value, valueLabel }: SettingsRowProps): string {
  return [title, subtitle, typeof value === 'string' ? value : valueLabel].filter(Boolean).join(', ');
}

/** A row of settings and hub lists. */
export function SettingsRow(props: SettingsRowProps) {
  return props.segmented && !props.onPress ? <SegmentedRow {...props} /> : <PlainRow {...props} />;
}

function rowStyle(disabled: boolean, pressed = false): ViewStyle {
  return {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ROW_GAP,
    paddingHorizontal: ROW_PADDING,
    paddingVertical: 10,
    minHeight: ROW_MIN_HEIGHT,
    opacity: disabled ? 0.5 : pressed ? 0.9 : 1,
  };
}

function PlainRow(props: SettingsRowProps) {
  const { actions, trailing, onPress, disabled = false, selected, testID } = props;
  const [pressed, setPressed] = useState(false);
  if (!onPress) {
    return (
      <View testID={testID} style={[rowStyle(disabled), { pointerEvents: disabled ? 'none' : 'auto' }]}>
        <RowStart {...props} />
        <RowDisabledContext value={disabled}>
          {hasActions(actions) ? actions : <Trailing {...props} />}
        </RowDisabledContext>
      </View>
    );
  }
  return (
    <PointerRowPressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={rowLabel(props)}
      selected={selected}
      disabled={disabled}
      onPress={(event) => {
        // The page may just have opened under the finger. Other rows can want several taps.
        if (trailing !== 'chevron' || !isSecondTap(event)) onPress(event);
      }}
      onPressIn={() => setPressed(true)}
      onPressOut={() => setPressed(false)}
      siblingActions={
        hasActions(actions)
          ? { node: actions, right: ROW_PADDING, testID: partTestID(testID, '-actions') }
          : undefined
      }
      style={rowStyle(disabled, pressed)}
    >
      <RowStart {...props} />
      {!hasActions(actions) && <Trailing {...props} />}
    </PointerRowPressable>
  );
}

/** The control stands beside the title where there is room for both, else below. */
function SegmentedRow(props: SettingsRowProps) {
  const { title, badge, disabled = false, testID } = props;
  const { node, width, stackedTestID } = props.segmented!;
  const [rowWidth, setRowWidth] = useState(0);
  const [titleWidth, setTitleWidth] = useState(0);
  const isMeasured = rowWidth > 0 && titleWidth > 0;
  const inline = isMeasured && titleWidth + width + INLINE_MARGIN <= rowWidth;
  const row = useRef<View>(null);
  const titleCopy = useRef<View>(null);
  // The layout events come after the first frame, and a row that changes its height then pushes all rows below it.
  useLayoutEffect(() => {
    setRowWidth(widthOf(row.current));
    setTitleWidth(widthOf(titleCopy.current));
  }, []);
  const newWidth = ({ nativeEvent }: LayoutChangeEvent) => nativeEvent.layout.width;
  return (
    <View style={{ pointerEvents: disabled ? 'none' : 'auto' }}>
      <View
        ref={row}
        testID={testID}
        onLayout={(event) => setRowWidth(newWidth(event))}
        style={rowStyle(disabled)}
      >
        <RowStart {...props} />
        {inline && <View style={{ width, flexShrink: 0 }}>{node}</View>}
        <View
          ref={titleCopy}
          testID={partTestID(testID, '-title-measure')}
          aria-hidden
          onLayout={(event) => setTitleWidth(newWidth(event))}
          style={{
            position: 'absolute',
            flexDirection: 'row',
            alignItems: 'center',
            gap: 6,
            opacity: 0,
            pointerEvents: 'none',
          }}
        >
          <Title>{title}</Title>
          {badge}
        </View>
      </View>
      {!inline && (
        <View
          testID={stackedTestID}
          style={{
            paddingLeft: STACKED_SEGMENTED_INSET_LEFT,
            paddingRight: ROW_PADDING,
            paddingBottom: 16,
            opacity: disabled ? 0.5 : 1,
          }}
        >
          {node}
        </View>
      )}
    </View>
  );
}

function Title({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: 16, fontWeight: '400', color: surface.text }}>
      {children}
    </Text>
  );
}

function RowStart({ icon, title, subtitle, subtitleLines = 2, badge }: SettingsRowProps) {
  const { surface } = useAppTheme();
  return (
    <>
      <RowIconTile icon={icon} />
      <View style={{ flex: 1, minWidth: 0 }}>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 }}>
          <Title>{title}</Title>
          {badge}
        </View>
        {!!subtitle && (
          <Text
            numberOfLines={subtitleLines}
            style={{ marginTop: 2, fontSize: 12, color: surface.mutedText }}
          >
            {subtitle}
          </Text>
        )}
      </View>
    </>
  );
}

function Trailing(props: SettingsRowProps) {
  const { trailing, value, switchProps, disabled = false } = props;
  const { surface } = useAppTheme();
  const hasValue = value !== undefined && value !== null && value !== '';
  switch (trailing) {
    case 'chevron': {
      const chevron = (
        <View aria-hidden style={{ flexShrink: 0, opacity: 0.5 }}>
          <VelmarionIcon name="chevron_right" size={20} color={surface.mutedText} accessibilityLabel="" />
        </View>
      );
      if (!hasValue) return chevron;
      return (
        <View style={[VALUE_BOX, { flexDirection: 'row', alignItems: 'center', gap: 4 }]}>
          <Value>{value}</Value>
          {chevron}
        </View>
      );
    }
    case 'switch':
      return (
        <AppSwitch
          testID={switchProps?.testID}
          accessibilityLabel={rowLabel(props)}
          value={switchProps?.value ?? false}
          onValueChange={switchProps?.onValueChange}
          disabled={disabled || switchProps?.disabled === true}
        />
      );
    case 'value':
      return (
        hasValue && (
          <View style={VALUE_BOX}>
            <Value>{value}</Value>
          </View>
        )
      );
    default:
      return trailing;
  }
}

/** At most half of a phone's row. Per cent count without the row's padding. */
const VALUE_BOX: ViewStyle = { flexShrink: 0, maxWidth: '54%' };

function Value({ children }: { children: ReactNode }) {
  const { surface } = useAppTheme();
  if (typeof children !== 'string') return children;
  return (
    <Text
      numberOfLines={1}
      style={{ flexShrink: 1, fontSize: 14, color: surface.mutedText, fontVariant: ['tabular-nums'] }}
    >
      {children}
    </Text>
  );
}
