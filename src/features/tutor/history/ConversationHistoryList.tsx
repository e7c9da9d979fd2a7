import { useEffect, useRef, useState } from 'react';
import { FlatList, RefreshControl, View } from 'react-native';
import { useStore } from 'zustand';

import { useTranslation } from '@/locales/i18n';
import { useNearestFocus } from '@/platform/focusInside/useNearestFocus';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { BareButton } from '@/ui/buttons/BareButton';
import { appAlert } from '@/ui/dialog/appAlert';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { useLongPressMenu } from '@/ui/menu/useLongPressMenu';
import { EmptyState, ErrorState, LoadingState } from '@/ui/states/PageFlowState';
import { Spinner } from '@/ui/states/Spinner';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useConversationStore } from '../stores/conversationStore';
import type { ConversationListItem } from '../types';
import { HistoryRow } from './HistoryRow';
import { createHistory } from './historyStore';

interface ConversationHistoryListProps {
  /** Each new value reads the list again. Nothing is read before there is one. */
  refreshKey?: number;
  /** Beside the chat, not in the drawer. */
  inPane?: boolean;
  onSelect: (id: string) => void;
  onNew: () => void;
  onOpenManager: () => void;
  onOpenSettings: () => void;
}

/** The learner's conversations, and the ways to what belongs to them. */
export function ConversationHistoryList({
  refreshKey,
  inPane = false,
  onSelect,
  onNew,
  onOpenManager,
  onOpenSettings,
}: ConversationHistoryListProps) {
  const { t } = useTranslation(['conversation', 'common']);
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const [history] = useState(createHistory);
  const { phase } = useStore(history.store);
  const content = useRef<View>(null);
  useNearestFocus(content);
  useEffect(() => history.close, [history]);
  useEffect(() => {
    if (refreshKey !== undefined) void history.reload();
  }, [history, refreshKey]);

  return (
    <View ref={content} style={{ flex: 1, paddingHorizontal: 8, paddingTop: inPane ? 8 : insets.top + 12 }}>
      <HistoryAction testID="conversation-drawer-new" icon="add" label={t('history.new')} onPress={onNew} />
      <HistoryAction
        testID="conversation-drawer-seed-manager"
        icon="edit_note"
        label={t('promptSeed.manager.title')}
        onPress={onOpenManager}
      />
      <Text
        accessibilityRole="header"
        aria-level={inPane ? 2 : 1}
        style={{
          marginTop: 16,
          marginBottom: 4,
          paddingHorizontal: 12,
          fontSize: 13,
          fontWeight: '600',
          color: surface.mutedText,
        }}
      >
        {t('history.title')}
      </Text>
      <View style={{ flex: 1 }}>
        {phase === 'loading' && <LoadingState testID="conversation-drawer-loading" />}
        {phase === 'failed' && (
          <ErrorState
            testID="conversation-drawer-error"
            placement="sheet"
            title={t('history.loadFailed')}
            onRetry={() => void history.retry()}
          />
        )}
        {phase === 'ready' && <Conversations history={history} inPane={inPane} onSelect={onSelect} />}
      </View>
      <Hairline />
      <View style={{ paddingTop: 4, paddingBottom: insets.bottom + 8 }}>
        <HistoryAction
          testID="conversation-drawer-settings"
          icon="settings"
          label={t('settings.title')}
          onPress={onOpenSettings}
        />
      </View>
    </View>
  );
}

interface ConversationsProps {
  history: ReturnType<typeof createHistory>;
  inPane: boolean;
  onSelect: (id: string) => void;
}

function Conversations({ history, inPane, onSelect }: ConversationsProps) {
  const { t } = useTranslation(['conversation', 'common']);
  const { surface } = useAppTheme();
  const { items, isRefreshing, isLoadingMore } = useStore(history.store);
  const activeConversationId = useConversationStore((state) => state.activeConversationId);

  function confirmDelete(item: ConversationListItem) {
    appAlert(t('history.deleteTitle'), t('history.deleteMessage'), [
      { text: t('common:cancel'), style: 'cancel' },
      { text: t('common:delete'), style: 'destructive', onPress: () => void history.remove(item) },
    ]);
  }
  const rowMenu = useLongPressMenu<ConversationListItem>({
    testID: 'conversation-row-menu',
    actionsOf: (item) => [
      { label: t('common:delete'), icon: 'delete', destructive: true, onPress: () => confirmDelete(item) },
    ],
  });
  const openMenu = inPane ? rowMenu.open : undefined;

  return (
    <>
      <FlatList
        testID="conversation-drawer-list"
        data={items}
        keyExtractor={({ id }) => id}
        extraData={activeConversationId}
        showsVerticalScrollIndicator={!inPane}
        contentContainerStyle={{ flexGrow: 1, paddingBottom: 8 }}
        onEndReached={() => void history.loadMore()}
        onEndReachedThreshold={0.4}
        refreshControl={
          <RefreshControl
            refreshing={isRefreshing}
            onRefresh={() => void history.refresh()}
            tintColor={surface.mutedText}
          />
        }
        renderItem={({ item }) => (
          <HistoryRow
            item={item}
            selected={item.id === activeConversationId}
            onPress={() => onSelect(item.id)}
            onDelete={() => confirmDelete(item)}
            onLongPress={openMenu && ((x, y) => openMenu(item, x, y))}
          />
        )}
        ListEmptyComponent={
          <EmptyState
            testID="conversation-drawer-empty"
            placement="sheet"
            icon="history"
            title={t('history.empty')}
          />
        }
        ListFooterComponent={
          isLoadingMore ? <Spinner testID="conversation-drawer-loading-more" style={{ margin: 12 }} /> : null
        }
      />
      {rowMenu.menu}
    </>
  );
}

interface HistoryActionProps {
  icon: VelmarionIconName;
  label: string;
  onPress: () => void;
  testID: string;
}

function HistoryAction({ icon, label, onPress, testID }: HistoryActionProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={label}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        minHeight: 44,
        paddingHorizontal: 12,
        borderRadius: 16,
      }}
    >
      <VelmarionIcon name={icon} size={20} color={surface.text} accessibilityLabel="" />
      <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: 15, fontWeight: '600', color: surface.text }}>
        {label}
      </Text>
    </BareButton>
  );
}
