import { useTranslation } from '@/locales/i18n';

import { ErrorState, LoadingState } from './PageFlowState';
import type { LoadState } from './useLoadState';

interface LoadPlaceholderProps {
  load: Exclude<LoadState<unknown>, { kind: 'ready' }>;
  /** Of the error; its button adds "-retry". */
  testID: string;
}

/** Fills a page whose data isn't there: it is coming, or it failed and can be asked for again. */
export function LoadPlaceholder({ load, testID }: LoadPlaceholderProps) {
  const { t } = useTranslation('common');
  if (load.kind === 'loading') return <LoadingState />;
  return (
    <ErrorState
      testID={testID}
      title={t('error')}
      description={load.message ?? undefined}
      onRetry={load.retry}
    />
  );
}
