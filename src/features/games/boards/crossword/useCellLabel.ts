import { useTranslation } from '@/locales/i18n';

import { cellKeysOf, entryAt } from '../../engines/crossword/grid';
import type { CrosswordSession } from '../../engines/crossword/session';
import { useClueLabel } from './useClueLabel';

/** Names a cell and what stands in it: "3 Across, cell 2, empty". */
export function useCellLabel(state: CrosswordSession) {
  const { t } = useTranslation('games');
  const clueLabel = useClueLabel();
  const { entries } = state.puzzle;
  const { direction } = entries[state.selected.entry];

  const valueOf = (key: string): string => {
    if (!Object.hasOwn(state.fills, key)) return t('native.crossword.cellEmpty');
    const char = state.fills[key];
    if (state.locked.includes(key)) return t('native.crossword.cellCorrect', { char });
    return t(state.wrong.includes(key) ? 'native.crossword.cellWrong' : 'native.crossword.cellFilled', {
      char,
    });
  };
  return (key: string): string => {
    const entry = entries[entryAt(state.cells[key], direction)];
    const n = cellKeysOf(entry).indexOf(key) + 1;
    return t('native.crossword.cellLabel', { clue: clueLabel(entry), n, value: valueOf(key) });
  };
}
