import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { KEYBOARD_DISMISS_MODE } from '@/platform/keyboard/dragDismissal';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { TAB_ROOT_BOTTOM_GAP } from '@/ui/layout/layoutConstants';
import { useHasBottomTabBar } from '@/ui/layout/windowTiers';
import { PAGE_SHEET_PADDING, PageSheet } from '@/ui/sheet/PageSheet';

import { DictionaryEntryBody } from '../entry/DictionaryEntryBody';
import { DictionaryEntryCard } from '../entry/DictionaryEntryCard';
import { DictionaryEntryHeader } from '../entry/DictionaryEntryHeader';
import { AnswerSkeleton } from './AnswerSkeleton';
import { EmptyState } from './EmptyState';
import { ReverseLookupHero } from './ReverseLookupHero';
import { ReverseLookupList } from './ReverseLookupList';
import type { ArrangementProps } from './searchArrangement';
import { SearchHistory } from './SearchHistory';
import { SearchResults } from './SearchResults';
import { SuggestionRows } from './SuggestionRows';
import type { DictionarySearch } from './useDictionarySearch';

interface SingleColumnProps extends ArrangementProps {
  contentTopInset: number;
  /** The search bar scrolls with the page. */
  searchBarInScroll: boolean;
}

/** On a page of its own: the answer's title on the page, the rest on a sheet below it. */
export function TabSearch({ search, save, onReport, ...column }: SingleColumnProps) {
  const { lookupResult, reverseLookupResult, showHistory, hasResults, isLoading, error } = search;
  const hasSheet = showHistory || hasResults || isLoading || error !== null;
  return (
    <SearchColumn
      {...column}
      search={search}
      fillsHeight
      suggestions={
        <PageSheet testID="dictionary-suggestions" style={{ flex: 1 }}>
          <SuggestionPanel search={search} />
        </PageSheet>
      }
    >
      {search.showEmptyState && <EmptyState />}
      {search.awaits && <AnswerSkeleton awaits={search.awaits} />}
      {reverseLookupResult && (
        <View style={{ paddingVertical: 16 }}>
          <ReverseLookupHero result={reverseLookupResult} />
        </View>
      )}
      {lookupResult && (
        <View style={{ paddingVertical: 8 }}>
          <DictionaryEntryHeader
            result={lookupResult}
            isAiResult={search.isAiResult}
            save={save}
            onReport={onReport}
          />
        </View>
      )}
      {hasSheet && (
        <PageSheet
          testID="dictionary-search-sheet"
          style={[{ flexGrow: 1, paddingVertical: 20 }, lookupResult && { paddingHorizontal: 0 }]}
        >
          <HistoryBlock search={search} />
          <SearchResults
            search={search}
            fillsHeight
            renderEntry={(entry) => <DictionaryEntryBody result={entry} />}
          />
          <ReverseBlock search={search} layout="tabRoot" />
        </PageSheet>
      )}
    </SearchColumn>
  );
}

/** In the quick sheet, which is small and has its own title. */
export function SheetSearch({ search, save, onReport, ...column }: SingleColumnProps) {
  const { lookupResult } = search;
  return (
    <SearchColumn
      {...column}
      search={search}
      fillsHeight={false}
      suggestions={
        <View testID="dictionary-suggestions" style={{ flex: 1, paddingHorizontal: PAGE_SHEET_PADDING }}>
          <SuggestionPanel search={search} />
        </View>
      }
    >
      {search.awaits && <AnswerSkeleton awaits={search.awaits} />}
      <View
        style={{
          paddingTop: lookupResult ? 16 : 8,
          paddingHorizontal: lookupResult ? 0 : PAGE_SHEET_PADDING,
        }}
      >
        <HistoryBlock search={search} />
        <SearchResults
          search={search}
          renderEntry={(entry) => (
            <DictionaryEntryCard
              size="lg"
              result={entry}
              isAiResult={search.isAiResult}
              save={save}
              onReport={onReport}
            />
          )}
        />
        <ReverseBlock search={search} layout="embedded" />
      </View>
      {search.showEmptyState && <EmptyState onSheet />}
    </SearchColumn>
  );
}

interface SearchColumnProps extends Omit<SingleColumnProps, 'save' | 'onReport'> {
  fillsHeight: boolean;
  /** Stand in the place of everything else. */
  suggestions: ReactNode;
  children: ReactNode;
}

function SearchColumn({
  search,
  searchBar,
  contentTopInset,
  searchBarInScroll,
  fillsHeight,
  suggestions,
  children,
}: SearchColumnProps) {
  const column = useColumnScrollStyles();
  const compact = useHasBottomTabBar();
  const { showSuggestions } = search;
  return (
    <View style={{ flex: 1 }}>
      {!searchBarInScroll && searchBar}
      <ScrollView
        // Suggestions scroll by themselves, in what room the search bar leaves.
        scrollEnabled={!showSuggestions}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode={KEYBOARD_DISMISS_MODE}
        onScrollBeginDrag={search.handleScrollBeginDrag}
        style={[{ flex: 1 }, column.style]}
        contentContainerStyle={[
          { paddingTop: contentTopInset, flexGrow: fillsHeight || showSuggestions ? 1 : 0 },
          // A sheet that doesn't reach the window's edges keeps clear of the lower one, too.
          fillsHeight && { paddingBottom: compact ? 0 : TAB_ROOT_BOTTOM_GAP },
          // Not "flex": when browsers drop that again, flexGrow goes with it.
          showSuggestions && { flexShrink: 1, flexBasis: 0 },
          column.contentContainerStyle,
        ]}
      >
        {searchBarInScroll && searchBar}
        {showSuggestions ? suggestions : children}
      </ScrollView>
    </View>
  );
}

function SuggestionPanel({ search }: { search: DictionarySearch }) {
  return (
    <ScrollView
      testID="dictionary-suggestions-scroll"
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={KEYBOARD_DISMISS_MODE}
      style={{ flex: 1 }}
    >
      <SuggestionRows suggestions={search.suggestions} onSelect={search.handleSelectSuggestion} />
    </ScrollView>
  );
}

function HistoryBlock({ search }: { search: DictionarySearch }) {
  if (!search.showHistory) return null;
  return (
    <View style={{ paddingHorizontal: 12 }}>
      <SearchHistory
        words={search.history}
        onSelect={search.handleSelectHistory}
        onClear={search.handleClearHistory}
      />
    </View>
  );
}

function ReverseBlock({ search, layout }: { search: DictionarySearch; layout: 'embedded' | 'tabRoot' }) {
  const { reverseLookupResult } = search;
  if (!reverseLookupResult) return null;
  return (
    <ReverseLookupList
      layout={layout}
      result={reverseLookupResult}
      onSelectWord={search.handleSelectReverseWord}
      onAskAi={() => search.handleAskAiReverse(reverseLookupResult.chinese)}
    />
  );
}
