import { Suspense, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { RowIconTile } from '@/ui/rows/RowIconTile';
import { ROW_GAP, ROW_MIN_HEIGHT, ROW_PADDING } from '@/ui/rows/rowStyles';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ListenStartSheet } from './start/ListenStartSheet';

const ROW_HEIGHT = 64;

/** The way from the home tab to a listening session. */
export function ListenEntryRow() {
  return (
    // Its texts may come in a download of their own.
    <Suspense fallback={<View style={{ height: ROW_HEIGHT }} />}>
      <Row />
    </Suspense>
  );
}

function Row() {
  const { t } = useTranslation('listen');
  const { surface } = useAppTheme();
  const [isOpen, setIsOpen] = useState(false);
  const title = t('title');
  const subtitle = t('entry.subtitle');
  return (
    <>
      <PointerRowPressable
        testID="listen-entry-row"
        accessibilityRole="button"
        accessibilityLabel={t('entry.rowLabel', { title, subtitle })}
        onPress={() => setIsOpen(true)}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: ROW_GAP,
          minHeight: Math.max(ROW_HEIGHT, ROW_MIN_HEIGHT),
          paddingHorizontal: ROW_PADDING,
          paddingVertical: 8,
          borderRadius: 16,
        }}
      >
        <RowIconTile icon="headphones" />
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
      <ListenStartSheet visible={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}
