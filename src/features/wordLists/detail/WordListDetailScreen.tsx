import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useStore } from 'zustand';

import { useTranslation } from '@/locales/i18n';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { firstParam } from '@/shell/routing/routeQuery';
import { WIDE_CONTENT_COLUMN_STYLE } from '@/ui/layout/layoutConstants';
import { ListDetailFrame } from '@/ui/layout/listDetail';
import { useListDetailSplit } from '@/ui/layout/wideLayouts';
import { useLayoutSize } from '@/ui/layout/windowTiers';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { createEntryPages } from './entryPages';
import { getWordListLayout } from './getWordListLayout';
import { ListDialogs } from './ListDialogs';
import { LoadFailed } from './ListParts';
import { WordListDetailSkeleton, WordListEntryDetailSkeleton } from './skeletons';
import { SplitWordList } from './SplitWordList';
import { StackedWordList } from './StackedWordList';
import { useWordListView, type WordListViewOptions } from './useWordListView';

export function WordListDetailScreen() {
  const params = useLocalSearchParams<{ id: string; search?: string; word?: string }>();
  const id = firstParam(params.id) ?? '';
  const search = firstParam(params.search) ?? '';
  return <WordListPage key={id} listId={id} initialSearch={search} routeEntryId={firstParam(params.word)} />;
}

interface WordListPageProps {
  listId: string;
  initialSearch: string;
  routeEntryId?: string;
}

function WordListPage({ listId, initialSearch, routeEntryId }: WordListPageProps) {
  // All that the page will need, so that nothing waits for its texts later.
  useTranslation(['word-lists', 'study', 'settings', 'dictionary', 'cap', 'listen']);
  const { surface } = useAppTheme();
  const split = useListDetailSplit();
  const layout = getWordListLayout(useLayoutSize().width, split);
  const [pages] = useState(() => createEntryPages(listId, initialSearch));
  const list = useStore(pages.store, (state) => state.list);
  const isLoading = useStore(pages.store, (state) => state.running !== null);
  useEffect(() => {
    pages.open();
    return pages.close;
  }, [pages]);

  function content() {
    if (list) {
      return <LoadedWordList {...{ pages, list, layout, initialSearch, routeEntryId }} />;
    }
    return isLoading ? <Loading split={split} /> : <Failed split={split} onRetry={pages.open} />;
  }
  return <View style={{ flex: 1, backgroundColor: surface.appBackground }}>{content()}</View>;
}

function LoadedWordList(options: WordListViewOptions) {
  const view = useWordListView(options);
  return (
    <>
      {options.layout === 'split' ? (
        <SplitWordList view={view} routeEntryId={options.routeEntryId} />
      ) : (
        <StackedWordList view={view} />
      )}
      {view.rowMenu}
      {view.markKnownDialog}
      <ListDialogs view={view} />
    </>
  );
}

const BareTopBar = () => <SubpageTopBar mode="list" testID="word-list-header" title="" />;

function Loading({ split }: { split: boolean }) {
  if (split) {
    return (
      <ListDetailFrame
        testID="word-list"
        header={<BareTopBar />}
        list={<WordListDetailSkeleton />}
        detail={<WordListEntryDetailSkeleton />}
      />
    );
  }
  return (
    <>
      <BareTopBar />
      <WordListDetailSkeleton />
    </>
  );
}

function Failed({ split, onRetry }: { split: boolean; onRetry: () => void }) {
  return (
    <View style={[{ flex: 1 }, split && WIDE_CONTENT_COLUMN_STYLE]}>
      <BareTopBar />
      <PageSheet style={{ flexGrow: 1 }}>
        <LoadFailed onRetry={onRetry} />
      </PageSheet>
    </View>
  );
}
