import { useTranslation } from '@/locales/i18n';

import type { CrosswordPuzzleEntry } from '../../engines/types';

/** Names a clue: "3 Across". */
export function useClueLabel() {
  const { t } = useTranslation('games');
  return ({ number, direction }: CrosswordPuzzleEntry): string =>
    t('crossword.clueLabel', { number, direction: t(`crossword.${direction}`) });
}
