/** What a learner reads of a search that failed. */
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { ApiError } from '@/services/apiErrors';

/** Of a refusal without words. It comes from a proxy, not from the server itself. */
const UNEXPLAINED = 'An error occurred';
const TOO_MANY_REQUESTS = 'Too many requests';
const ENGLISH_ONLY = [UNEXPLAINED, 'Lookup failed', 'AI search failed', 'Reverse lookup failed'];

/**
 * The server's own words if it refused, for `useFailureMessage`. Null for a refusal that needs no text: the user just
 * declined to give consent to AI.
 */
export function searchFailure(error: unknown, otherwise: string): string | null {
  if (!(error instanceof ApiError)) return otherwise;
  if (error.isConsentRequired) return null;
  return error.status === 429 && error.userMessage === UNEXPLAINED ? TOO_MANY_REQUESTS : error.userMessage;
}

/** Texts that exist in English only: others read that the network failed, which is what they mostly stand for. */
export function useFailureMessage(failure: string | null): string | null {
  const { t } = useTranslation(['dictionary', 'common']);
  const isEnglish = useLocaleStore((state) => state.locale) === 'en';
  if (failure === TOO_MANY_REQUESTS) return t('dictionary:suggest.rateLimited');
  return !isEnglish && failure !== null && ENGLISH_ONLY.includes(failure)
    ? t('common:networkError')
    : failure;
}
