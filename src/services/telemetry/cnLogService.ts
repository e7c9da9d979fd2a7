/** Analytics of the China edition: every event becomes a flat record of texts for a cloud log service. */
import { subscribeAppState } from '@/platform/appState/appState';
import { CLIENT_VERSION } from '@/platform/clientVersion';
import { getDeviceInfo, getScreenSize } from '@/platform/device/device';
import { readSettings } from '@/platform/settings/settings';

import type { AnalyticsClient, AnalyticsProperties } from './analyticsClient';
import { createBatchQueue } from './batchQueue';
import { getDeviceTierProperties, getDisplayProperties } from './deviceProperties';
import { createDistinctId } from './distinctId';
import { postJson } from './postJson';
import { getScreenRouteProperties } from './screenRoute';

export type CnSlsLogRecord = Record<string, string>;

export interface CnSlsClient extends AnalyticsClient {
  /** The id in memory, or the empty text before the first record */
  getDistinctId(): string;
}

const distinctId = createDistinctId({ userKey: 'ph_bootstrap_user_id', anonymousKey: 'cn_anon_id' });
const queue = createBatchQueue<CnSlsLogRecord>({ batchSize: 10, delayMs: 5000, send });

/** Nothing is recorded before the user has agreed to it: the start-up configures this module only then. */
let configured = false;
const readyCallbacks = new Set<() => void>();

function trackAddress(): string {
  const [project, endpoint, logStore] = (['slsProject', 'slsEndpoint', 'slsLogStore'] as const).map(
    (name) => {
      const value = readSettings()[name]?.trim();
      if (!value) throw new Error(`[cnSlsTransport] Missing ${name}.`);
      return value;
    },
  );
  return `https://${project}.${endpoint}/logstores/${logStore}/track`;
}

export function configureCnSlsTransport(): void {
  trackAddress(); // fails when a setting is missing
  if (configured) return;
  configured = true;
  subscribeAppState((state) => {
    // After the others who listen, so that what they record now is sent too.
    if (state !== 'active') queueMicrotask(() => void queue.flush());
  });
  const callbacks = [...readyCallbacks];
  readyCallbacks.clear();
  for (const callback of callbacks) callback();
}

/** Calls back as soon as events are taken. Returns the function that takes the wish back. */
export function onCnSlsConfigured(callback: () => void): () => void {
  if (configured) {
    callback();
    return () => {};
  }
  readyCallbacks.add(callback);
  return () => void readyCallbacks.delete(callback);
}

export function trackCnSlsEvent(event: string, properties: AnalyticsProperties = {}): void {
  if (!configured) return;
  // The process may end right after a fatal error.
  const urgent = event === '$exception' && properties.is_fatal === true;
  queue.add(buildRecord(event, properties), { urgent });
}

export async function flushCnSlsEvents(): Promise<void> {
  if (!(await queue.flushAll())) throw new Error('[cnSlsTransport] SLS WebTracking flush failed.');
}

async function buildRecord(event: string, own: AnalyticsProperties): Promise<CnSlsLogRecord | null> {
  try {
    const ts = String(Date.now());
    const device = getDeviceInfo();
    const screen = getScreenSize();
    const properties = asTexts({
      app_version: CLIENT_VERSION.appVersion,
      app_build: CLIENT_VERSION.appBuild,
      os: 'android',
      os_version: device.osVersion,
      device_model: device.model,
      screen_width: screen.width,
      screen_height: screen.height,
      ...getDeviceTierProperties(),
      ...getDisplayProperties(),
      ...(event === '$screen' ? getScreenRouteProperties() : {}),
      ...own,
    });
    return {
      platform: CLIENT_VERSION.platform,
      ...properties,
      event,
      distinct_id: await distinctId.current(),
      region: 'cn',
      ts,
    };
  } catch (error) {
    console.warn('[cnSlsTransport] Failed to build event; dropped.', error);
    return null;
  }
}

function asTexts(properties: AnalyticsProperties): CnSlsLogRecord {
  const texts: CnSlsLogRecord = {};
  for (const [name, value] of Object.entries(properties)) {
    if (value === null || value === undefined) continue;
    texts[name] = typeof value === 'object' ? JSON.stringify(value) : String(value);
  }
  return texts;
}

async function send(records: CnSlsLogRecord[]): Promise<boolean> {
  try {
    const body = { __topic__: 'velmarion_events', __source__: 'mobile', __logs__: records };
    await postJson(trackAddress(), body, { 'x-log-apiversion': '0.6.0' });
    return true;
  } catch (error) {
    console.warn('[cnSlsTransport] SLS WebTracking request failed.', error);
    return false;
  }
}

const client: CnSlsClient = {
  capture: trackCnSlsEvent,
  captureException(error, properties) {
    const { name, message, stack } =
      error instanceof Error ? error : { name: 'Error', message: String(error), stack: '' };
    trackCnSlsEvent('$exception', {
      $exception_message: message,
      $exception_type: name,
      $exception_stack_trace_raw: stack ?? '',
      ...properties,
    });
  },
  screen: (name, properties) => trackCnSlsEvent('$screen', { ...properties, $screen_name: name }),
  identify: distinctId.identify,
  reset: distinctId.reset,
  getDistinctId: distinctId.held,
};

export function getCnSlsClient(): CnSlsClient | null {
  return configured ? client : null;
}
