import type { ComponentProps } from 'react';
import { View } from 'react-native';

import { VelmarionIcon, type VelmarionIconName } from '../icons/VelmarionIcon';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';
import { PointerRowPressable } from './PointerRowPressable';
import { RowIconTile } from './RowIconTile';
import { ROW_GAP, ROW_PADDING } from './rowStyles';
import { StatusBadge } from './StatusBadge';

export const ENTRY_ROW_HEIGHT = 64;

interface EntryRowProps extends Omit<ComponentProps<typeof PointerRowPressable>, 'children'> {
  icon: VelmarionIconName;
  title: string;
  subtitle?: string;
  /** Where a longer subtitle ends. */
  subtitleLines?: number;
  subtitleFont?: string;
  badge?: string;
}

/** Leads to a part of the app. `style` may change its height and padding. */
export function EntryRow(props: EntryRowProps) {
  const { icon, title, subtitle, subtitleLines, subtitleFont, badge, style, ...row } = props;
  const { surface } = useAppTheme();
  return (
    <PointerRowPressable
      accessibilityRole="button"
      {...row}
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          gap: ROW_GAP,
          minHeight: ENTRY_ROW_HEIGHT,
          paddingHorizontal: ROW_PADDING,
          paddingVertical: 8,
          borderRadius: 16,
        },
        style,
      ]}
    >
      <RowIconTile icon={icon} />
      <View style={{ flex: 1, minWidth: 0, gap: 2 }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
          <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: 16, color: surface.text }}>
            {title}
          </Text>
          {!!badge && <StatusBadge label={badge} />}
        </View>
        {!!subtitle && (
          <Text
            numberOfLines={subtitleLines}
            style={{
              fontSize: 13,
              color: surface.mutedText,
              ...(subtitleFont && { fontFamily: subtitleFont }),
            }}
          >
            {subtitle}
          </Text>
        )}
      </View>
      <VelmarionIcon name="chevron_right" size={20} color={surface.mutedText} accessibilityLabel="" />
    </PointerRowPressable>
  );
}
