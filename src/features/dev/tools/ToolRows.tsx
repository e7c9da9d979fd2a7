import { Children, type ReactNode } from 'react';
import { View } from 'react-native';

import { chosenProps } from '@/platform/chosen/chosenProps';
import { PageButton } from '@/ui/buttons/PageButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { appCardStyle } from '@/ui/surfaces/appCardStyle';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { SmallHeading } from '../SmallHeading';

const MONO = { fontFamily: 'monospace', fontSize: 13, lineHeight: 18 };

export function Section({ title, children }: { title: string; children: ReactNode }) {
  const { surface, isDark } = useAppTheme();
  return (
    <View style={{ gap: 8 }}>
      <View style={{ paddingHorizontal: 4 }}>
        <SmallHeading>{title}</SmallHeading>
      </View>
      <View
        style={[
          appCardStyle(surface, isDark),
          { overflow: 'hidden', borderWidth: 1, borderColor: surface.border },
        ]}
      >
        {Children.toArray(children).map((row, index) => (
          <View key={index} style={index > 0 && { borderTopWidth: 1, borderColor: surface.border }}>
            {row}
          </View>
        ))}
      </View>
    </View>
  );
}

interface RowProps {
  label: string;
  value: string;
  mono?: boolean;
}

export function Row({ label, value, mono = false }: RowProps) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 16,
        minHeight: 44,
        padding: 12,
        paddingHorizontal: 16,
      }}
    >
      <Text style={{ fontSize: 15, color: surface.text }}>{label}</Text>
      <Text
        selectable
        numberOfLines={2}
        style={[{ flex: 1, fontSize: 15, textAlign: 'right', color: surface.mutedText }, mono && MONO]}
      >
        {value}
      </Text>
    </View>
  );
}

interface ActionRowProps {
  title: string;
  description?: string;
  /** For addresses. */
  monoDescription?: boolean;
  icon: VelmarionIconName;
  current?: boolean;
  disabled?: boolean;
  testID: string;
  onPress: () => void;
}

export function ActionRow({
  title,
  description,
  monoDescription = false,
  icon,
  current = false,
  disabled = false,
  testID,
  onPress,
}: ActionRowProps) {
  const { surface } = useAppTheme();
  return (
    <PageButton
      {...chosenProps(current)}
      testID={testID}
      disabled={disabled || current}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        minHeight: 56,
        paddingHorizontal: 16,
        paddingVertical: 10,
        opacity: current ? 0.6 : 1,
      }}
    >
      <View style={{ flex: 1, gap: 2 }}>
        <Text style={{ fontSize: 15, fontWeight: '500', color: surface.text }}>{title}</Text>
        {!!description && (
          <Text style={[{ fontSize: 13, lineHeight: 18, color: surface.mutedText }, monoDescription && MONO]}>
            {description}
          </Text>
        )}
      </View>
      <VelmarionIcon
        name={icon}
        size={20}
        color={current ? surface.primary : surface.mutedText}
        accessibilityLabel=""
      />
    </PageButton>
  );
}
