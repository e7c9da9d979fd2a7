import { useTranslation } from '@/locales/i18n';
import { ReportFormDialog } from '@/shell/feedback/ReportFormDialog';
import { DialogShell } from '@/ui/dialog/DialogShell';

import type { DictionaryReportTarget } from './reportTarget';

interface DictionaryReportDialogProps {
  /** Open while there is one. */
  word: DictionaryReportTarget | null;
  onClose: () => void;
}

export function DictionaryReportDialog({ word, onClose }: DictionaryReportDialogProps) {
  const { t } = useTranslation('dictionary');
  if (!word) return null;
  return (
    <ReportFormDialog
      visible
      onClose={onClose}
      shell={DialogShell}
      testID="dictionary-report-dialog"
      context={word}
      submission={{
        issueType: 'user_text',
        globalWordId: word.globalWordId,
        wordThai: word.thai,
        wordIpa: word.ipa,
        wordTranslation: word.translation,
        trackSource: 'dictionary_report',
      }}
      texts={{
        title: t('report.title'),
        description: t('report.description'),
        placeholder: t('report.placeholder'),
        inputLabel: t('report.inputLabel'),
        hint: t('report.hint'),
        cancel: t('report.cancel'),
        submit: t('report.submit'),
        submitting: t('report.submitting'),
        thankYou: t('report.thankYou'),
        submitFailed: t('report.submitFailed'),
      }}
    />
  );
}
