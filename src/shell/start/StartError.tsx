import { useEffect } from 'react';

import { useTranslation } from '@/locales/i18n';
import { hideSplash } from '@/platform/splash/splash';
import { FailedPage } from '@/ui/layout/ErrorBoundary';

interface StartErrorProps {
  /** With the address, when it is a download that failed. */
  error: Error & { request?: string };
  retry: () => Promise<void>;
}

/** In place of an app that can't start, as when the texts of its language don't load. Retry starts it anew. */
export function StartError({ error, retry }: StartErrorProps) {
  const { t } = useTranslation('common');
  useEffect(() => {
    hideSplash().catch((failure) => console.warn('[Splash] Failed to hide native splash:', failure));
  }, []);
  const shownError = error.request ? new Error(t('networkCheckRetry')) : error;
  return <FailedPage error={shownError} onRetry={() => void retry()} />;
}
