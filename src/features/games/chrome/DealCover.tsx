import { View } from 'react-native';

import type { GameId } from '@/features/gameKit/vocabulary';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextLink } from '@/ui/buttons/TextLink';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { GamesApiError } from '../api';
import { useDialogPause } from '../session/useDialogPause';
import type { PauseControl } from '../types';
import { BoardSkeleton, CoverFrame, CoverText, SkeletonDots } from './CoverFrame';
import { useDealView } from './useDealView';

interface DealCoverProps {
  gameId: GameId;
  layout: 'stack' | 'split';
  boardSize: { width: number; height: number };
  waiting: boolean;
  dealError: GamesApiError | null;
  onRetry: () => void;
  onEnd: () => void;
  pauseControl: PauseControl;
}

/** Over the board while its next words are late, or didn't come. */
export function DealCover(props: DealCoverProps) {
  const { gameId, layout, boardSize, waiting, dealError, onRetry, onEnd, pauseControl } = props;
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const { view, restart } = useDealView(waiting, dealError);
  useDialogPause(view !== 'hidden', pauseControl);

  if (view === 'hidden') return null;
  if (view === 'loading') {
    const line = t('native.status.deal.loadingLine');
    return (
      <CoverFrame gameId={gameId} layout={layout} testID="game-deal-loading">
        <View accessible role="progressbar" aria-label={line} style={{ alignItems: 'center', gap: 20 }}>
          <BoardSkeleton gameId={gameId} width={boardSize.width} />
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 10 }}>
            <SkeletonDots />
            <Text style={{ flexShrink: 1, fontSize: 14, color: surface.mutedText }}>{line}</Text>
          </View>
        </View>
      </CoverFrame>
    );
  }
  // Whatever else is wrong stays wrong when asked again.
  const canRetry = dealError === null || dealError.kind === 'network';
  return (
    <CoverFrame gameId={gameId} layout={layout} testID="game-deal-failed">
      <View role="alert" style={{ width: '100%', maxWidth: 360, alignItems: 'center', gap: 12 }}>
        <CoverText
          icon={canRetry ? 'wifi_off' : 'error_outline'}
          title={t('native.status.deal.failedTitle')}
          body={canRetry ? t('native.status.deal.failedBody') : dealError.message}
        />
        {canRetry && (
          <PrimaryButton
            tone="primary"
            testID="game-deal-retry"
            onPress={() => {
              restart();
              onRetry();
            }}
          >
            {t('native.status.deal.retry')}
          </PrimaryButton>
        )}
        <View style={{ alignSelf: 'center', paddingVertical: 8 }}>
          <TextLink testID="game-deal-end" onPress={() => onEnd()}>
            {t('native.status.deal.end')}
          </TextLink>
        </View>
      </View>
    </CoverFrame>
  );
}
