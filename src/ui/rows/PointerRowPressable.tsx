import { createContext, use, useState, type ReactNode } from 'react';
import {
  Pressable,
  StyleSheet,
  View,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { currentProps } from '@/platform/chosen/chosenProps';
import { PASS_THROUGH } from '@/platform/passThrough';

import { BareButton } from '../buttons/BareButton';
import { noteTap } from '../buttons/doubleTap';
import { useHoverLayer } from '../surfaces/useHoverLayer';
import { useAppTheme } from '../theme/useAppTheme';
import { FOCUS_RING_INSIDE, listRowSelectedBackground } from './rowStyles';

const SELECTED_RADIUS = 16;
/** Room beside the actions that belongs to their box, so that their touch areas and focus rings aren't cut. */
const ACTIONS_PADDING = 8;

/** Tells the buttons over a row whether the row is disabled. */
export const RowDisabledContext = createContext(false);

interface SiblingActions {
  node: ReactNode;
  /** From the end of the actions to the end of the row. */
  right: number;
  top?: number;
  testID?: string;
}

interface PointerRowPressableProps extends Omit<PressableProps, 'style' | 'children'> {
  className?: string;
  /** Absent for rows that can't be selected. */
  selected?: boolean;
  /** Buttons over the row's end. They are no part of the pressable: a button can't hold buttons. */
  siblingActions?: SiblingActions;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** The app tints nothing under a pointer; these two are accepted for callers that name a tint. */
  hoverBackground?: boolean;
  stateLayer?: string;
}

/** The frame of a row that can be pressed. */
export function PointerRowPressable({
  selected,
  siblingActions,
  style,
  disabled,
  onPress,
  children,
  ...pressable
}: PointerRowPressableProps) {
  const { surface, isDark } = useAppTheme();
  const hover = useHoverLayer({ disabled: disabled === true });
  const [actionsWidth, setActionsWidth] = useState<number | null>(null);

  const row = (
    <Pressable
      {...hover.props}
      {...currentProps(selected)}
      {...pressable}
      disabled={disabled}
      onPress={
        onPress &&
        ((event) => {
          noteTap(event);
          onPress(event);
        })
      }
      style={[
        FOCUS_RING_INSIDE,
        style,
        selected && {
          backgroundColor: listRowSelectedBackground(surface, isDark),
          borderRadius: SELECTED_RADIUS,
        },
        hover.style,
      ]}
    >
      {children}
      {siblingActions && <View style={{ width: actionsWidth ?? 0, flexShrink: 0 }} />}
    </Pressable>
  );
  if (!siblingActions) return row;

  const { node, right, top = 0, testID } = siblingActions;
  const rowOpacity = StyleSheet.flatten(style)?.opacity ?? 1;
  return (
    <View>
      {row}
      <View
        testID={testID}
        onLayout={({ nativeEvent }) => setActionsWidth(nativeEvent.layout.width - 2 * ACTIONS_PADDING)}
        style={[
          {
            position: 'absolute',
            top,
            bottom: 0,
            right: right - ACTIONS_PADDING,
            paddingHorizontal: ACTIONS_PADDING,
            flexDirection: 'row',
            alignItems: 'center',
            opacity: actionsWidth === null ? 0 : rowOpacity,
          },
          disabled === true ? { pointerEvents: 'none' } : PASS_THROUGH,
        ]}
      >
        <RowDisabledContext value={disabled === true}>{node}</RowDisabledContext>
      </View>
    </View>
  );
}

interface SettingsRowInlineButtonProps extends Omit<PressableProps, 'style' | 'children'> {
  className?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** For a tint under the pointer, which the app doesn't draw. */
  foreground?: string;
}

/** A small button among a row's actions. */
export function SettingsRowInlineButton({ disabled, ...button }: SettingsRowInlineButtonProps) {
  const rowDisabled = use(RowDisabledContext);
  return <BareButton {...button} disabled={disabled === true || rowDisabled} />;
}
