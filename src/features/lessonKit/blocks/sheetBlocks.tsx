/** Small pieces that stand on a card's sheet. */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { toggleButtonProps } from '@/platform/toggleButton/toggleButtonProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

export { Hairline as SheetDivider } from '@/ui/surfaces/Hairline';

export function CardExplanation({ children }: { children?: ReactNode }) {
  const { surface } = useAppTheme();
  if (!children) return null;
  return (
    <Text
      testID="course-v3-card-explanation"
      style={{ fontSize: 16, lineHeight: 24, color: surface.mutedText }}
    >
      {children}
    </Text>
  );
}

type TipKind = 'tip' | 'info' | 'warning';

const TIP_ICONS: Record<TipKind, VelmarionIconName> = {
  tip: 'lightbulb',
  info: 'info',
  warning: 'error_outline',
};

interface CardTipProps {
  kind: TipKind;
  title: string;
  children: ReactNode;
  testID?: string;
}

export function CardTip({ kind, title, children, testID }: CardTipProps) {
  const { surface } = useAppTheme();
  const isWarning = kind === 'warning';
  return (
    <View testID={testID} accessibilityRole="summary" style={{ gap: 4 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
        <VelmarionIcon
          name={TIP_ICONS[kind]}
          size={16}
          color={isWarning ? surface.warningText : surface.mutedText}
          accessibilityLabel=""
        />
        <Text
          style={{
            flexShrink: 1,
            fontSize: 15,
            fontWeight: '600',
            color: isWarning ? surface.warningText : surface.text,
          }}
        >
          {title}
        </Text>
      </View>
      <Text style={{ fontSize: 15, lineHeight: 24, color: surface.mutedText }}>{children}</Text>
    </View>
  );
}

export function SectionLabel({ children }: { children: ReactNode }) {
  const { surface } = useAppTheme();
  return <Text style={{ fontSize: 13, fontWeight: '600', color: surface.mutedText }}>{children}</Text>;
}

interface TogglePressableProps {
  active: boolean;
  onPress: () => void;
  children: ReactNode;
  testID?: string;
}

export function TogglePressable({ active, onPress, children, testID }: TogglePressableProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      {...toggleButtonProps(active)}
      hitSlop={{ top: 5, bottom: 5 }}
      onPress={onPress}
      style={{
        alignSelf: 'flex-start',
        height: 34,
        justifyContent: 'center',
        paddingHorizontal: 15,
        borderRadius: 999,
        borderWidth: 1,
        borderColor: active ? surface.text : surface.border,
        backgroundColor: active ? surface.text : surface.cardBackground,
      }}
    >
      <Text
        numberOfLines={1}
        style={{
          fontSize: 13,
          fontWeight: active ? '600' : '400',
          color: active ? surface.appBackground : surface.mutedText,
        }}
      >
        {children}
      </Text>
    </BareButton>
  );
}

export function TrainerIntro({ children }: { children: ReactNode }) {
  const { surface } = useAppTheme();
  return (
    <Text style={{ fontSize: 16, lineHeight: 24, fontWeight: '600', color: surface.text }}>{children}</Text>
  );
}
