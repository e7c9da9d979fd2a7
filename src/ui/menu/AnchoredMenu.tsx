import { Fragment, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { noteTap } from '../buttons/doubleTap';
import { VelmarionIcon, type VelmarionIconName } from '../icons/VelmarionIcon';
import { FOCUS_RING_INSIDE } from '../rows/rowStyles';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';
import { AnchoredSurface, type AnchoredSurfaceProps } from './AnchoredSurface';

export type { MenuAnchor } from './AnchoredSurface';

export interface AnchoredMenuAction {
  label: string;
  icon?: VelmarionIconName;
  /** Also has to close the menu. */
  onPress: () => void;
  destructive?: boolean;
  disabled?: boolean;
  /** Once any row says so, the chosen ones carry a check mark. */
  selected?: boolean;
  /** Starts a titled group at this row. */
  groupTitle?: string;
}

interface AnchoredMenuProps extends Pick<
  AnchoredSurfaceProps,
  'visible' | 'onClose' | 'anchor' | 'placement' | 'onDismissed' | 'testID' | 'inModal'
> {
  title?: string;
  actions: AnchoredMenuAction[];
}

const PANEL_PADDING = 6;

export function AnchoredMenu({ title, actions, testID = 'anchored-menu', ...surface }: AnchoredMenuProps) {
  const isSelection = actions.some((action) => action.selected !== undefined);
  return (
    <AnchoredSurface {...surface} testID={testID}>
      {({ style, ...panel }) => (
        <View
          {...panel}
          testID={testID}
          accessibilityRole="menu"
          accessibilityLabel={title}
          style={[style, styles.panel]}
        >
          {title && <MenuTitle testID={`${testID}-title`}>{title}</MenuTitle>}
          <ScrollView
            testID={`${testID}-scroll`}
            showsVerticalScrollIndicator={false}
            style={styles.scroll}
            contentContainerStyle={styles.rows}
          >
            {actions.map((action, index) => (
              <Fragment key={index}>
                <RowLead testID={testID} actions={actions} index={index} />
                <MenuRow action={action} isSelection={isSelection} testID={`${testID}-row-${index}`} />
              </Fragment>
            ))}
          </ScrollView>
        </View>
      )}
    </AnchoredSurface>
  );
}

/** What stands before a row: the title of its group, or the line that sets destructive rows apart. */
function RowLead({
  actions,
  index,
  testID,
}: {
  actions: AnchoredMenuAction[];
  index: number;
  testID: string;
}) {
  const { groupTitle, destructive } = actions[index];
  const previous = index > 0 ? actions[index - 1] : null;
  return (
    <>
      {groupTitle && previous && <Divider testID={`${testID}-group-divider-${index}`} />}
      {groupTitle && <MenuTitle testID={`${testID}-group-title-${index}`}>{groupTitle}</MenuTitle>}
      {destructive && previous && !previous.destructive && <Divider testID={`${testID}-divider-${index}`} />}
    </>
  );
}

function MenuTitle({ children, testID }: { children: string; testID: string }) {
  const { surface } = useAppTheme();
  return (
    <Text testID={testID} style={[styles.title, { color: surface.mutedText }]}>
      {children}
    </Text>
  );
}

function Divider({ testID }: { testID: string }) {
  const { surface } = useAppTheme();
  return <View testID={testID} style={[styles.divider, { backgroundColor: surface.border }]} />;
}

interface MenuRowProps {
  action: AnchoredMenuAction;
  isSelection: boolean;
  testID: string;
}

function MenuRow({ action, isSelection, testID }: MenuRowProps) {
  const { surface, isDark } = useAppTheme();
  const [hovered, setHovered] = useState(false);
  const { label, icon, onPress, destructive = false, disabled = false, selected = false } = action;
  const color = destructive ? surface.dangerText : surface.text;
  const highlight = isDark ? surface.muted : surface.appBackground;
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-checked={isSelection ? selected : undefined}
      disabled={disabled}
      onPress={(event) => {
        noteTap(event);
        onPress();
      }}
      onHoverIn={() => setHovered(true)}
      onHoverOut={() => setHovered(false)}
      style={({ pressed }) => [
        styles.row,
        !disabled && (pressed || hovered) && { backgroundColor: highlight },
        disabled && { opacity: 0.4 },
      ]}
    >
      {icon && <VelmarionIcon testID={`${testID}-icon`} name={icon} size={20} color={color} />}
      <Text style={[styles.label, { color }]}>{label}</Text>
      {isSelection && selected && (
        <View style={styles.check}>
          <VelmarionIcon testID={`${testID}-check`} name="check" size={20} color={surface.text} />
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  panel: { minWidth: 220, padding: PANEL_PADDING },
  // The list reaches into the panel's padding, so that dividers span its whole inner width.
  scroll: { flexGrow: 0, flexShrink: 1, marginHorizontal: -PANEL_PADDING },
  rows: { paddingHorizontal: PANEL_PADDING },
  divider: { height: 1, marginVertical: 6, marginHorizontal: -PANEL_PADDING },
  title: { fontSize: 13, fontWeight: '600', paddingHorizontal: 12, paddingTop: 8, paddingBottom: 6 },
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 12,
    borderRadius: 10,
    ...FOCUS_RING_INSIDE,
  },
  label: { flexShrink: 1, fontSize: 15, fontWeight: '500' },
  check: { marginLeft: 'auto' },
});
