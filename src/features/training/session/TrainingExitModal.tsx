import type { ComponentProps } from 'react';

import { ExitConfirmModal } from '@/features/lessonKit/session/ExitConfirmModal';
import { useTranslation } from '@/locales/i18n';

type ExitProps = Pick<ComponentProps<typeof ExitConfirmModal>, 'visible' | 'onCancel' | 'onConfirm'>;

/** The question of `useTrainingExit`, where a score follows. */
export function TrainingExitModal(props: ExitProps) {
  const { t } = useTranslation('training');
  return (
    <ExitConfirmModal
      {...props}
      title={t('exitModal.title')}
      description={t('exitModal.description')}
      infoText={t('exitModal.progressSaved')}
      subInfoText={t('exitModal.questionsCounted')}
      continueLabel={t('exitModal.continue')}
      exitLabel={t('exitModal.exit')}
    />
  );
}
