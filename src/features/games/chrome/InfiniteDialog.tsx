import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogHeader, DialogScroll, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';

import { useDialogPause } from '../session/useDialogPause';
import type { PauseControl } from '../types';

interface InfiniteDialogProps {
  visible: boolean;
  onEnterInfinite: () => void;
  /** Ends the game as it stands. */
  onSettle: () => void;
  busy: boolean;
  pauseControl: PauseControl;
}

/** Every word that was due is done: the game can go on with all learned ones. */
export function InfiniteDialog({
  visible,
  onEnterInfinite,
  onSettle,
  busy,
  pauseControl,
}: InfiniteDialogProps) {
  const { t } = useTranslation('games');
  useDialogPause(visible, pauseControl);
  const label = t('native.dialogs.infinite.continue');
  return (
    <DialogShell
      visible={visible}
      onRequestClose={() => {}}
      dismissOnBackdrop={false}
      testID="game-infinite-dialog"
      footer={
        <>
          <PrimaryButton
            tone="primary"
            testID="game-infinite-continue"
            accessibilityLabel={label}
            loading={busy}
            onPress={() => onEnterInfinite()}
          >
            {label}
          </PrimaryButton>
          <DialogSecondaryButton testID="game-infinite-end" disabled={busy} onPress={() => onSettle()}>
            {t('native.dialogs.endRun')}
          </DialogSecondaryButton>
        </>
      }
    >
      <DialogScroll>
        <DialogHeader
          icon="all_inclusive"
          title={t('native.dialogs.infinite.title')}
          description={t('native.dialogs.infinite.body')}
        />
      </DialogScroll>
    </DialogShell>
  );
}
