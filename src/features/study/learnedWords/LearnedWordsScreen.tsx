import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { FlatList, RefreshControl, ScrollView, View } from 'react-native';
import { useStore } from 'zustand';

import { SheetEnd } from '@/features/wordLists/detail/ListParts';
import { useTranslation } from '@/locales/i18n';
import { useStableCallback } from '@/platform/useStableCallback';
import { useAudio } from '@/services/audio/useAudio';
import { type SubpageScroll, useSubpageScroll } from '@/shell/chrome/subpageScroll';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { FilterChips } from '@/ui/controls/FilterChips';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { SMALL_STEPS } from '@/ui/layout/layoutConstants';
import { ListDetailFrame } from '@/ui/layout/listDetail';
import { useScreenFocused } from '@/ui/layout/screenFocus';
import { useScrollToRow } from '@/ui/layout/useScrollToRow';
import { useListDetailSplit } from '@/ui/layout/wideLayouts';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { EmptyState, ErrorState, LoadingState } from '@/ui/states/PageFlowState';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { LearnedPaneRow } from './LearnedPaneRow';
import { LearnedWordDetail } from './LearnedWordDetail';
import { LearnedWordItem } from './LearnedWordItem';
import { createLearnedWords, type LearnedWords } from './learnedWords';
import { LEARNED_FILTERS, type LearnedFilter, type LearnedWordEntry } from './types';
import { useLearnedMarks } from './useLearnedMarks';

const FILTER_LABELS = {
  all: 'learnedWords.filterAll',
  mastered: 'learnedWords.filterMastered',
  learning: 'learnedWords.filterLearning',
} as const;

/** Everything that the learner has learned, and how well it sits. */
export function LearnedWordsScreen() {
  const { t } = useTranslation(['settings', 'study', 'word-lists', 'dictionary']);
  const [words] = useState(createLearnedWords);
  useEffect(() => {
    words.open();
    return words.close;
  }, [words]);

  const split = useListDetailSplit();
  const scroll = useSubpageScroll();
  const marks = useLearnedMarks(words);
  const audio = useAudio();
  const selected = useSelectedWord(words, split);

  const playerOf = ({ globalWord: { thai, audioUrl } }: LearnedWordEntry) => ({
    isPlaying: audio.playingText === thai,
    onPlay: () => void (audioUrl ? audio.playFromUrl(audioUrl, { text: thai }) : audio.play(thai)),
  });
  const view: LearnedWordsView = { words, split, scroll, selected, playerOf, toggleKnown: marks.toggle };
  const topBar = (
    <SubpageTopBar
      mode="list"
      testID="learned-words-header"
      title={t('learnedWords.title')}
      titleVisible={scroll.titleVisible}
      scrolled={scroll.scrolled}
    />
  );
  return (
    <>
      <ListDetailFrame
        testID="learned-words"
        split={split}
        header={topBar}
        list={<WordRows key={String(split)} view={view} />}
        detail={<DetailPane view={view} />}
      />
      {marks.dialog}
    </>
  );
}

interface LearnedWordsView {
  words: LearnedWords;
  split: boolean;
  scroll: SubpageScroll;
  selected: LearnedWordEntry | undefined;
  playerOf: (entry: LearnedWordEntry) => { isPlaying: boolean; onPlay: () => void };
  toggleKnown: (entry: LearnedWordEntry) => void;
}

interface ViewProps {
  view: LearnedWordsView;
}

/** Beside the list there is always a word, as long as there is one, and the page's address names it. */
function useSelectedWord(words: LearnedWords, split: boolean): LearnedWordEntry | undefined {
  const [routeId] = [useLocalSearchParams<{ word?: string | string[] }>().word].flat();
  const entries = useStore(words.store, (state) => state.entries);
  const selectedId = useStore(words.store, (state) => state.selectedId);
  const router = useRouter();
  const isFocused = useScreenFocused();
  const byId = (wanted: string | null | undefined) => entries.find(({ id }) => id === wanted);
  const selected = byId(selectedId) ?? (split ? (byId(routeId) ?? entries.at(0)) : undefined);

  const shownId = split ? selected?.id : undefined;
  const keepSelection = useEffectEvent((id: string) => {
    if (id !== selectedId) words.select(id);
    if (isFocused && id !== routeId) router.setParams({ word: id });
  });
  useEffect(() => {
    if (shownId !== undefined) keepSelection(shownId);
  }, [shownId, isFocused]);
  return selected;
}

function WordRows({ view }: ViewProps) {
  const { words, split, scroll, selected, playerOf, toggleKnown } = view;
  const entries = useStore(words.store, (state) => state.entries);
  const isRefreshing = useStore(words.store, ({ running }) => running === 'refresh');
  const column = useColumnScrollStyles();
  const list = useRef<FlatList<LearnedWordEntry>>(null);
  const selectedIndex = entries.findIndex(({ id }) => id === selected?.id);
  const hasRows = entries.length > 0;
  const onScrollToIndexFailed = useScrollToRow(list, {
    index: selectedIndex,
    place: { viewPosition: split ? 0.5 : 0 },
    isReady: hasRows,
  });
  const onPlay = useStableCallback((entry: LearnedWordEntry) => playerOf(entry).onPlay());
  const onToggleKnown = useStableCallback(toggleKnown);
  const onPress = useStableCallback(({ id }: LearnedWordEntry) =>
    words.select(!split && id === selected?.id ? null : id),
  );
  return (
    <FlatList
      ref={list}
      testID="learned-words-list"
      data={entries}
      keyExtractor={({ id }) => id}
      renderItem={({ item, index }) => {
        const row = { entry: item, index, isPlaying: playerOf(item).isPlaying, onPlay, onPress };
        const isSelected = index === selectedIndex;
        return split ? (
          <LearnedPaneRow
            {...row}
            selected={isSelected}
            prevSelected={selectedIndex >= 0 && index === selectedIndex + 1}
          />
        ) : (
          <LearnedWordItem {...row} isExpanded={isSelected} onToggleKnown={onToggleKnown} />
        );
      }}
      ListHeaderComponent={<ListHeader words={words} scroll={scroll} />}
      ListEmptyComponent={<NoRows words={words} />}
      ListFooterComponent={hasRows ? <ListEnd words={words} /> : null}
      ListFooterComponentStyle={hasRows && { flexGrow: 1 }}
      showsVerticalScrollIndicator={!split}
      style={[{ flex: 1 }, !split && column.style]}
      contentContainerStyle={[{ flexGrow: 1 }, !split && column.contentContainerStyle]}
      refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={words.refresh} />}
      {...SMALL_STEPS}
      onEndReachedThreshold={0.3}
      onEndReached={words.loadMore}
      onScroll={scroll.onScroll}
      scrollEventThrottle={16}
      onScrollToIndexFailed={onScrollToIndexFailed}
    />
  );
}

/** With its figures, which come later: the words below stay in their place. */
const HERO_HEIGHT = 118;

function ListHeader({ words, scroll }: { words: LearnedWords; scroll: SubpageScroll }) {
  const { t } = useTranslation('settings');
  const { filter, stats } = useStore(words.store);
  return (
    <View style={{ gap: 20, paddingTop: 8, paddingBottom: 16 }}>
      <View onLayout={scroll.onTitleLayout} style={{ minHeight: HERO_HEIGHT, paddingHorizontal: 20 }}>
        <NumberHero
          testID="learned-words-hero"
          title={t('learnedWords.title')}
          primary={
            stats
              ? { value: stats.total, unit: t('learnedWords.unitWords', { count: stats.total }) }
              : undefined
          }
          secondary={
            stats ? [{ value: stats.masteredCount, label: t('learnedWords.statusMastered') }] : undefined
          }
        />
      </View>
      <View style={{ paddingHorizontal: 20 }}>
        <FilterChips
          scrollable={false}
          items={LEARNED_FILTERS.map((key) => ({
            key,
            label: t(FILTER_LABELS[key]),
            testID: `learned-words-filter-${key}`,
          }))}
          selectedKey={filter}
          onSelect={(key) => words.setFilter(key as LearnedFilter)}
        />
      </View>
    </View>
  );
}

function useEmptyText(filter: LearnedFilter): string {
  const { t } = useTranslation('settings');
  return t(filter === 'all' ? 'learnedWords.emptyAll' : 'learnedWords.emptyFilter');
}

function NoRows({ words }: { words: LearnedWords }) {
  const { t } = useTranslation('settings');
  const { filter, running, hasFailed } = useStore(words.store);
  const emptyText = useEmptyText(filter);
  function content() {
    if (running === 'first') {
      return (
        <View style={{ minHeight: 160 }}>
          <LoadingState testID="learned-words-loading" label={t('loading')} />
        </View>
      );
    }
    const state = { placement: 'sheet' } as const;
    return hasFailed ? (
      <ErrorState
        {...state}
        testID="learned-words-error"
        title={t('learnedWords.error')}
        onRetry={words.open}
      />
    ) : (
      <EmptyState {...state} testID="learned-words-empty" icon="school" title={emptyText} />
    );
  }
  return <PageSheet style={{ flexGrow: 1 }}>{content()}</PageSheet>;
}

function ListEnd({ words }: { words: LearnedWords }) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const { entries, running, hasMore } = useStore(words.store);
  return (
    <SheetEnd isLoading={running === 'more'}>
      {!hasMore && (
        <Text style={{ fontSize: 13, textAlign: 'center', color: surface.mutedText }}>
          {t('learnedWords.allLoaded', { count: entries.length })}
        </Text>
      )}
    </SheetEnd>
  );
}

function DetailPane({ view: { words, selected, playerOf, toggleKnown } }: ViewProps) {
  const { t } = useTranslation('settings');
  const { filter, running, hasFailed } = useStore(words.store);
  const emptyText = useEmptyText(filter);
  if (selected) {
    return (
      // Another word begins at its top.
      <ScrollView key={selected.id} contentContainerStyle={{ flexGrow: 1 }}>
        <LearnedWordDetail
          entry={selected}
          {...playerOf(selected)}
          onToggleKnown={() => toggleKnown(selected)}
        />
      </ScrollView>
    );
  }
  if (running === 'first') return <LoadingState />;
  return hasFailed ? (
    <EmptyState icon="cloud_off" title={t('learnedWords.error')} />
  ) : (
    <EmptyState icon="school" title={t('learnedWords.emptyTitle')} description={emptyText} />
  );
}
