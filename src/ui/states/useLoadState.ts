import { useEffect, useEffectEvent } from 'react';

import { useTranslation } from '@/locales/i18n';
import { isNetworkFailure } from '@/services/apiErrors';
import { showToast } from '@/stores/toastStore';

/** What `useApi` and `usePages` tell about a load. */
interface Load<T> {
  data: T | null;
  isLoading: boolean;
  errorInstance: unknown;
  refetch: () => unknown;
}

export type LoadState<T> =
  | { kind: 'loading' }
  | { kind: 'failed'; error: unknown; retry: () => void }
  | { kind: 'ready'; data: T };

/**
 * What a screen draws of a load: a skeleton, then the data, or the error with Retry. Once there is data it stays; a later
 * load that fails says so in a toast, and again only after one that went well.
 */
export function useLoadState<T>({ data, isLoading, errorInstance, refetch }: Load<T>): LoadState<T> {
  const { t } = useTranslation('common');
  const hasLaterFailure = data !== null && errorInstance !== null;

  const tellFailure = useEffectEvent(() =>
    showToast(t(isNetworkFailure(errorInstance) ? 'networkError' : 'error'), 'error'),
  );
  useEffect(() => {
    if (hasLaterFailure) tellFailure();
  }, [hasLaterFailure]);

  if (data !== null) return { kind: 'ready', data };
  if (isLoading || errorInstance === null) return { kind: 'loading' };
  return { kind: 'failed', error: errorInstance, retry: () => void refetch() };
}
