import type { GameId } from '@/features/gameKit/vocabulary';
import i18n from '@/locales/i18n';

import type { GamesTranslate } from '../types';

/** What leaving will count. */
export function exitDescription(
  gameId: GameId,
  resolvedCards: number,
  t: GamesTranslate = i18n.getFixedT(null, 'games'),
): string {
  const isBoard = gameId === 'consonant-2048';
  if (resolvedCards > 0) {
    return isBoard
      ? t('native.dialogs.exit.settledBoard')
      : t('native.dialogs.exit.settled', { count: resolvedCards });
  }
  return t(isBoard ? 'native.dialogs.exit.refundedBoard' : 'native.dialogs.exit.refunded');
}
