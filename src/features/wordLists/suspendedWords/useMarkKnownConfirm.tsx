import { useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useUiStore } from '@/stores/uiStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogHeader, DialogScroll, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface PendingMark {
  thai: string;
  run: () => void;
}

/**
 * Explains what marking a word as mastered does before the learner's first one; later ones run at once. The screen draws
 * `dialog` once.
 */
export function useMarkKnownConfirm() {
  const [pending, setPending] = useState<PendingMark | null>(null);

  function request(thai: string | undefined, run: () => void): void {
    if (useUiStore.getState().hasSeenMarkKnownConfirm) run();
    else setPending({ thai: thai ?? '', run });
  }

  function confirm(): void {
    setPending(null);
    useUiStore.getState().setHasSeenMarkKnownConfirm(true);
    pending?.run();
  }

  return {
    request,
    dialog: pending && (
      <MarkKnownConfirmDialog thai={pending.thai} onConfirm={confirm} onCancel={() => setPending(null)} />
    ),
  };
}

interface MarkKnownConfirmDialogProps {
  /** Empty when several words are marked. */
  thai: string;
  onConfirm: () => void;
  onCancel: () => void;
}

export function MarkKnownConfirmDialog({ thai, onConfirm, onCancel }: MarkKnownConfirmDialogProps) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  return (
    <DialogShell
      visible
      onRequestClose={onCancel}
      testID="mark-known-confirm"
      footer={
        <>
          <PrimaryButton tone="primary" testID="mark-known-confirm-ok" onPress={onConfirm}>
            {t('suspend.confirmOk')}
          </PrimaryButton>
          <DialogSecondaryButton testID="mark-known-confirm-cancel" onPress={onCancel}>
            {t('suspend.confirmCancel')}
          </DialogSecondaryButton>
        </>
      }
    >
      <DialogScroll>
        <DialogHeader
          icon="check_circle"
          title={t('suspend.confirmTitle')}
          description={t('suspend.confirmBody')}
        />
        {thai !== '' && (
          <ThaiRNText style={{ marginTop: 16, fontSize: 28, color: surface.text }}>{thai}</ThaiRNText>
        )}
        <Text style={{ marginTop: 12, fontSize: 13, lineHeight: 18, color: surface.mutedText }}>
          {t('suspend.confirmUndoHint')}
        </Text>
      </DialogScroll>
    </DialogShell>
  );
}
