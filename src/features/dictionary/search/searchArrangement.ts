import type { ReactNode } from 'react';

import type { DictionaryReportTarget } from '../entry/reportTarget';
import type { SaveControl } from '../entry/SaveChip';
import type { DictionarySearch } from './useDictionarySearch';

/** What the search surface gives to each of its arrangements. */
export interface ArrangementProps {
  search: DictionarySearch;
  searchBar: ReactNode;
  /** Absent when the entry can't be saved. */
  save?: SaveControl;
  onReport: (target: DictionaryReportTarget) => void;
}
