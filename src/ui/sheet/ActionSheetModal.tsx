import { Fragment, type ReactNode } from 'react';
import { Pressable, type ViewStyle } from 'react-native';

import { chosenProps } from '@/platform/chosen/chosenProps';

import { noteTap } from '../buttons/doubleTap';
import { VelmarionIcon, type VelmarionIconName } from '../icons/VelmarionIcon';
import { GroupedRowDivider } from '../rows/groupedRows';
import { RowIconTile } from '../rows/RowIconTile';
import { FOCUS_RING_INSIDE, ROW_GAP, ROW_MIN_HEIGHT, ROW_PADDING } from '../rows/rowStyles';
import { useAfterClosing } from '../surfaces/useAfterClosing';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';
import { SheetScroll } from './SheetScroll';
import { SheetShell } from './SheetShell';

const DISMISSED_DELAY_MS = 300;

export interface ActionSheetAction {
  label: string;
  icon?: VelmarionIconName;
  selected?: boolean;
  destructive?: boolean;
  disabled?: boolean;
  /** Also has to close the sheet. */
  onPress: () => void;
}

interface ActionSheetModalProps {
  visible: boolean;
  onClose: () => void;
  title?: string;
  actions: ActionSheetAction[];
  cancelLabel: string;
  /** Comes once the sheet is gone, for what opens another one. */
  onDismissed?: () => void;
}

/** A menu of actions, or a choice between some options, at the bottom of the screen. */
export function ActionSheetModal({
  visible,
  onClose,
  title,
  actions,
  cancelLabel,
  onDismissed,
}: ActionSheetModalProps) {
  const { surface } = useAppTheme();
  useAfterClosing(visible, DISMISSED_DELAY_MS, onDismissed);
  return (
    <SheetShell visible={visible} onRequestClose={onClose} title={title} testID="action-sheet">
      <SheetScroll
        testID="action-sheet-content"
        showsVerticalScrollIndicator={false}
        maxHeightShare={0.7}
        style={{ marginHorizontal: -ROW_PADDING }}
      >
        {actions.map((action, index) => (
          <Fragment key={index}>
            {index > 0 && <GroupedRowDivider />}
            <ActionRow action={action} testID={`action-sheet-row-${index}`} />
          </Fragment>
        ))}
        {actions.length > 0 && <GroupedRowDivider />}
        <SheetRow testID="action-sheet-cancel" onPress={onClose}>
          <Text style={{ flex: 1, fontSize: 15, fontWeight: '500', color: surface.mutedText }}>
            {cancelLabel}
          </Text>
        </SheetRow>
      </SheetScroll>
    </SheetShell>
  );
}

function ActionRow({ action, testID }: { action: ActionSheetAction; testID: string }) {
  const { surface } = useAppTheme();
  const { label, icon, selected, destructive = false, disabled, onPress } = action;
  const color = destructive ? surface.dangerText : surface.text;
  return (
    <SheetRow testID={testID} label={label} selected={selected} disabled={disabled} onPress={onPress}>
      {icon && <RowIconTile testID={`${testID}-icon`} icon={icon} color={color} />}
      <Text style={{ flex: 1, fontSize: 15, fontWeight: '600', color }}>{label}</Text>
      {selected && <VelmarionIcon testID={`${testID}-check`} name="check" size={22} color={surface.text} />}
    </SheetRow>
  );
}

interface SheetRowProps {
  testID: string;
  label?: string;
  selected?: boolean;
  disabled?: boolean;
  onPress: () => void;
  children: ReactNode;
}

const ROW: ViewStyle = {
  minHeight: ROW_MIN_HEIGHT,
  paddingHorizontal: ROW_PADDING,
  paddingVertical: 6,
  flexDirection: 'row',
  alignItems: 'center',
  gap: ROW_GAP,
  ...FOCUS_RING_INSIDE,
};

function SheetRow({ testID, label, selected, disabled = false, onPress, children }: SheetRowProps) {
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={label}
      {...chosenProps(selected)}
      disabled={disabled}
      onPress={(event) => {
        noteTap(event);
        onPress();
      }}
      style={({ pressed }) => [ROW, { opacity: disabled ? 0.4 : pressed ? 0.9 : 1 }]}
    >
      {children}
    </Pressable>
  );
}
