import { View } from 'react-native';

import type { GameId } from '@/features/gameKit/vocabulary';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';

import { CoverFrame, CoverText } from './CoverFrame';

interface PausedCoverProps {
  gameId: GameId;
  layout: 'stack' | 'split';
  /** What the game's timer stands at; null where it needn't be named. */
  seconds: number | null;
  onContinue: () => void;
}

/** Whoever comes back to a timed game gets ready first. The clock is held elsewhere until then. */
export function PausedCover({ gameId, layout, seconds, onContinue }: PausedCoverProps) {
  const { t } = useTranslation('games');
  const body =
    seconds === null ? t('native.status.paused.body') : t('native.status.paused.bodySeconds', { n: seconds });
  return (
    <CoverFrame gameId={gameId} layout={layout} testID="game-paused-cover">
      <View style={{ width: '100%', maxWidth: 360, alignItems: 'center', gap: 12 }}>
        <CoverText icon="pause" title={t('native.status.paused.title')} body={body} />
        <PrimaryButton tone="primary" testID="game-paused-continue" onPress={() => onContinue()}>
          {t('native.status.paused.continue')}
        </PrimaryButton>
      </View>
    </CoverFrame>
  );
}
