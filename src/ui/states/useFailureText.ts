import type { TFunction } from 'i18next';

import { useTranslation } from '@/locales/i18n';
import { failureText } from '@/platform/failures';
import { ApiError, isNetworkFailure } from '@/services/apiErrors';

/**
 * What a learner reads of a load that failed. A reply that came too late or was cut short names paths and positions, which
 * tell them nothing: there it is the connection. Nor does the bare status of a refusal that isn't the server's own.
 */
export function loadFailureText(t: TFunction<'common'>, failure: unknown): string {
  const isConnection = isNetworkFailure(failure) || failure instanceof SyntaxError;
  if (failure instanceof ApiError && !failure.problem?.title) return t('networkError');
  return isConnection ? t('networkCheckRetry') : failureText(failure);
}

export function useFailureText(failure: unknown): string | null {
  const { t } = useTranslation('common');
  return failure === null ? null : loadFailureText(t, failure);
}
