import { useState } from 'react';
import { View } from 'react-native';

import { toHant } from '@/locales/hant/loader';
import { useTranslation } from '@/locales/i18n';
import { type AppLocale, useDisplayLocale } from '@/locales/localeStore';
import { isSecondTap } from '@/ui/buttons/doubleTap';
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
  const displayLocale = useDisplayLocale();
  const sentAgo = formatRelativeTime(item.createdAt, locale);
  // A bold title may need a line more than the same one read, and the list below would jump.
  const [unreadHeight, setUnreadHeight] = useState(0);
  const summary = item.summary && pickLocale(item.summary, locale).trim();
  // Beside the list it is being read from the first frame.
  const isRead = item.read || selected === true;
  const emphasis = isRead
    ? { fontWeight: '500' as const, color: surface.mutedText }
    : { fontWeight: '600' as const, color: surface.text };
  return (
    <PointerRowPressable
      testID={`msg-${item.id}`}
      accessibilityRole="button"
      selected={selected}
      // The page may just have opened under the finger.
      onPress={(event) => !isSecondTap(event) && onPress(item)}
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
        color={isRead ? surface.mutedText : surface.text}
      />
      <View
        onLayout={isRead ? undefined : ({ nativeEvent }) => setUnreadHeight(nativeEvent.layout.height)}
        style={{ flex: 1, minWidth: 0, gap: 4, minHeight: isRead ? unreadHeight : undefined }}
      >
        <View style={{ flexDirection: 'row', gap: 8 }}>
          <Text
            testID="msg-title"
            numberOfLines={2}
            style={{ flex: 1, fontSize: 16, lineHeight: 22, ...emphasis }}
          >
            {pickLocale(item.title, locale).trim() || t('title')}
          </Text>
          {!isRead && (
            <View
              testID="unread-dot"
              role="img"
              aria-label={t('unread')}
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
          {displayLocale === 'zh-Hant' ? toHant(sentAgo) : sentAgo}
        </Text>
      </View>
    </PointerRowPressable>
  );
}
