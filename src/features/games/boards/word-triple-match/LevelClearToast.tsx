import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogHeader, DialogScroll, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';

import { GAME_SCORE_FORMAT } from '../../leaderboard/boardEntries';

interface LevelClearToastProps {
  visible: boolean;
  level: number;
  score: number;
  /** In this level. */
  wordsCleared: number;
  timerSeconds: number;
  onSettle: () => void;
}

/** Between two levels. The next one begins by itself once its words are there. */
export function LevelClearToast(props: LevelClearToastProps) {
  const { visible, level, score, wordsCleared, timerSeconds, onSettle } = props;
  const { t } = useTranslation('games');
  return (
    <DialogShell
      visible={visible}
      onRequestClose={() => {}}
      dismissOnBackdrop={false}
      testID="game-level-clear"
      footer={
        <>
          <PrimaryButton tone="primary" loading disabled>
            {t('native.status.levelClear.next')}
          </PrimaryButton>
          <DialogSecondaryButton testID="game-level-clear-settle" onPress={() => onSettle()}>
            {t('native.status.levelClear.settle')}
          </DialogSecondaryButton>
        </>
      }
    >
      <DialogScroll>
        <DialogHeader
          icon="check_circle"
          tone="primary"
          title={t('native.status.levelClear.title', { n: level })}
          description={t('native.status.levelClear.body', {
            score: GAME_SCORE_FORMAT.format(score),
            words: wordsCleared,
            seconds: timerSeconds,
          })}
        />
      </DialogScroll>
    </DialogShell>
  );
}
