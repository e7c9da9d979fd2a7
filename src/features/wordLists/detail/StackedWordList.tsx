import { memo, useRef } from 'react';
import { FlatList, RefreshControl, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useSubpageScroll } from '@/shell/chrome/subpageScroll';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { SMALL_STEPS } from '@/ui/layout/layoutConstants';
import { useScrollToRow } from '@/ui/layout/useScrollToRow';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { EmptyState, InlineErrorBanner, LoadingState } from '@/ui/states/PageFlowState';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import { WordListEntryRow } from '../entries/WordListEntryRow';
import type { WordListEntry } from '../types';
import { entryInputs, type EntryState } from './entryInputs';
import { PrimaryAction, primaryActionOf, SelectBar, SheetEnd } from './ListParts';
import { ListTopBar } from './ListTopBar';
import type { Emptiness, WordListView } from './useWordListView';
import { WordListDetailHeader } from './WordListDetailHeader';

const GAP_ABOVE_ROW = 8;

/** A list in one column, whose words open in place. */
export function StackedWordList({ view }: { view: WordListView }) {
  const { entries, pages, running, select, selected } = view;
  const column = useColumnScrollStyles();
  const scroll = useSubpageScroll();
  const rows = useRef<FlatList<WordListEntry>>(null);
  // A narrower window has taken the place of one with the word beside the list.
  const onScrollToIndexFailed = useScrollToRow(rows, {
    index: entries.findIndex(({ id }) => id === selected?.id),
    place: { viewPosition: 0, viewOffset: GAP_ABOVE_ROW },
  });
  const hasEntries = entries.length > 0;
  return (
    <>
      <ListTopBar view={view} scroll={scroll} />
      <FlatList
        testID="word-list-entries"
        ref={rows}
        data={entries}
        keyExtractor={({ id }) => id}
        renderItem={({ item, index }) => (
          <Row {...view.stateOf(item)} index={index} isExpanded={!select.isOn && item.id === selected?.id} />
        )}
        ListHeaderComponent={
          <WordListDetailHeader {...view.header} layout="stack" onTitleLayout={scroll.onTitleLayout} />
        }
        ListEmptyComponent={<NoWords emptiness={view.emptiness} />}
        ListFooterComponent={hasEntries ? <SheetEnd isLoading={running === 'more'} /> : null}
        ListFooterComponentStyle={hasEntries && { flexGrow: 1 }}
        style={[{ flex: 1 }, column.style]}
        contentContainerStyle={[{ flexGrow: 1 }, column.contentContainerStyle]}
        keyboardShouldPersistTaps="handled"
        refreshControl={<RefreshControl refreshing={running === 'refresh'} onRefresh={pages.refresh} />}
        {...SMALL_STEPS}
        onEndReachedThreshold={0.3}
        onEndReached={pages.loadMore}
        onScroll={scroll.onScroll}
        scrollEventThrottle={16}
        onScrollToIndexFailed={onScrollToIndexFailed}
      />
      <FooterBar view={view} />
    </>
  );
}

interface RowProps extends EntryState {
  index: number;
  isExpanded: boolean;
}

/** The list asks for all its rows anew while it scrolls; those that stay the same aren't drawn again. */
const Row = memo(function Row({ index, isExpanded, ...state }: RowProps) {
  const { entry, handlers } = state;
  return (
    <WordListEntryRow
      {...entryInputs(state)}
      index={index}
      isExpanded={isExpanded}
      onToggleExpand={() => handlers.press(entry)}
    />
  );
});

function NoWords({ emptiness }: { emptiness: Emptiness }) {
  const { t } = useTranslation('word-lists');
  function content() {
    if (emptiness.kind === 'loading') return <LoadingState testID="word-list-reloading" />;
    if (emptiness.kind === 'failed') {
      // In one line: on a phone lying on its side, little room is left below the filters.
      return (
        <InlineErrorBanner
          testID="word-list-error"
          message={t('errors.loadFailedRetry')}
          retryLabel={t('buttons.retry')}
          retryTestID="word-list-error-retry"
          onRetry={emptiness.retry}
          style={{ margin: 12 }}
        />
      );
    }
    return (
      <EmptyState
        testID="word-list-empty"
        placement="sheet"
        icon="search_off"
        title={
          emptiness.kind === 'search'
            ? t('empty.noSearchResult', { query: emptiness.query })
            : t('empty.noWords')
        }
      />
    );
  }
  return <PageSheet style={{ flexGrow: 1 }}>{content()}</PageSheet>;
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
