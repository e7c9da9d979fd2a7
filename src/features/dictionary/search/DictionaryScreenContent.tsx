import { type Ref, useState } from 'react';
import type { TextInput } from 'react-native';

import { DictionaryReportDialog } from '../entry/DictionaryReportDialog';
import type { DictionaryReportTarget } from '../entry/reportTarget';
import { DictionarySearchBar } from './DictionarySearchBar';
import { SheetSearch, TabSearch } from './SingleColumnSearch';
import { SplitSearch } from './SplitSearch';
import { useDictionarySearch } from './useDictionarySearch';

interface DictionaryScreenContentProps {
  /** In the quick sheet, or on a page of its own. */
  layout?: 'embedded' | 'tabRoot';
  /** A page may have room for list and entry side by side. */
  listDetail?: boolean;
  contentTopInset?: number;
  searchBarInScroll?: boolean;
  searchInputRef?: Ref<TextInput>;
}

/** The dictionary: a search field and whatever it leads to. */
export function DictionaryScreenContent({
  layout = 'embedded',
  listDetail = false,
  contentTopInset = 0,
  searchBarInScroll = false,
  searchInputRef,
}: DictionaryScreenContentProps) {
  const isSplit = layout === 'tabRoot' && listDetail;
  const search = useDictionarySearch({ listDetail: isSplit });
  const [reported, setReported] = useState<DictionaryReportTarget | null>(null);
  const SingleColumn = layout === 'tabRoot' ? TabSearch : SheetSearch;
  const { savable, isSaved, isSaving, handleSave } = search;

  const arrangement = {
    search,
    save: savable ? { isSaved, isSaving, onToggle: handleSave } : undefined,
    onReport: setReported,
    searchBar: (
      <DictionarySearchBar
        query={search.searchQuery}
        searchMode={search.searchMode}
        isLoading={search.isLoading}
        onChangeText={search.handleChangeText}
        onSubmit={search.handleSubmit}
        onClear={search.handleClear}
        flush={isSplit}
        onSheet={layout === 'embedded'}
        inputRef={searchInputRef}
      />
    ),
  };
  return (
    <>
      {isSplit ? (
        <SplitSearch {...arrangement} />
      ) : (
        <SingleColumn
          {...arrangement}
          contentTopInset={contentTopInset}
          searchBarInScroll={searchBarInScroll}
        />
      )}
      <DictionaryReportDialog word={reported} onClose={() => setReported(null)} />
    </>
  );
}
