/*
 * Reports feedback and Thai font events. Unlike senders with named fields, these take a ready bag
 * of properties and send its keys unchanged, so callers must already use the names the dashboards
 * expect. Null and undefined values are removed first.
 */
import type { AnalyticsProperties } from '../analyticsClient';
import { addBreadcrumb } from '../breadcrumbs';
import { clean, sendEvent } from './sendEvent';

/**
 * The breadcrumb reads source from the bag, so callers need to supply it.
 */
export function trackFeedbackWidgetOpened(properties: AnalyticsProperties): void {
  sendEvent('feedback_widget_opened', clean(properties));
  addBreadcrumb(`Feedback widget opened: ${properties.source}`);
}

export function trackFeedbackSubmitted(properties: AnalyticsProperties): void {
  sendEvent('feedback_submitted', clean(properties));
  addBreadcrumb(`Feedback submitted: ${properties.type}`);
}

/**
 * Dismissing the widget leaves no breadcrumb, unlike opening it or submitting.
 */
export function trackFeedbackDismissed(properties: AnalyticsProperties): void {
  sendEvent('feedback_dismissed', clean(properties));
}

export function trackSettingsThaiFontChanged(properties: AnalyticsProperties): void {
  sendEvent('settings_thai_font_changed', clean(properties));
  addBreadcrumb('Event: settings_thai_font_changed');
}

export function trackSettingsThaiFontSaveFailed(properties: AnalyticsProperties): void {
  sendEvent('settings_thai_font_save_failed', clean(properties));
  addBreadcrumb('Event: settings_thai_font_save_failed');
}

export function trackSettingsThaiFontRehydrateFailed(properties: AnalyticsProperties): void {
  sendEvent('settings_thai_font_rehydrate_failed', clean(properties));
  addBreadcrumb('Event: settings_thai_font_rehydrate_failed');
}
