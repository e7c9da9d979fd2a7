import { View } from 'react-native';

import { PageButton } from '@/ui/buttons/PageButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { EntryRow } from '@/ui/rows/EntryRow';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface AiToolProps {
  icon: VelmarionIconName;
  title: string;
  subtitle: string;
  onPress: () => void;
  /** For what can be fetched while the finger is still down. */
  onPressIn?: () => void;
  testID?: string;
}

const BADGE = 'AI';

export function AiToolRow({ icon, title, subtitle, onPress, onPressIn }: AiToolProps) {
  return (
    <EntryRow
      icon={icon}
      title={title}
      subtitle={subtitle}
      subtitleLines={1}
      badge={BADGE}
      accessibilityLabel={`${title}, ${subtitle}`}
      onPress={onPress}
      onPressIn={onPressIn}
      style={{ paddingHorizontal: 12 }}
    />
  );
}

export function AiToolCard({ icon, title, subtitle, cta, testID, ...press }: AiToolProps & { cta: string }) {
  const { surface } = useAppTheme();
  return (
    <PageButton
      {...press}
      testID={testID}
      accessibilityLabel={title}
      style={({ pressed }) => ({
        flex: 1,
        minWidth: 0,
        minHeight: 236,
        gap: 12,
        padding: 24,
        borderRadius: 24,
        backgroundColor: pressed ? surface.pressedBackground : surface.cardBackground,
      })}
    >
      <LargeIconTile icon={icon} />
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 }}>
        <Text style={[displayTypography.title, { flexShrink: 1, color: surface.text }]}>{title}</Text>
        <StatusBadge label={BADGE} />
      </View>
      <Text style={{ flexGrow: 1, fontSize: 14, lineHeight: 20, color: surface.mutedText }}>{subtitle}</Text>
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          alignSelf: 'flex-start',
          gap: 4,
          height: 40,
          paddingLeft: 16,
          paddingRight: 10,
          borderRadius: 20,
          backgroundColor: surface.text,
        }}
      >
        <Text style={{ fontSize: 14, fontWeight: '600', color: surface.appBackground }}>{cta}</Text>
        <VelmarionIcon name="chevron_right" size={18} color={surface.appBackground} accessibilityLabel="" />
      </View>
    </PageButton>
  );
}

export function LargeIconTile({ icon }: { icon: VelmarionIconName }) {
  const { surface } = useAppTheme();
  return (
    <View
      aria-hidden
      style={{
        width: 56,
        height: 56,
        borderRadius: 16,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: surface.muted,
      }}
    >
      <VelmarionIcon name={icon} size={28} color={surface.text} accessibilityLabel="" />
    </View>
  );
}
