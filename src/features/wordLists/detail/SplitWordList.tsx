import { useRouter } from 'expo-router';
import { memo, useEffect, useEffectEvent, useRef, useState } from 'react';
import { FlatList, RefreshControl, ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useSubpageScroll } from '@/shell/chrome/subpageScroll';
import { SMALL_STEPS } from '@/ui/layout/layoutConstants';
import { ListDetailFrame } from '@/ui/layout/listDetail';
import { useScreenFocused } from '@/ui/layout/screenFocus';
import { useScrollToRow } from '@/ui/layout/useScrollToRow';
import { EmptyState, ErrorState, LoadingState } from '@/ui/states/PageFlowState';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import type { WordListEntry } from '../types';
import { entryInputs, type EntryState } from './entryInputs';
import { PrimaryAction, primaryActionOf, SelectBar, SheetEnd } from './ListParts';
import { ListTopBar } from './ListTopBar';
import type { WordListView } from './useWordListView';
import { WordListDetailControls } from './WordListDetailControls';
import { WordListDetailHeader } from './WordListDetailHeader';
import { WordListEntryDetail } from './WordListEntryDetail';
import { WordListPaneRow } from './WordListPaneRow';

/** The list's first item. It stays in sight once the header has scrolled away. */
const CONTROLS = 'controls';
type Item = typeof CONTROLS | WordListEntry;

const GAP_BELOW_CONTROLS = 8;
/** In rows. */
const SCREENFUL = 16;

interface SplitWordListProps {
  view: WordListView;
  routeEntryId?: string;
}

/** A list beside the word that is chosen in it. */
export function SplitWordList({ view, routeEntryId }: SplitWordListProps) {
  const scroll = useSubpageScroll();
  useRouteEntry(view.selected?.id, routeEntryId);
  return (
    <ListDetailFrame
      testID="word-list"
      header={<ListTopBar view={view} scroll={scroll} />}
      list={<ListPane view={view} scroll={scroll} />}
      detail={<DetailPane view={view} />}
    />
  );
}

/** Keeps the address true to the word that is shown. */
function useRouteEntry(selectedId: string | undefined, routeEntryId: string | undefined): void {
  const router = useRouter();
  const isFocused = useScreenFocused();
  const isStale = isFocused && selectedId !== undefined && selectedId !== routeEntryId;
  const sync = useEffectEvent(() => router.setParams({ word: selectedId }));
  useEffect(() => {
    if (isStale) sync();
  }, [isStale, selectedId]);
}

interface ListPaneProps {
  view: WordListView;
  scroll: ReturnType<typeof useSubpageScroll>;
}

function ListPane({ view, scroll }: ListPaneProps) {
  const { surface } = useAppTheme();
  const { entries, header, list, pages, running, select, selected } = view;
  const [headerHeight, setHeaderHeight] = useState<number | null>(null);
  const [controlsHeight, setControlsHeight] = useState<number | null>(null);
  const [isStuck, setIsStuck] = useState(false);
  const rows = useRef<FlatList<Item>>(null);
  // Opened with a word further down, or grown from a narrower window where one was open.
  const selectedIndex = entries.findIndex(({ id }) => id === selected?.id);
  // Then with a screenful below that word from the start: the list scrolls no further than its rows.
  const [firstRows] = useState(selectedIndex > 0 ? selectedIndex + SCREENFUL : undefined);
  const onScrollToIndexFailed = useScrollToRow(rows, {
    index: selectedIndex > 0 ? selectedIndex + 1 : -1,
    place: { viewPosition: 0, viewOffset: (controlsHeight ?? 0) + GAP_BELOW_CONTROLS },
    isReady: controlsHeight !== null,
  });

  const hasControls = header.search.visible || header.filter.visible;
  const selectedId = select.isOn ? undefined : selected?.id;
  return (
    <>
      <FlatList<Item>
        ref={rows}
        testID="word-list-entries"
        data={[CONTROLS, ...entries]}
        keyExtractor={(item) => (item === CONTROLS ? CONTROLS : item.id)}
        stickyHeaderIndices={[1]}
        renderItem={({ item, index: itemIndex }) => {
          if (item === CONTROLS) {
            return (
              <View
                onLayout={({ nativeEvent }) => setControlsHeight(nativeEvent.layout.height)}
                style={{
                  borderBottomWidth: 1,
                  borderBottomColor: isStuck && hasControls ? surface.border : 'transparent',
                  backgroundColor: surface.appBackground,
                }}
              >
                <WordListDetailControls
                  layout="pane"
                  count={list.wordCount}
                  search={header.search}
                  filter={header.filter}
                />
              </View>
            );
          }
          const index = itemIndex - 1;
          return (
            <Row
              {...view.stateOf(item)}
              index={index}
              selected={item.id === selectedId}
              prevSelected={index > 0 && entries[index - 1].id === selectedId}
            />
          );
        }}
        ListHeaderComponent={
          <View onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}>
            <WordListDetailHeader {...header} layout="pane" onTitleLayout={scroll.onTitleLayout} />
          </View>
        }
        ListFooterComponent={entries.length > 0 ? <SheetEnd isLoading={running === 'more'} /> : null}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={{ flex: 1 }}
        refreshControl={<RefreshControl refreshing={running === 'refresh'} onRefresh={pages.refresh} />}
        {...SMALL_STEPS}
        initialNumToRender={firstRows}
        onEndReachedThreshold={0.3}
        onEndReached={pages.loadMore}
        onScroll={(event) => {
          scroll.onScroll(event);
          setIsStuck(headerHeight !== null && event.nativeEvent.contentOffset.y > headerHeight);
        }}
        scrollEventThrottle={16}
        onScrollToIndexFailed={onScrollToIndexFailed}
      />
      {select.isOn && (
        <ToastAnchorView testID="word-list-bar" style={{ paddingVertical: 12 }}>
          <SelectBar view={view} />
        </ToastAnchorView>
      )}
    </>
  );
}

interface RowProps extends EntryState {
  index: number;
  selected: boolean;
  prevSelected: boolean;
}

/** The list asks for all its rows anew while it scrolls; those that stay the same aren't drawn again. */
const Row = memo(function Row({ index, selected, prevSelected, ...state }: RowProps) {
  const { entry, handlers } = state;
  const { knownToggle: _inDetail, ...inputs } = entryInputs(state);
  return (
    <WordListPaneRow
      {...inputs}
      index={index}
      selected={selected}
      prevSelected={prevSelected}
      onSelect={() => handlers.press(entry)}
    />
  );
});

function DetailPane({ view }: { view: WordListView }) {
  const insets = useSafeAreaInsets();
  const { selected } = view;
  return (
    <ScrollView
      // Another word begins at its top.
      key={selected?.id}
      testID="word-list-detail-pane"
      contentContainerStyle={{ flexGrow: 1, paddingBottom: insets.bottom + 24 }}
    >
      {primaryActionOf(view) !== null && (
        <View style={{ alignItems: 'flex-end', paddingVertical: 8, paddingHorizontal: 16 }}>
          <PrimaryAction view={view} fit />
        </View>
      )}
      {selected ? <Detail {...view.stateOf(selected)} /> : <NoWords view={view} />}
    </ScrollView>
  );
}

function Detail(state: EntryState) {
  const { selection: _inList, onLongPress: _ofRows, ...inputs } = entryInputs(state);
  return <WordListEntryDetail {...inputs} />;
}

function NoWords({ view: { emptiness, list } }: { view: WordListView }) {
  const { t } = useTranslation('word-lists');
  const testID = 'word-list-empty';
  if (emptiness.kind === 'loading') return <LoadingState testID="word-list-reloading" />;
  if (emptiness.kind === 'failed') {
    return (
      <ErrorState testID="word-list-error" title={t('errors.loadFailedRetry')} onRetry={emptiness.retry} />
    );
  }
  if (emptiness.kind === 'search') {
    return (
      <EmptyState
        testID={testID}
        icon="search_off"
        title={t('empty.noSearchResult', { query: emptiness.query })}
        description={t('empty.noMatchDesc')}
      />
    );
  }
  if (emptiness.kind === 'filter') {
    return (
      <EmptyState
        testID={testID}
        icon="search_off"
        title={t('empty.noFilterResult')}
        description={t('empty.noFilterResultDesc')}
      />
    );
  }
  return (
    <EmptyState
      testID={testID}
      icon="menu_book"
      title={t('empty.emptyList')}
      description={t(list.isOwner ? 'empty.emptyListDesc' : 'empty.emptyListDescViewer')}
    />
  );
}
