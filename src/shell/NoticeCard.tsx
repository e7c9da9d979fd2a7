import type { ReactNode } from 'react';
import { View } from 'react-native';

import { BareButton } from '@/ui/buttons/BareButton';
import { IconButton } from '@/ui/buttons/IconButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { appCardStyle } from '@/ui/surfaces/appCardStyle';
import { useAppTheme } from '@/ui/theme/useAppTheme';

export const NOTICE_HEIGHT = 44;

interface NoticeCardProps {
  icon: VelmarionIconName;
  /** A text. */
  children: ReactNode;
  /** Without it the notice only tells something. */
  onPress?: () => void;
  role?: 'button' | 'link';
  accessibilityHint?: string;
  /** The button at the end that removes the notice. */
  dismiss?: { label: string; onPress: () => void };
  testID: string;
  mainTestID?: string;
}

/** A notice in one row on a screen. */
export function NoticeCard({
  icon,
  children,
  onPress,
  role = 'button',
  accessibilityHint,
  dismiss,
  testID,
  mainTestID,
}: NoticeCardProps) {
  const { surface, isDark } = useAppTheme();
  return (
    <View
      testID={testID}
      style={[
        appCardStyle(surface, isDark),
        {
          flexDirection: 'row',
          alignItems: 'center',
          minHeight: NOTICE_HEIGHT,
          paddingRight: dismiss ? 0 : 4,
        },
      ]}
    >
      <BareButton
        testID={mainTestID}
        accessibilityRole={onPress && role}
        accessibilityHint={accessibilityHint}
        disabled={!onPress}
        onPress={onPress}
        style={({ pressed }) => ({
          flex: 1,
          minWidth: 0,
          minHeight: NOTICE_HEIGHT,
          flexDirection: 'row',
          alignItems: 'center',
          gap: 10,
          paddingLeft: 14,
          paddingRight: 8,
          paddingVertical: 8,
          borderRadius: 16,
          opacity: pressed ? 0.7 : 1,
        })}
      >
        <VelmarionIcon name={icon} size={18} color={surface.primaryAccent} accessibilityLabel="" />
        <View style={{ flex: 1, minWidth: 0 }}>{children}</View>
        {onPress && (
          <VelmarionIcon name="chevron_right" size={18} color={surface.mutedText} accessibilityLabel="" />
        )}
      </BareButton>
      {dismiss && (
        <IconButton
          icon="close"
          testID={`${testID}-dismiss`}
          accessibilityLabel={dismiss.label}
          onPress={dismiss.onPress}
        />
      )}
    </View>
  );
}
