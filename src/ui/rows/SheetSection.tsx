import { Children, Fragment, isValidElement, type ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';
import { GroupedRowDivider } from './groupedRows';
import { ROW_GAP, ROW_MIN_HEIGHT, ROW_PADDING } from './rowStyles';

interface SheetSectionProps {
  title?: string;
  description?: string;
  /** After the title. */
  trailing?: ReactNode;
  children?: ReactNode;
  testID?: string;
}

/** A titled group of rows. The sheet or card around it gives the fill. */
export function SheetSection({ title, description, trailing, children, testID }: SheetSectionProps) {
  const { surface } = useAppTheme();
  const hasTitleLine = !!title || !!trailing;
  return (
    <View testID={testID}>
      {(hasTitleLine || !!description) && (
        <View style={{ gap: 4, paddingHorizontal: ROW_PADDING, paddingTop: 8, paddingBottom: 4 }}>
          {hasTitleLine && (
            <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
              {!!title && (
                <Text
                  accessibilityRole="header"
                  aria-level={2}
                  style={{ flexShrink: 1, fontSize: 14, fontWeight: '600', color: surface.mutedText }}
                >
                  {title}
                </Text>
              )}
              {trailing}
            </View>
          )}
          {!!description && (
            <Text style={{ fontSize: 12, lineHeight: 18, color: surface.mutedText }}>{description}</Text>
          )}
        </View>
      )}
      {Children.toArray(children).map((row, index) => (
        <Fragment key={isValidElement(row) ? row.key : index}>
          {index > 0 && <GroupedRowDivider />}
          {row}
        </Fragment>
      ))}
    </View>
  );
}

interface SettingItemProps {
  label: string;
  description?: string;
  control?: ReactNode;
}

/** A line with a control at its end. */
export function SettingItem({ label, description, control }: SettingItemProps) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        gap: ROW_GAP,
        minHeight: ROW_MIN_HEIGHT,
        paddingHorizontal: ROW_PADDING,
        paddingVertical: 8,
      }}
    >
      <View style={{ flex: 1, minWidth: 0 }}>
        <Text className="text-sm font-medium text-typography-900">{label}</Text>
        {!!description && (
          <Text className="text-xs mt-0.5" style={{ color: surface.mutedText }}>
            {description}
          </Text>
        )}
      </View>
      {control}
    </View>
  );
}
