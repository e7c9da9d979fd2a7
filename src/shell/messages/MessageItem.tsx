import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import type { AppLocale } from '@/locales/localeStore';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { RowIconTile } from '@/ui/rows/RowIconTile';
import { ROW_GAP, ROW_MIN_HEIGHT } from '@/ui/rows/rowStyles';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { type MessageListItem, pickLocale, type UserMessageType } from './message';
import { formatRelativeTime } from './relativeTime';

const TYPE_ICONS: Partial<Record<UserMessageType, VelmarionIconName>> = {
  promo: 'card_giftcard',
  announcement: 'notifications',
  reminder: 'notifications',
};

interface MessageItemProps {
  item: MessageListItem;
  locale: AppLocale;
  onPress: (item: MessageListItem) => void;
  /** Absent where no message is shown beside the list. */
  selected?: boolean;
}

export function MessageItem({ item, locale, onPress, selected }: MessageItemProps) {
  const { t } = useTranslation('messages');
  const { surface } = useAppTheme();
  const summary = item.summary && pickLocale(item.summary, locale).trim();
  const emphasis = item.read
    ? { fontWeight: '500' as const, color: surface.mutedText }
    : { fontWeight: '600' as const, color: surface.text };
  return (
    <PointerRowPressable
      testID={`msg-${item.id}`}
      accessibilityRole="button"
      selected={selected}
      onPress={() => onPress(item)}
      style={{
        flexDirection: 'row',
        gap: ROW_GAP,
        minHeight: ROW_MIN_HEIGHT,
        // The split list is inset already.
        paddingHorizontal: selected === undefined ? 16 : 12,
        paddingVertical: 12,
      }}
    >
      <RowIconTile
        testID="msg-icon-tile"
        icon={TYPE_ICONS[item.type] ?? 'mail'}
        color={item.read ? surface.mutedText : surface.text}
      />
      <View style={{ flex: 1, minWidth: 0, gap: 4 }}>
        <View style={{ flexDirection: 'row', gap: 8 }}>
          <Text
            testID="msg-title"
            numberOfLines={2}
            style={{ flex: 1, fontSize: 16, lineHeight: 22, ...emphasis }}
          >
            {pickLocale(item.title, locale).trim() || t('title')}
          </Text>
          {!item.read && (
            <View
              testID="unread-dot"
              style={{
                width: 8,
                height: 8,
                marginTop: 7,
                borderRadius: 4,
                backgroundColor: surface.destructive,
              }}
            />
          )}
        </View>
        {!!summary && (
          <Text numberOfLines={2} style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}>
            {summary}
          </Text>
        )}
        <Text numberOfLines={1} style={{ fontSize: 12, lineHeight: 16, color: surface.mutedForeground }}>
          {formatRelativeTime(item.createdAt, locale)}
        </Text>
      </View>
    </PointerRowPressable>
  );
}
