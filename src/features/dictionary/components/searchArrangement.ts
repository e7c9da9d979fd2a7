import type { ReactNode } from 'react';

import type { DictionaryReportTarget } from '../reportTarget';
import type { DictionarySearch } from '../useDictionarySearch';
import type { SaveControl } from './SaveChip';

/** What the search surface gives to each of its arrangements. */
export interface ArrangementProps {
  search: DictionarySearch;
  searchBar: ReactNode;
  /** Absent when the entry can't be saved. */
  save?: SaveControl;
  onReport: (target: DictionaryReportTarget) => void;
}
