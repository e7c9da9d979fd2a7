import { type ReactElement, type ReactNode, useEffect, useEffectEvent } from 'react';
import {
  ActivityIndicator,
  FlatList,
  type FlatListProps,
  RefreshControl,
  StyleSheet,
  View,
} from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { TextLink } from '@/ui/buttons/TextLink';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { EmptyState, ErrorState } from '@/ui/states/PageFlowState';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { PaneRowShell } from '../chrome/PaneRowShell';
import { useLargeTitleScrollRoot } from '../chrome/subpageScroll';
import { navigateTo } from '../routing/navigateTo';
import type { MessageListItem } from './message';
import { MessageItem } from './MessageItem';
import { messageRoute } from './messageTarget';
import { useMessagePages } from './useMessagePages';

const LOADING_ROW_HEIGHT = 44;

export type MessageListStatus = 'loading' | 'ready' | 'error';

interface MessageListProps {
  /** Shows exactly these instead of the user's. */
  items?: MessageListItem[];
  /** Opens a message where `onOpen` is absent. */
  routerPush?: (path: string) => void;
  onScroll?: FlatListProps<MessageListItem>['onScroll'];
  /** Draws what stands above the list; gets the button that marks all read, where there is anything to mark. */
  renderHeader?: (markAllRead: ReactNode) => ReactElement | null;
  /** The message that shows beside the list, or null for none. Absent where the list stands alone. */
  selectedId?: string | null;
  onOpen?: (item: MessageListItem) => void;
  onItemsChange?: (items: MessageListItem[], status: MessageListStatus) => void;
}

export function MessageList({
  items: fixedItems,
  routerPush = navigateTo,
  onScroll,
  renderHeader = (markAllRead) => <>{markAllRead}</>,
  selectedId,
  onOpen,
  onItemsChange,
}: MessageListProps) {
  const { t } = useTranslation('messages');
  const locale = useLocaleStore((state) => state.locale);
  const column = useColumnScrollStyles();
  const root = useLargeTitleScrollRoot();
  const pages = useMessagePages(fixedItems);
  const { items, hasFailed, running } = pages;
  const isSplit = selectedId !== undefined;

  let status: MessageListStatus = hasFailed && items.length === 0 ? 'error' : 'ready';
  if (running === 'first') status = 'loading';
  const rows = status === 'ready' ? items : [];

  const reportItems = useEffectEvent(() => onItemsChange?.(items, status));
  useEffect(() => reportItems(), [items, status]);

  const markSelected = useEffectEvent(() => {
    const selected = items.find(({ id }) => id === selectedId);
    if (selected && !selected.read && !pages.wasMarked(selected.id)) pages.markRead(selected.id);
  });
  useEffect(() => markSelected(), [items, selectedId]);

  const open = (item: MessageListItem) => {
    pages.markRead(item.id);
    if (onOpen) onOpen(item);
    else routerPush(messageRoute(item));
  };
  const markAllRead = items.length > 0 && (
    <View>
      <TextLink testID="mark-all-read" onPress={pages.markAllRead}>
        {t('markAllRead')}
      </TextLink>
    </View>
  );

  return (
    <>
      <FlatList
        {...root.scrollRootProps}
        testID="messages-list"
        data={rows}
        keyExtractor={({ id }) => id}
        renderItem={({ item, index }) => (
          <PaneRowShell
            index={index}
            inset={isSplit ? undefined : 0}
            selected={item.id === selectedId}
            prevSelected={isSplit && rows[index - 1]?.id === selectedId}
          >
            <MessageItem
              item={item}
              locale={locale}
              onPress={open}
              selected={isSplit ? item.id === selectedId : undefined}
            />
          </PaneRowShell>
        )}
        ListHeaderComponent={renderHeader(markAllRead)}
        ListEmptyComponent={
          isSplit && status === 'ready' ? null : <StateSheet status={status} onRetry={pages.refetch} />
        }
        ListFooterComponent={rows.length > 0 ? <SheetEnd isLoading={running === 'more'} /> : null}
        ListFooterComponentStyle={rows.length > 0 && { flexGrow: 1 }}
        style={[{ flex: 1 }, column.style]}
        contentContainerStyle={[root.contentFill, { paddingTop: 8 }, column.contentContainerStyle]}
        refreshControl={
          fixedItems ? undefined : (
            <RefreshControl refreshing={running === 'refresh'} onRefresh={pages.refetch} />
          )
        }
        onEndReachedThreshold={0.35}
        onEndReached={pages.loadMore}
        onScroll={onScroll}
        scrollEventThrottle={16}
      />
      {root.headerProbe}
    </>
  );
}

function StateSheet({ status, onRetry }: { status: MessageListStatus; onRetry: () => void }) {
  const { t } = useTranslation('messages');
  const { surface } = useAppTheme();
  return (
    <PageSheet testID="messages-state-sheet" style={{ flexGrow: 1 }}>
      {status === 'loading' && (
        <View style={{ paddingVertical: 48, alignItems: 'center' }}>
          <ActivityIndicator color={surface.mutedText} accessibilityLabel={t('loading')} />
        </View>
      )}
      {status === 'error' && <ErrorState placement="sheet" title={t('errorLoad')} onRetry={onRetry} />}
      {status === 'ready' && (
        <EmptyState placement="sheet" icon="inbox" title={t('empty')} description={t('emptyHint')} />
      )}
    </PageSheet>
  );
}

/**
 * The end of the sheet that the rows stand on. As high while it loads as before: a list that grows or shrinks at its end
 * asks for the next page anew, so one that fails would be asked for without end.
 */
function SheetEnd({ isLoading }: { isLoading: boolean }) {
  const { t } = useTranslation('messages');
  const { surface } = useAppTheme();
  const { tier } = useWindowSize();
  const { bottom } = useSafeAreaInsets();
  const radius = tier === 'compact' ? 0 : borderRadius.sheet;
  return (
    <View
      testID="messages-footer"
      style={{
        flexGrow: 1,
        minHeight: LOADING_ROW_HEIGHT + bottom,
        backgroundColor: surface.cardBackground,
        borderBottomLeftRadius: radius,
        borderBottomRightRadius: radius,
      }}
    >
      {isLoading && (
        <View style={styles.loadingRow}>
          <ActivityIndicator aria-hidden size="small" color={surface.mutedText} />
          <Text style={{ fontSize: 14, color: surface.mutedText }}>{t('loadMore')}</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  loadingRow: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: LOADING_ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
  },
});
