import type { ReactNode, Ref } from 'react';
import { type FocusEvent, Text as PlatformText, View, type ViewStyle } from 'react-native';

import { PageButton } from '@/ui/buttons/PageButton';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { FOCUS_RING_INSIDE, listRowSelectedBackground } from '@/ui/rows/rowStyles';
import { DISPLAY_FONT_FAMILY } from '@/ui/text/displayFonts';
import { DISPLAY_NUMBER_MAX_FONT_SCALE } from '@/ui/text/displayTypography';
import type { SurfaceTokens } from '@/ui/theme/surfaceTokens';
import { useAppTheme } from '@/ui/theme/useAppTheme';

export type ListRowState = 'current' | 'milestone' | 'locked' | 'completed' | 'default';

export const GROUPED_LIST_ROW_MIN_HEIGHT = 64;
const ROW_RADIUS = 16;

interface RowStateStyle {
  rowStyle?: ViewStyle;
  titleColor: string;
  icon?: { name: VelmarionIconName; color: string };
}

export function listRowStateStyle(state: ListRowState, surface: SurfaceTokens): RowStateStyle {
  const { text, mutedText, muted, primary } = surface;
  switch (state) {
    case 'current':
      return { rowStyle: { backgroundColor: muted, borderRadius: ROW_RADIUS }, titleColor: text };
    case 'milestone':
      return { titleColor: text, icon: { name: 'emoji_events', color: mutedText } };
    case 'locked':
      return { titleColor: mutedText, icon: { name: 'lock', color: mutedText } };
    case 'completed':
      return { titleColor: text, icon: { name: 'check', color: primary } };
    case 'default':
      return { titleColor: text };
  }
}

/** What the row's state says at its end. */
export function RowStateIcon({ state, size = 20 }: { state: ListRowState; size?: number }) {
  const { surface } = useAppTheme();
  const { icon } = listRowStateStyle(state, surface);
  return icon && <VelmarionIcon name={icon.name} color={icon.color} size={size} />;
}

interface GroupedListRowProps {
  state: ListRowState;
  left?: ReactNode;
  right?: ReactNode;
  children?: ReactNode;
  onPress?: () => void;
  disabled?: boolean;
  testID?: string;
  /** Given only by lists whose rows can be selected. */
  selected?: boolean;
  /** Given only when the row is an option of a list box. */
  listboxTabIndex?: 0 | -1;
  onFocus?: (event: FocusEvent) => void;
  rowRef?: Ref<View>;
}

export function GroupedListRow({
  state,
  left,
  right,
  children,
  onPress,
  disabled = false,
  testID,
  selected,
  listboxTabIndex,
  onFocus,
  rowRef,
}: GroupedListRowProps) {
  const { surface, isDark } = useAppTheme();
  const isSelectable = selected !== undefined;
  const isOption = listboxTabIndex !== undefined;
  const stateStyle =
    isSelectable && state === 'current' ? undefined : listRowStateStyle(state, surface).rowStyle;
  return (
    <PageButton
      ref={rowRef}
      testID={testID}
      disabled={disabled}
      onPress={onPress}
      onFocus={onFocus}
      {...(isOption && {
        role: 'option',
        tabIndex: listboxTabIndex,
        'aria-selected': selected === true,
      })}
      style={({ pressed }) => [
        FOCUS_RING_INSIDE,
        {
          minHeight: GROUPED_LIST_ROW_MIN_HEIGHT,
          flexDirection: 'row',
          alignItems: 'center',
          gap: 12,
          paddingHorizontal: 16,
          paddingVertical: 12,
          borderRadius: ROW_RADIUS,
          opacity: pressed ? 0.92 : 1,
        },
        stateStyle,
        selected === true && { backgroundColor: listRowSelectedBackground(surface, isDark) },
      ]}
    >
      {left}
      <View style={{ flex: 1, minWidth: 0 }}>{children}</View>
      {right}
    </PageButton>
  );
}

/** The big number at the start of a row. */
export function RowNumber({ color, children }: { color: string; children: ReactNode }) {
  return (
    <PlatformText
      maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
      style={{
        fontFamily: DISPLAY_FONT_FAMILY.regular,
        fontSize: 30,
        lineHeight: 34,
        letterSpacing: -0.9,
        fontVariant: ['tabular-nums'],
        color,
      }}
    >
      {children}
    </PlatformText>
  );
}
