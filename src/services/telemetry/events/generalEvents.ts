/*
 * Sends events named by the caller, and screen views, each followed by a breadcrumb.
 */
import type { AnalyticsProperties } from '../analyticsClient';
import { getPostHog } from '../analyticsSinks';
import { addBreadcrumb } from '../breadcrumbs';
import { sendEvent } from './sendEvent';

/** For events without a sender of their own. */
export function trackCustomEvent(name: string, properties?: AnalyticsProperties): void {
  sendEvent(name, properties);
  addBreadcrumb(`Event: ${name}`);
}

/**
 * Uses the client's own screen call instead of capture; without a client the breadcrumb remains.
 */
export function trackScreenView(name: string, properties?: AnalyticsProperties): void {
  getPostHog()?.screen(name, properties);
  addBreadcrumb(`Screen: ${name}`);
}
