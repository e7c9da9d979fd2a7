/** Sends events to the product-analytics service through its plain HTTP endpoint for batches. */
import { subscribeAppState } from '@/platform/appState/appState';

import type { AnalyticsClient, AnalyticsProperties } from './analyticsClient';
import { createBatchQueue } from './batchQueue';
import { createDistinctId } from './distinctId';
import { postJson } from './postJson';

export interface ProductAnalyticsClient extends AnalyticsClient {
  /** Adds properties to every later event. */
  register(properties: AnalyticsProperties): void;
  flush(): Promise<void>;
}

interface ProductAnalyticsOptions {
  projectKey: string;
  host: string;
  /** Has the last word on an event's properties. */
  beforeSend: (event: string, properties: AnalyticsProperties) => AnalyticsProperties;
}

interface WireEvent {
  event: string;
  distinct_id: string;
  /** ISO 8601 */
  timestamp: string;
  properties: AnalyticsProperties;
}

const BATCH_SIZE = 5;
const FLUSH_INTERVAL_MS = 15_000;

export function createProductAnalytics({
  projectKey,
  host,
  beforeSend,
}: ProductAnalyticsOptions): ProductAnalyticsClient {
  const distinctId = createDistinctId({ userKey: 'analytics_user_id', anonymousKey: 'analytics_anon_id' });
  const queue = createBatchQueue<WireEvent>({ batchSize: BATCH_SIZE, delayMs: FLUSH_INTERVAL_MS, send });
  let registered: AnalyticsProperties = {};

  async function send(batch: WireEvent[]): Promise<boolean> {
    try {
      await postJson(`${host}/batch/`, { api_key: projectKey, batch });
      return true;
    } catch (error) {
      console.warn('[PostHog] Events not sent:', error);
      return false;
    }
  }

  async function build(event: string, own: AnalyticsProperties): Promise<WireEvent | null> {
    try {
      const timestamp = new Date().toISOString();
      const properties = beforeSend(event, { ...registered, ...own });
      return { event, distinct_id: await distinctId.current(), timestamp, properties };
    } catch (error) {
      console.warn('[PostHog] Event dropped:', error);
      return null;
    }
  }

  function capture(event: string, properties: AnalyticsProperties = {}): void {
    queue.add(build(event, properties));
  }

  async function buildIdentify(
    earlierId: Promise<string>,
    userId: string,
    properties: AnalyticsProperties,
  ): Promise<WireEvent | null> {
    // Joins what was recorded before the sign-in to the user.
    const earlier = await earlierId.catch(() => userId);
    const anonymous = earlier === userId ? {} : { $anon_distinct_id: earlier };
    return build('$identify', { $set: properties, ...anonymous });
  }

  // Once the maker of this client has registered its properties.
  queueMicrotask(() => capture('Application Opened'));
  subscribeAppState((state) => {
    if (state === 'active') capture('Application Became Active');
    if (state !== 'background') return;
    capture('Application Backgrounded');
    // After the others who listen: what they record now is sent too, before a closed page ends.
    queueMicrotask(() => void queue.flush());
  });

  return {
    capture,
    captureException(error, properties) {
      const { name, message } = error instanceof Error ? error : { name: 'Error', message: String(error) };
      capture('$exception', { $exception_list: [{ type: name, value: message }], ...properties });
    },
    screen: (name, properties) => capture('$screen', { ...properties, $screen_name: name }),
    identify(userId, properties = {}) {
      const earlierId = distinctId.current();
      distinctId.identify(userId);
      queue.add(buildIdentify(earlierId, userId, properties));
    },
    reset: distinctId.reset,
    register(properties) {
      registered = { ...registered, ...properties };
    },
    async flush() {
      if (!(await queue.flushAll())) throw new Error('[PostHog] Events not sent.');
    },
  };
}
