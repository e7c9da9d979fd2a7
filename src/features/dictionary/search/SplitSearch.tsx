import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { DISPLAY_NUMBER_MAX_FONT_SCALE } from '@/ui/numbers/DisplayNumber';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { DictionaryListDetail } from '../components/DictionaryListDetail';
import { DictionaryEntryBody } from '../entry/DictionaryEntryBody';
import { DictionaryEntryHeader } from '../entry/DictionaryEntryHeader';
import { reverseCandidates } from '../entryRules';
import { AnswerSkeleton } from './AnswerSkeleton';
import { EmptyState } from './EmptyState';
import { ReverseLookupHero } from './ReverseLookupHero';
import { ReverseLookupList } from './ReverseLookupList';
import type { ArrangementProps } from './searchArrangement';
import { SearchHistory } from './SearchHistory';
import { SearchResults } from './SearchResults';
import { SuggestionRows } from './SuggestionRows';
import type { DictionarySearch } from './useDictionarySearch';

/** On wide windows: what can be chosen on the left, the answer on the right. */
export function SplitSearch({ search, searchBar, save, onReport }: ArrangementProps) {
  return (
    <DictionaryListDetail
      testID="dictionary-list-detail"
      list={
        <>
          {searchBar}
          {search.showSuggestions ? (
            <PageSheet testID="dictionary-suggestions">
              <SuggestionRows suggestions={search.suggestions} onSelect={search.handleSelectSuggestion} />
            </PageSheet>
          ) : (
            <Candidates search={search} />
          )}
          {/* The words that are awaited will stand above it. */}
          {search.showHistory && search.awaits !== 'words' && (
            <SearchHistory
              onPage
              words={search.history}
              onSelect={search.handleSelectHistory}
              onClear={search.handleClearHistory}
            />
          )}
        </>
      }
      detail={<Detail search={search} save={save} onReport={onReport} />}
    />
  );
}

function Candidates({ search }: { search: DictionarySearch }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const { listReverseResult } = search;
  if (!listReverseResult) return null;
  const count = reverseCandidates(listReverseResult).length;
  return (
    <>
      {count > 0 && (
        <View
          testID="dictionary-list-count"
          style={{ flexDirection: 'row', alignItems: 'baseline', gap: 8, paddingHorizontal: 8 }}
        >
          <Text
            maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
            style={[displayTypography.sm, { color: surface.text }]}
          >
            {count}
          </Text>
          <Text style={{ fontSize: 14, color: surface.mutedText }}>
            {t('listDetail.thaiWordCount', { count })}
          </Text>
        </View>
      )}
      <PageSheet testID="dictionary-list-sheet">
        <ReverseLookupList
          layout="listPane"
          result={listReverseResult}
          selected={search.selected}
          onSelectWord={search.handleSelectReverseWord}
          onAskAi={() => search.handleAskAiReverse(listReverseResult.chinese)}
        />
      </PageSheet>
    </>
  );
}

function Detail({ search, save, onReport }: Omit<ArrangementProps, 'searchBar'>) {
  const { lookupResult, nearSuggestions, lookupOutcome, error, listReverseResult } = search;
  const isBusy =
    lookupResult !== null || nearSuggestions.length > 0 || lookupOutcome === 'not_found' || error !== null;
  if (search.awaits) return <AnswerSkeleton awaits={search.awaits} />;
  if (!isBusy) return listReverseResult ? <ReverseLookupHero result={listReverseResult} /> : <EmptyState />;
  return (
    <View style={{ gap: 16 }}>
      {lookupResult && (
        <DictionaryEntryHeader
          size="lg"
          result={lookupResult}
          isAiResult={search.isAiResult}
          save={save}
          onReport={onReport}
        />
      )}
      <PageSheet
        testID="dictionary-detail-sheet"
        style={[{ paddingVertical: 20 }, lookupResult && { paddingHorizontal: 0 }]}
      >
        <SearchResults
          search={search}
          actions="inline"
          renderEntry={(entry) => <DictionaryEntryBody result={entry} />}
        />
      </PageSheet>
    </View>
  );
}
