import type { GameId } from '@/features/gameKit/vocabulary';
import type { SettleResponse } from '@/features/gameKit/wireSchemas';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { StatusScaffold } from '@/ui/states/StatusScaffold';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { GamesApiError } from '../api';
import { exitDescription } from '../chrome/exitDescription';
import { GameStateHeader } from '../chrome/GameStateHeader';
import { hubBackLabelKey } from '../gameNavigation';
import type { GameFigure } from '../types';
import { PlayAgainButton, ResultBoard } from './ResultBoard';
import type { AnsweredWord } from './ResultWordList';

export interface GameResultProps {
  gameId: GameId;
  phase: 'settling' | 'settled' | 'settleFailed';
  result: SettleResponse | null;
  error: GamesApiError | null;
  stats: GameFigure[];
  words: AnsweredWord[];
  rankAtStart: number | null;
  /** The next game is on its way. */
  starting: boolean;
  onReplay: (cardId: string) => void;
  onRetrySettle: () => void;
  onPlayAgain: () => void;
  onClose: () => void;
  /** Whoever leaves an unsaved score is asked first. */
  confirmingLeave: boolean;
  onConfirmingLeaveChange: (open: boolean) => void;
}

/** What became of a game. */
export function GameResult(props: GameResultProps) {
  const { gameId, phase, result, error, starting, onPlayAgain, onClose } = props;
  if (phase === 'settleFailed') {
    if (!error) throw new Error(`${gameId} 结算失败没有错误`);
    if (error.kind !== 'network') return <ResultNotSaved error={error} onClose={onClose} />;
  }
  if (phase === 'settled') {
    if (!result) throw new Error(`${gameId} 已结算没有结果`);
    if (result.status === 'refunded') {
      return (
        <ResultRefunded gameId={gameId} starting={starting} onPlayAgain={onPlayAgain} onClose={onClose} />
      );
    }
  }
  return <ResultBoard {...props} />;
}

/** The server no longer takes this game's score. */
export function ResultNotSaved({ error, onClose }: { error: GamesApiError; onClose: () => void }) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const isExpired = error.kind === 'expired';
  return (
    <StatusScaffold
      testID="game-settle-failed"
      role="alert"
      contentTop={40}
      header={<GameStateHeader title="" onClose={onClose} />}
      mark={{ icon: isExpired ? 'schedule' : 'error_outline' }}
      title={t('native.result.failed.title')}
      description={error.message}
      sheetTop={
        <Text style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}>
          {t(isExpired ? 'native.result.failed.expiredNote' : 'native.result.failed.note')}
        </Text>
      }
      primaryAction={
        <PrimaryButton tone="primary" testID="game-result-back" onPress={() => onClose()}>
          {t(hubBackLabelKey('native.status.backToHub'))}
        </PrimaryButton>
      }
    />
  );
}

interface ResultRefundedProps {
  gameId: GameId;
  starting: boolean;
  onPlayAgain: () => void;
  onClose: () => void;
}

/** Nothing had been played yet. */
export function ResultRefunded({ gameId, starting, onPlayAgain, onClose }: ResultRefundedProps) {
  const { t } = useTranslation('games');
  return (
    <StatusScaffold
      testID="game-result-refunded"
      contentTop={40}
      header={<GameStateHeader title="" onClose={onClose} />}
      mark={{ icon: 'history' }}
      title={t('native.result.refunded.title')}
      description={exitDescription(gameId, 0, t)}
      primaryAction={<PlayAgainButton disabled={starting} starting={starting} onPress={onPlayAgain} />}
      secondaryActions={
        <SecondaryPressable size="lg" testID="game-result-back" onPress={() => onClose()}>
          {t(hubBackLabelKey('native.status.backToHub'))}
        </SecondaryPressable>
      }
    />
  );
}
