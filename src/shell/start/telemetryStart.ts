import { usePathname, useSegments } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import { usePrivacyConsentStore } from '@/auth/privacy/privacyConsent';
import { isCnRegion } from '@/platform/appRegion';
import {
  captureError,
  configurePostHog,
  initGlobalErrorHandlers,
  initLogTransport,
} from '@/services/telemetry';
import { initPerfMonitor } from '@/services/telemetry/perfMonitor';
import type { ProductAnalyticsClient } from '@/services/telemetry/productAnalytics';

import { syncUiLocale } from './localeSync';

/** Null where there is nothing to send to: no other part of telemetry starts then. */
export function startGlobalTelemetry(): ProductAnalyticsClient | null {
  if (isCnRegion()) return null;
  const client = configurePostHog();
  if (!client) return null;
  initGlobalErrorHandlers();
  initPerfMonitor();
  initLogTransport();
  syncUiLocale(client);
  return client;
}

function startCnTelemetry(): void {
  try {
    configurePostHog();
  } catch (error) {
    // A build without the log service's address still has to start.
    console.warn('[Telemetry] Failed to configure:', error);
    captureError(error, 'runtime', { scope: 'telemetry-configure' });
  }
  initGlobalErrorHandlers();
  initPerfMonitor();
}

/** The China edition sends nothing before the user has agreed to its policy, now or in an earlier run. */
export function useCnTelemetry(): void {
  const allowed = usePrivacyConsentStore((state) => state.launchAccepted) && isCnRegion();
  useEffect(() => {
    if (allowed) startCnTelemetry();
  }, [allowed]);
}

/** Reports each screen that the user comes to, by its route and without what stands in its parameters. */
export function ScreenViews({ client }: { client: ProductAnalyticsClient }) {
  const path = usePathname();
  const segments: string[] = useSegments();
  const reportScreen = useEffectEvent(() => {
    client.screen(`/${segments.filter((segment) => !segment.startsWith('(')).join('/')}`);
  });
  useEffect(() => reportScreen(), [path]);
  return null;
}
