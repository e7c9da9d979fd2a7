import { WIDE_DASHBOARD_GUTTER } from '@/ui/layout/layoutConstants';
import { useTabWideLayout } from '@/ui/layout/wideLayouts';

interface WordListGutter {
  /** Of what stands outside sheets. */
  header: number;
  /** Beside sheets. */
  sheetMargin: number;
}

const NARROW: WordListGutter = { header: 20, sheetMargin: 0 };
const SPLIT: WordListGutter = { header: WIDE_DASHBOARD_GUTTER, sheetMargin: WIDE_DASHBOARD_GUTTER };

export function useWordListGutter(): WordListGutter {
  return useTabWideLayout() === 'split' ? SPLIT : NARROW;
}
