import { useRouter } from 'expo-router';
import { Suspense } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { RowIconTile } from '@/ui/rows/RowIconTile';
import { ROW_GAP, ROW_PADDING } from '@/ui/rows/rowStyles';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const ROW_HEIGHT = 64;

interface BasicsEntryRowProps {
  /** The screen that shows the row. */
  source: 'home' | 'explore';
}

/** The way to the letters and tones. */
export function BasicsEntryRow({ source }: BasicsEntryRowProps) {
  return (
    // Its texts may come in a download of their own.
    <Suspense fallback={<View style={{ height: ROW_HEIGHT }} />}>
      <Row source={source} />
    </Suspense>
  );
}

function Row({ source }: BasicsEntryRowProps) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const router = useRouter();
  const title = t('entry.title');
  const subtitle = t('entry.subtitle');
  return (
    <PointerRowPressable
      testID={`${source}-basics-entry`}
      accessibilityRole="button"
      accessibilityLabel={t('entry.rowLabel', { title, subtitle })}
      onPress={() => router.push(`/training/basics?from=${source}`)}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: ROW_GAP,
        minHeight: ROW_HEIGHT,
        paddingHorizontal: ROW_PADDING,
        paddingVertical: 8,
        borderRadius: 16,
      }}
    >
      <RowIconTile icon="abc" />
      <View style={{ flex: 1, minWidth: 0, gap: 2 }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
          <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: 16, color: surface.text }}>
            {title}
          </Text>
          <StatusBadge label={t('entry.badge')} />
        </View>
        <Text style={{ fontSize: 13, color: surface.mutedText }}>{subtitle}</Text>
      </View>
      <VelmarionIcon name="chevron_right" size={20} color={surface.mutedText} accessibilityLabel="" />
    </PointerRowPressable>
  );
}
