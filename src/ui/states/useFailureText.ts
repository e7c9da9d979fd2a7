import { useTranslation } from '@/locales/i18n';
import { failureText } from '@/platform/failures';
import { isNetworkFailure } from '@/services/apiErrors';

/**
 * What a screen says of a load that failed. A reply that came too late or was cut short names paths and positions, which
 * tell a learner nothing: there it is the connection.
 */
export function useFailureText(failure: unknown): string | null {
  const { t } = useTranslation('common');
  if (failure === null) return null;
  const isConnection = isNetworkFailure(failure) || failure instanceof SyntaxError;
  return isConnection ? t('networkCheckRetry') : failureText(failure);
}
