import type { ReactNode } from 'react';
import { View } from 'react-native';

import { translationFor } from '@/features/words/bilingual';
import type { NormalizedEntry } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { InlineErrorBanner } from '@/ui/states/InlineErrorBanner';

import { AnalysisSection } from '../analysis/AnalysisSection';
import { ENTRY_MARGIN } from '../components/entryMargin';
import { NearMatches } from '../components/NearMatches';
import { NotFound } from '../components/NotFound';
import { AddToWordListSheet } from '../saving/AddToWordListSheet';
import { useFailureMessage } from '../searchFailure';
import { ActionButtons } from './ActionButtons';
import type { DictionarySearch } from './useDictionarySearch';

interface SearchResultsProps {
  search: DictionarySearch;
  /** Draws the entry itself; what belongs to it follows below. */
  renderEntry: (entry: NormalizedEntry) => ReactNode;
  actions?: 'fill' | 'inline';
  /** Lets a short entry fill its sheet, with the actions at the bottom. */
  fillsHeight?: boolean;
}

/** What a search has come to: an entry, words near it, nothing, or an error. */
export function SearchResults({
  search,
  renderEntry,
  actions = 'fill',
  fillsHeight = false,
}: SearchResultsProps) {
  const { t } = useTranslation('common');
  const error = useFailureMessage(search.error);
  const { lookupResult, nearSuggestions, lookupOutcome } = search;
  return (
    <>
      {error !== null && (
        <View style={{ marginHorizontal: 12, marginBottom: lookupResult ? 20 : 0 }}>
          <InlineErrorBanner
            icon="error"
            message={error}
            onRetry={() => void search.handleRetry()}
            retryLabel={t('retry')}
          />
        </View>
      )}
      {lookupResult && (
        <View style={{ gap: 20, flexGrow: fillsHeight ? 1 : 0 }}>
          {renderEntry(lookupResult)}
          <EntryAnalysis search={search} entry={lookupResult} />
          {fillsHeight && <View style={{ flexGrow: 1 }} />}
          <EntryActions search={search} entry={lookupResult} layout={actions} />
        </View>
      )}
      {!lookupResult && nearSuggestions.length > 0 && <DidYouMean search={search} />}
      {!lookupResult && nearSuggestions.length === 0 && lookupOutcome === 'not_found' && (
        <View style={{ padding: 12 }}>
          <NotFound
            testID="dictionary-not-found"
            buttonTestID="dictionary-notfound-ai-search-button"
            onSearchWithAi={search.handleAiSearch}
          />
        </View>
      )}
    </>
  );
}

interface EntryPartProps {
  search: DictionarySearch;
  entry: NormalizedEntry;
}

function EntryAnalysis({ search, entry }: EntryPartProps) {
  const locale = useLocaleStore((state) => state.locale);
  const { analysisResult, isStreaming, isAiResult } = search;
  if (isAiResult || (!analysisResult && !isStreaming)) return null;
  return (
    <AnalysisSection
      result={analysisResult ?? {}}
      isStreaming={isStreaming}
      currentWord={entry.thai}
      currentWordChinese={translationFor(entry.senses?.[0]?.translations, locale)}
    />
  );
}

function EntryActions({ search, entry, layout }: EntryPartProps & { layout: 'fill' | 'inline' }) {
  return (
    <View style={{ marginHorizontal: ENTRY_MARGIN, marginBottom: 12 }}>
      <ActionButtons
        layout={layout}
        isAnalyzing={search.isAnalyzing}
        isStreaming={search.isStreaming}
        hasAnalysis={search.analysisResult !== null}
        learnDisabled={search.learnDisabled}
        onLearn={search.canLearn ? search.handleLearn : undefined}
        onAnalyze={search.isAiResult ? undefined : search.handleAnalyze}
      />
      {!!entry.globalWordId && (
        <AddToWordListSheet
          visible={search.wordListPickerVisible}
          globalWordId={entry.globalWordId}
          onClose={search.closeWordListPicker}
          onSavedChange={search.handleWordListSavedChange}
        />
      )}
    </View>
  );
}

function DidYouMean({ search }: { search: DictionarySearch }) {
  const { t } = useTranslation('dictionary');
  return (
    <View style={{ gap: 16, padding: 12 }}>
      <NearMatches
        testID="dictionary-did-you-mean"
        suggestions={search.nearSuggestions}
        onSelect={search.handleSelectNearSuggestion}
      />
      <PrimaryButton
        tone="primary"
        icon="auto_awesome"
        testID="dictionary-ai-search-button"
        onPress={search.handleAiSearch}
      >
        {t('suggest.searchAnyway', { word: search.missedWord })}
      </PrimaryButton>
    </View>
  );
}
