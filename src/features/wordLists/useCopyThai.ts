import { useTranslation } from '@/locales/i18n';
import { copyText } from '@/platform/clipboard/clipboard';
import { useToast } from '@/stores/toastStore';

export function useCopyThai() {
  const { t } = useTranslation('common');
  const toast = useToast();
  return async (text: string): Promise<void> => {
    try {
      await copyText(text);
    } catch {
      return; // Only a copy that worked is worth a word.
    }
    toast.show(t('copySuccess'), 'success');
  };
}
