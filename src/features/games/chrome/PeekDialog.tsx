import type { Difficulty } from '@/features/gameKit/vocabulary';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogHeader, DialogScroll, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { DIFFICULTY_CONFIGS } from '../engines/memory-match/rules';
import { useDialogPause } from '../session/useDialogPause';
import type { PauseControl } from '../types';

interface PeekDialogProps {
  visible: boolean;
  /** Peeks left in this game; null when there is no limit. */
  remaining: number | null;
  difficulty?: Difficulty;
  onConfirm: () => void;
  onClose: () => void;
  pauseControl: PauseControl;
}

/** Before all cards of the memory game turn up again for some seconds. */
export function PeekDialog(props: PeekDialogProps) {
  const { visible, remaining, difficulty, onConfirm, onClose, pauseControl } = props;
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  useDialogPause(visible, pauseControl);
  if (!visible) return null;
  if (!difficulty) throw new Error('PeekDialog: 缺少难度');
  return (
    <DialogShell
      visible
      onRequestClose={onClose}
      testID="game-peek-dialog"
      footer={
        <>
          <PrimaryButton tone="primary" testID="game-peek-confirm" onPress={() => onConfirm()}>
            {t('native.dialogs.peek.confirm')}
          </PrimaryButton>
          <DialogSecondaryButton testID="game-peek-cancel" onPress={() => onClose()}>
            {t('native.dialogs.peek.cancel')}
          </DialogSecondaryButton>
        </>
      }
    >
      <DialogScroll>
        <DialogHeader
          icon="visibility"
          title={t('native.dialogs.peek.title')}
          description={t('native.dialogs.peek.body', {
            seconds: DIFFICULTY_CONFIGS[difficulty].memoryDuration,
          })}
        />
        {remaining !== null && (
          <Text testID="game-peek-remaining" style={{ marginTop: 8, fontSize: 14, color: surface.mutedText }}>
            {t('native.dialogs.peek.remainingThisRun', { n: remaining })}
          </Text>
        )}
      </DialogScroll>
    </DialogShell>
  );
}
