import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { BareButton } from '../buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '../icons/VelmarionIcon';
import { FOCUS_RING_INSIDE } from '../rows/rowStyles';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';

interface ToolCardFrameProps {
  icon: VelmarionIconName;
  label: string;
  /** A short note beside the label. */
  meta?: string;
  error?: boolean;
  /** Its content is still on its way. */
  pending?: boolean;
  /** Counts when the card appears. */
  defaultOpen?: boolean;
  testID?: string;
  children?: ReactNode;
}

/** A card that opens and closes under its header. */
export function ToolCardFrame({
  icon,
  label,
  meta,
  error = false,
  pending = false,
  defaultOpen = true,
  testID,
  children,
}: ToolCardFrameProps) {
  const { surface } = useAppTheme();
  const [isOpen, setOpen] = useState(defaultOpen);
  const borderColor = error ? surface.destructive : surface.border;
  return (
    <View
      testID={testID}
      style={{
        overflow: 'hidden',
        borderRadius: 16,
        borderWidth: 1,
        borderColor,
        backgroundColor: surface.cardBackground,
      }}
    >
      <BareButton
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 8,
          minHeight: 44,
          paddingHorizontal: 14,
          paddingVertical: 10,
          ...FOCUS_RING_INSIDE,
          borderRadius: 15,
        }}
      >
        <VelmarionIcon
          name={icon}
          size={18}
          color={error ? surface.destructive : surface.primary}
          accessibilityLabel=""
        />
        <Text
          numberOfLines={1}
          style={[
            { fontSize: 14, fontWeight: '600', color: surface.text },
            // A long pill wraps before the label is cut.
            meta ? { flexShrink: 0, maxWidth: '60%' } : { flex: 1 },
          ]}
        >
          {label}
        </Text>
        {!!meta && (
          <View
            style={{
              flexShrink: 1,
              marginLeft: 'auto',
              paddingHorizontal: 8,
              paddingVertical: 2,
              borderRadius: 999,
              backgroundColor: error ? surface.dangerBackground : surface.muted,
              opacity: pending && !error ? 0.6 : 1,
            }}
          >
            <Text style={{ fontSize: 12, color: error ? surface.dangerText : surface.mutedText }}>
              {meta}
            </Text>
          </View>
        )}
        <VelmarionIcon
          name={isOpen ? 'expand_more' : 'chevron_right'}
          size={18}
          color={surface.mutedText}
          accessibilityLabel=""
        />
      </BareButton>
      {isOpen && (
        <View style={{ padding: 14, borderTopWidth: 1, borderTopColor: borderColor }}>{children}</View>
      )}
    </View>
  );
}
