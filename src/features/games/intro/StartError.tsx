import type { GameId } from '@/features/gameKit/vocabulary';
import { useTranslation } from '@/locales/i18n';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { ErrorState } from '@/ui/states/PageFlowState';

import type { GamesApiError } from '../api';
import { hubBackLabelKey } from '../gameNavigation';
import { StateFrame } from './NotEnoughWords';

interface StartErrorProps {
  gameId: GameId;
  error: GamesApiError;
  onRetry: () => void;
  onClose: () => void;
}

export function StartError({ gameId, error, onRetry, onClose }: StartErrorProps) {
  const { t } = useTranslation('games');
  // Whatever else is wrong stays wrong when tried again.
  const retry = error.kind === 'network' && {
    description: t('native.status.startError.body'),
    retryLabel: t('native.status.startError.retry'),
    onRetry,
  };
  return (
    <StateFrame gameId={gameId} onClose={onClose}>
      <ErrorState
        testID="game-start-error"
        title={error.message}
        {...retry}
        action={
          <SecondaryPressable size="lg" testID="game-start-error-back" onPress={() => onClose()}>
            {t(hubBackLabelKey('native.status.backToHub'))}
          </SecondaryPressable>
        }
      />
    </StateFrame>
  );
}
