/** What the arrangements of the search surface have in common. */
import type { ReactNode } from 'react';

import type { DictionaryReportTarget } from '../entryText';
import type { DictionarySearch } from '../useDictionarySearch';
import type { SaveControl } from './SaveChip';

export interface ArrangementProps {
  search: DictionarySearch;
  searchBar: ReactNode;
  onReport: (target: DictionaryReportTarget) => void;
}

export function saveControl({
  savable,
  isSaved,
  isSaving,
  handleSave,
}: DictionarySearch): SaveControl | undefined {
  return savable ? { isSaved, isSaving, onToggle: handleSave } : undefined;
}
