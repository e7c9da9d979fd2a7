import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';

const WITHOUT_ANSWER = ['Lookup failed', 'AI search failed', 'Reverse lookup failed'];

/** These texts exist in English only: others read that the network failed, which is what they stand for. */
export function useFailureMessage(error: string | null): string | null {
  const { t } = useTranslation('common');
  const isEnglish = useLocaleStore((state) => state.locale) === 'en';
  return !isEnglish && error !== null && WITHOUT_ANSWER.includes(error) ? t('networkError') : error;
}
