import { ApiError } from './apiClient';
import { trackAiConsentRequired } from './telemetry/events';

/**
 * Whether a failed AI call was refused for consent, a locked feature or a daily limit. The caller then shows the
 * error's own message instead of reporting a fault.
 */
export function reportAiRejection(error: unknown, context: { feature: string; endpoint: string }): boolean {
  if (!(error instanceof ApiError) || !error.aiRejectionReason) return false;
  if (error.aiRejectionReason === 'consent') {
    trackAiConsentRequired({
      ...context,
      errorCode: error.problem?.code || `HTTP_${error.status}`,
      status: error.status,
    });
  }
  return true;
}
