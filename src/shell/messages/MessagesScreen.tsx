import { useLocalSearchParams, useNavigation, useRouter } from 'expo-router';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { ListDetailFrame } from '@/ui/layout/listDetail';
import { useListDetailSplit } from '@/ui/layout/wideLayouts';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { EmptyState, LoadingState } from '@/ui/states/PageFlowState';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useTierRearrange } from '../chrome/splitHooks';
import { type SubpageScroll, useSubpageScroll } from '../chrome/subpageScroll';
import { SubpageTopBar } from '../chrome/SubpageTopBar';
import { navigateTo } from '../routing/navigateTo';
import { AppWebView } from '../webView/AppWebView';
import type { MessageListItem } from './message';
import { MessageList, type MessageListStatus } from './MessageList';
import { messageDetailWebPath, messagePanePath, messageRoute, pickActiveMessage } from './messageTarget';

interface ShownList {
  items: MessageListItem[];
  status: MessageListStatus;
}

/** The user's messages; on wide windows with the chosen one beside them. */
export function MessagesScreen() {
  const { t } = useTranslation('messages');
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  const split = useListDetailSplit();
  const router = useRouter();
  const navigation = useNavigation();
  const params = useLocalSearchParams<{ id?: string | string[] }>();
  const scroll = useSubpageScroll();
  const [list, setList] = useState<ShownList>({ items: [], status: 'loading' });
  const autoSelectedId = useRef<string | null>(null);

  const routeId = [params.id].flat()[0];
  const active = pickActiveMessage(list.items, routeId);
  const activeId = active?.id;

  const selectFirst = useEffectEvent((id: string) => {
    autoSelectedId.current = id;
    router.setParams({ id });
  });
  useEffect(() => {
    if (split && activeId !== undefined && !routeId) selectFirst(activeId);
  }, [split, activeId, routeId]);

  useTierRearrange(split, ({ shrinking }) => {
    const isChosen = active && active.id === routeId && active.id !== autoSelectedId.current;
    if (shrinking && isChosen && navigation.isFocused()) {
      router.push(`/webview${messagePanePath(active)}`);
    }
  });

  const open = (item: MessageListItem) => {
    if (messageDetailWebPath(item) === null) {
      navigateTo(messageRoute(item));
      return;
    }
    autoSelectedId.current = null;
    router.setParams({ id: item.id });
    // Not at once: the browser's Back returns to the list's address as it is then, and the choice belongs in it.
    if (!split) setTimeout(() => navigateTo(messageRoute(item)));
  };

  return (
    <View style={{ flex: 1, backgroundColor: surface.appBackground }}>
      <SubpageTopBar
        mode="list"
        testID="messages-header"
        title={t('title')}
        titleVisible={scroll.titleVisible}
        scrolled={scroll.scrolled}
      />
      <ListDetailFrame
        testID="messages"
        split={split}
        list={
          <MessageList
            // Another language is another list.
            key={locale}
            selectedId={split ? (activeId ?? null) : undefined}
            onScroll={scroll.onScroll}
            renderHeader={(markAllRead) => <ListTitle scroll={scroll}>{markAllRead}</ListTitle>}
            onOpen={open}
            onItemsChange={(items, status) => setList({ items, status })}
          />
        }
        detail={
          active ? (
            <AppWebView key={active.id} path={messagePanePath(active)} />
          ) : (
            <NoDetail status={list.status} />
          )
        }
      />
    </View>
  );
}

function ListTitle({ scroll, children }: { scroll: SubpageScroll; children: ReactNode }) {
  const { t } = useTranslation('messages');
  return (
    <View
      onLayout={scroll.onTitleLayout}
      style={{
        flexDirection: 'row',
        flexWrap: 'wrap', // a narrow list pane has no room for both
        alignItems: 'center',
        gap: 12,
        marginHorizontal: 20,
        marginBottom: 24,
      }}
    >
      <NumberHero title={t('title')} style={{ flexGrow: 1, flexShrink: 1 }} />
      {children}
    </View>
  );
}

function NoDetail({ status }: { status: MessageListStatus }) {
  const { t } = useTranslation('messages');
  if (status === 'loading') return <LoadingState testID="messages-detail-loading" />;
  if (status === 'error') {
    return <EmptyState testID="messages-detail-error" icon="cloud_off" title={t('errorLoad')} />;
  }
  return (
    <EmptyState testID="messages-detail-empty" icon="inbox" title={t('empty')} description={t('emptyHint')} />
  );
}
