import type { AnalyticsProperties } from '../analyticsClient';
import { getPostHog } from '../analyticsSinks';

/** Lost when analytics is not configured (yet). */
export function sendEvent(event: string, properties?: AnalyticsProperties): void {
  getPostHog()?.capture(event, properties);
}

/** Leaves out what has no value. */
export function clean(properties: AnalyticsProperties): AnalyticsProperties {
  return Object.fromEntries(
    Object.entries(properties).filter(([, value]) => value !== null && value !== undefined),
  );
}
