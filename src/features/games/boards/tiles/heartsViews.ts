/** What the score display and the results of the games with hearts have in common. */
import { getGameMeta } from '@/features/gameKit/gameRegistry';
import type { GameId } from '@/features/gameKit/vocabulary';

import type { ResultWord } from '../../engines/cards';
import type { HeartsRun } from '../../engines/heartsRun';
import type { GamesTranslate } from '../../types';

const SHOWN_WORDS = 3;

export const scoreTitle = (gameId: GameId, t: GamesTranslate): string =>
  t('native.shell.scoreTitle', { game: t(getGameMeta(gameId).i18nKey) });

export const heartsFigure = (
  { hearts, maxHearts }: Pick<HeartsRun, 'hearts' | 'maxHearts'>,
  label: string,
) => ({
  value: `${hearts} / ${maxHearts}`,
  label,
  // What a mistake costs.
  isAnnounced: true,
});

/** The newest first. `completedOrder` has the oldest first. */
export function lastWords(
  completedOrder: readonly string[],
  resultWord: (cardId: string) => ResultWord,
): ResultWord[] {
  return completedOrder.slice(-SHOWN_WORDS).reverse().map(resultWord);
}
