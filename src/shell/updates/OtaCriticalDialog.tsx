import { Suspense } from 'react';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogHeader, DialogShell } from '@/ui/dialog/DialogShell';

/** Stays until the app has started anew. */
export function OtaCriticalDialog({ onRestart }: { onRestart: () => void }) {
  return (
    // Its texts may still be on their way; the app below it goes on.
    <Suspense>
      <RestartDialog onRestart={onRestart} />
    </Suspense>
  );
}

function RestartDialog({ onRestart }: { onRestart: () => void }) {
  const { t } = useTranslation('settings');
  return (
    <DialogShell
      visible
      testID="ota-critical-dialog"
      dismissOnBackdrop={false}
      onRequestClose={() => {}}
      footer={
        <PrimaryButton tone="primary" icon="refresh" testID="ota-critical-restart" onPress={onRestart}>
          {t('ota.criticalRestart')}
        </PrimaryButton>
      }
    >
      <DialogHeader icon="system_update" title={t('ota.criticalTitle')} description={t('ota.criticalBody')} />
    </DialogShell>
  );
}
