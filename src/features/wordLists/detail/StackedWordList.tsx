import { FlatList, RefreshControl, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useSubpageScroll } from '@/shell/chrome/subpageScroll';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { EmptyState } from '@/ui/states/PageFlowState';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import { WordListEntryRow } from '../entries/WordListEntryRow';
import { PrimaryAction, primaryActionOf, SelectBar, SheetEnd } from './ListParts';
import { ListTopBar } from './ListTopBar';
import type { WordListView } from './useWordListView';
import { WordListDetailHeader } from './WordListDetailHeader';

/** A list in one column, whose words open in place. */
export function StackedWordList({ view }: { view: WordListView }) {
  const { entries, pages, running, select, selected } = view;
  const column = useColumnScrollStyles();
  const scroll = useSubpageScroll();
  const hasEntries = entries.length > 0;
  return (
    <>
      <ListTopBar view={view} scroll={scroll} />
      <FlatList
        testID="word-list-entries"
        data={entries}
        keyExtractor={({ id }) => id}
        renderItem={({ item, index }) => {
          const isExpanded = !select.isOn && item.id === selected?.id;
          return (
            <WordListEntryRow
              {...view.wordOf(item)}
              index={index}
              isExpanded={isExpanded}
              onToggleExpand={() => view.press(item)}
              onLongPress={view.longPressOf(item)}
              knownToggle={view.knownToggleOf(item)}
              selection={select.selectionOf(item)}
            />
          );
        }}
        ListHeaderComponent={
          <WordListDetailHeader {...view.header} layout="stack" onTitleLayout={scroll.onTitleLayout} />
        }
        ListEmptyComponent={<NoWords query={view.query} />}
        ListFooterComponent={hasEntries ? <SheetEnd isLoading={running === 'more'} /> : null}
        ListFooterComponentStyle={hasEntries && { flexGrow: 1 }}
        style={[{ flex: 1 }, column.style]}
        contentContainerStyle={[{ flexGrow: 1 }, column.contentContainerStyle]}
        keyboardShouldPersistTaps="handled"
        refreshControl={<RefreshControl refreshing={running === 'refresh'} onRefresh={pages.refresh} />}
        onEndReachedThreshold={0.3}
        onEndReached={pages.loadMore}
        onScroll={scroll.onScroll}
        scrollEventThrottle={16}
      />
      <FooterBar view={view} />
    </>
  );
}

function NoWords({ query }: { query: string }) {
  const { t } = useTranslation('word-lists');
  return (
    <PageSheet style={{ flexGrow: 1 }}>
      <EmptyState
        testID="word-list-empty"
        placement="sheet"
        icon="search_off"
        title={query ? t('empty.noSearchResult', { query }) : t('empty.noWords')}
      />
    </PageSheet>
  );
}

function FooterBar({ view }: { view: WordListView }) {
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const isPhone = view.layout === 'phone';
  if (!view.select.isOn && primaryActionOf(view) === null) return null;
  return (
    <ToastAnchorView
      testID="word-list-bar"
      style={{
        paddingHorizontal: 20,
        paddingTop: 12,
        paddingBottom: Math.max(insets.bottom, 12),
        backgroundColor: isPhone ? surface.cardBackground : surface.appBackground,
      }}
    >
      <View>{view.select.isOn ? <SelectBar view={view} /> : <PrimaryAction view={view} />}</View>
    </ToastAnchorView>
  );
}
