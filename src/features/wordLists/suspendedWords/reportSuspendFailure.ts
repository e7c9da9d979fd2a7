import { failureText } from '@/platform/failures';
import { ApiError } from '@/services/apiClient';
import { studyLogger } from '@/services/telemetry/loggers';
import { showToast } from '@/stores/toastStore';

/** For a batch, `wordId` is "batch:" and the number of its words. */
export function reportSuspendFailure(
  message: string,
  wordId: string,
  error: unknown,
  t: (key: 'study:suspend.failed') => string,
): void {
  const refusal = error instanceof ApiError ? error : null;
  studyLogger.warn(message, { wordId, status: refusal?.status, error: failureText(error) });
  showToast(refusal?.userMessage ?? t('study:suspend.failed'), 'error');
}
