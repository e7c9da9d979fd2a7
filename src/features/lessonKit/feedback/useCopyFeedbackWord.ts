import { useTranslation } from '@/locales/i18n';
import { captureError } from '@/services/telemetry';
import { useCopyWithToast } from '@/ui/toast/useCopyWithToast';

import type { FeedbackWordInfo } from './answerFeedbackProps';

export function useCopyFeedbackWord(wordInfo: FeedbackWordInfo | undefined): () => Promise<void> {
  const { t } = useTranslation('common');
  const copy = useCopyWithToast();
  return async () => {
    if (!wordInfo) return;
    const { thai, chinese, ipa } = wordInfo;
    const text = `${thai} - ${chinese}${ipa ? ` (${ipa})` : ''}`;
    if (await copy(text, { success: t('copySuccess'), failure: t('copyFailed') })) return;
    captureError(new Error('The word could not be copied'), 'runtime', {
      source: 'answer_feedback_copy_word',
    });
  };
}
