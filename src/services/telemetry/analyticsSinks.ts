/** The one analytics client of the app, whichever edition this is. */
import { isCnRegion } from '@/platform/appRegion';
import { CLIENT_VERSION } from '@/platform/clientVersion';
import { readSettings } from '@/platform/settings/settings';

import type { AnalyticsClient, AnalyticsProperties } from './analyticsClient';
import { configureCnSlsTransport, flushCnSlsEvents, getCnSlsClient, onCnSlsConfigured } from './cnLogService';
import { getDeviceTierProperties, getDisplayProperties } from './deviceProperties';
import { createProductAnalytics, type ProductAnalyticsClient } from './productAnalytics';
import { isSampledOut } from './sampling';
import { getScreenRouteProperties } from './screenRoute';

let productAnalytics: ProductAnalyticsClient | null = null;

/** Returns the product-analytics client, or null: in the China edition, and when the build names no service. */
export function configurePostHog(): ProductAnalyticsClient | null {
  if (isCnRegion()) {
    configureCnSlsTransport();
    return null;
  }
  productAnalytics ??= createGlobalClient();
  return productAnalytics;
}

function createGlobalClient(): ProductAnalyticsClient | null {
  const { analyticsKey, analyticsHost } = readSettings();
  const host = analyticsHost?.replace(/\/+$/, '');
  console.log(`[PostHog] Init: key=${analyticsKey ? 'present' : 'MISSING'}, host=${host || 'MISSING'}`);
  if (!analyticsKey || !host) {
    console.warn('[PostHog] Missing analyticsKey or analyticsHost — analytics disabled');
    return null;
  }
  try {
    const client = createProductAnalytics({ projectKey: analyticsKey, host, beforeSend: withSurroundings });
    client.register({
      platform: CLIENT_VERSION.platform,
      app_version: CLIENT_VERSION.appVersion,
      app_build: CLIENT_VERSION.appBuild,
      ...getDeviceTierProperties(),
    });
    console.log('[PostHog] Initialized successfully');
    return client;
  } catch (error) {
    console.error('[PostHog] Failed to initialize:', error);
    return null;
  }
}

function withSurroundings(event: string, properties: AnalyticsProperties): AnalyticsProperties {
  const route = event === '$screen' ? getScreenRouteProperties() : {};
  return { ...getDisplayProperties(), ...route, ...properties };
}

/** Null while analytics is not configured: senders then do nothing. */
export function getPostHog(): AnalyticsClient | null {
  return isCnRegion() ? getCnSlsClient() : productAnalytics;
}

/** Calls back once the user's consent, where the edition asks for it, no longer holds events back. */
export function whenAnalyticsReady(callback: () => void): () => void {
  if (isCnRegion()) return onCnSlsConfigured(callback);
  callback();
  return () => {};
}

export async function flushAnalytics(): Promise<void> {
  if (isCnRegion()) await flushCnSlsEvents();
  else await productAnalytics?.flush();
}

export function captureSampled(event: string, properties: AnalyticsProperties, rate = 0.1): void {
  const client = getPostHog();
  if (client && !isSampledOut(rate)) client.capture(event, { ...properties, sample_rate: rate });
}

export function identifyPostHogUser(
  userId: string,
  { email, name }: { email?: string | null; name?: string | null } = {},
): void {
  getPostHog()?.identify(userId, { ...(email ? { email } : {}), ...(name ? { name } : {}) });
}

export function resetPostHogUser(): void {
  getPostHog()?.reset();
}
