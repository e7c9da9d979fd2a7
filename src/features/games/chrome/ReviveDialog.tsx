import type { GameId } from '@/features/gameKit/vocabulary';
import { useTranslation } from '@/locales/i18n';
import { REVIVE_LIMITS } from '@/services/featureLimits';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogHeader, DialogScroll, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';

import { DEFAULT_CONFIG as TRIPLE_CONFIG } from '../engines/word-triple-match/rules';
import { REVIVE_CONFIG as WORDLE_REVIVE } from '../engines/wordle/rules';
import { useDialogPause } from '../session/useDialogPause';
import type { PauseControl } from '../types';

type LossReason = 'hearts' | 'attempts' | 'time' | 'noMoves';

const REASONS: Partial<Record<GameId, LossReason>> = {
  wordle: 'attempts',
  'word-triple-match': 'time',
  'consonant-2048': 'noMoves',
};
const ICONS: Readonly<Record<LossReason, VelmarionIconName>> = {
  hearts: 'favorite',
  attempts: 'replay',
  time: 'timer',
  noMoves: 'grid_view',
};

interface ReviveDialogProps {
  gameId: GameId;
  visible: boolean;
  /** Revives left in this game; null when there is no limit. */
  remaining: number | null;
  onRevive: () => void;
  onEndRun: () => void;
  /** The revive is on its way. */
  busy: boolean;
  pauseControl: PauseControl;
}

/** A lost game goes on, or ends: there is no third way out. */
export function ReviveDialog(props: ReviveDialogProps) {
  const { gameId, visible, remaining, onRevive, onEndRun, busy, pauseControl } = props;
  const { t } = useTranslation('games');
  useDialogPause(visible, pauseControl);
  const reason = REASONS[gameId] ?? 'hearts';
  const label =
    remaining === null
      ? t('native.dialogs.revive.confirm')
      : t('native.dialogs.revive.confirmThisRun', { n: remaining });
  return (
    <DialogShell
      visible={visible}
      onRequestClose={() => {}}
      dismissOnBackdrop={false}
      testID="game-revive-dialog"
      footer={
        <>
          {(remaining === null || remaining > 0) && (
            <PrimaryButton
              tone="primary"
              testID="game-revive-confirm"
              accessibilityLabel={label}
              loading={busy}
              onPress={() => onRevive()}
            >
              {label}
            </PrimaryButton>
          )}
          <DialogSecondaryButton testID="game-revive-end" disabled={busy} onPress={() => onEndRun()}>
            {t('native.dialogs.endRun')}
          </DialogSecondaryButton>
        </>
      }
    >
      <DialogScroll>
        <DialogHeader
          icon={ICONS[reason]}
          title={t(`native.dialogs.revive.title.${reason}`)}
          description={t(`native.dialogs.revive.body.${reason}`, {
            hearts: REVIVE_LIMITS.HEARTS_TO_RESTORE,
            count: WORDLE_REVIVE.EXTRA_ATTEMPTS,
            seconds: TRIPLE_CONFIG.timeAttackSeconds,
          })}
        />
      </DialogScroll>
    </DialogShell>
  );
}
