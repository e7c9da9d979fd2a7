import { Dimensions } from 'react-native';

import { getDisplayLocale } from '@/locales/localeStore';
import { getDeviceInfo } from '@/platform/device/device';
import { getSystemVersion } from '@/platform/device/systemVersion';
import { getInstalledVersion } from '@/platform/installedVersion/installedVersion';
import { apiClient } from '@/services/apiClient';
import { trackCustomEvent, trackFeedbackSubmitted } from '@/services/telemetry';

import { getReleaseChannel } from '../appVersion/releaseChannel';
import type { FeedbackReport, MobileEnvironment } from './feedbackReport';

const KEPT_ERROR_LENGTH = 200;

export function collectMobileEnvironment(): MobileEnvironment {
  const { version, build } = getInstalledVersion();
  const { width, height } = Dimensions.get('window');
  return {
    platform: 'mobile',
    appVersion: version ?? undefined,
    appBuild: build ?? undefined,
    releaseChannel: getReleaseChannel(),
    deviceModel: getDeviceInfo().model ?? undefined,
    osName: 'Android',
    osVersion: getSystemVersion(),
    screenWidth: Math.round(width),
    screenHeight: Math.round(height),
    locale: getDisplayLocale(),
    timezone: Intl.DateTimeFormat().resolvedOptions().timeZone,
  };
}

interface FeedbackOptions {
  /** The screen or control it came from, for analytics. */
  source: string;
  hasImage?: boolean;
}

/** Sends a report to the makers. Fails with the API client's error. */
export async function submitFeedback(
  report: FeedbackReport,
  { source, hasImage = false }: FeedbackOptions,
): Promise<void> {
  try {
    await apiClient.post('/api/feedback', { ...report, environment: collectMobileEnvironment() });
  } catch (error) {
    const { status, message } = (error ?? {}) as { status?: unknown; message?: unknown };
    trackCustomEvent('feedback_submit_error', {
      source,
      platform: 'mobile',
      error_status: typeof status === 'number' ? status : null,
      error_message: String(message ?? error).slice(0, KEPT_ERROR_LENGTH),
    });
    throw error;
  }
  trackFeedbackSubmitted({ type: report.type, hasImage, hasDescription: true, platform: 'mobile', source });
}
