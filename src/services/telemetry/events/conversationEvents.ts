/*
 * Reports the course of a conversation, from page load to its end, with the platform set to mobile
 * on each event. Start, end and image compression also leave breadcrumbs; page loads and single
 * messages do not. Messages are sampled, the other events are not.
 */
import { addBreadcrumb } from '../breadcrumbs';
import { isSampledOut } from '../sampling';
import { clean, sendEvent } from './sendEvent';

const MESSAGE_SAMPLE_RATE = 0.3;

export function trackConversationPageLoaded(): void {
  sendEvent('conversation_page_loaded', { platform: 'mobile' });
}

/**
 * A missing isResumed is sent as false rather than left out, unlike the other optional fields
 * here.
 */
export function trackConversationStarted(fields: {
  conversationId?: string | null;
  inputType?: string | null;
  isResumed?: boolean | null;
}): void {
  sendEvent(
    'conversation_started',
    clean({
      conversation_id: fields.conversationId,
      input_type: fields.inputType,
      is_resumed: fields.isResumed ?? false,
      platform: 'mobile',
    }),
  );
  addBreadcrumb('Conversation started');
}

export function trackConversationMessageSent(fields: {
  conversationId?: string | null;
  inputType?: string | null;
  messageLength?: number | null;
}): void {
  // About three in ten messages are reported, and sample_rate goes along so that totals can be
  // scaled back: 30 events stand for roughly 100 messages.
  if (isSampledOut(MESSAGE_SAMPLE_RATE)) return;
  sendEvent(
    'conversation_message_sent',
    clean({
      conversation_id: fields.conversationId,
      input_type: fields.inputType,
      message_length: fields.messageLength,
      sample_rate: MESSAGE_SAMPLE_RATE,
      platform: 'mobile',
    }),
  );
}

/** Sends nothing for a conversation in which nothing was said. */
export function trackConversationEnded(fields: {
  conversationId?: string | null;
  messageCount?: number | null;
  durationSeconds?: number | null;
  reason: string;
}): void {
  // Only an exact 0 stops here, before event and breadcrumb; a null or undefined count is sent
  // without message_count.
  if (fields.messageCount === 0) return;
  sendEvent(
    'conversation_ended',
    clean({
      conversation_id: fields.conversationId,
      message_count: fields.messageCount,
      duration_seconds: fields.durationSeconds,
      reason: fields.reason,
      platform: 'mobile',
    }),
  );
  addBreadcrumb('Conversation ended');
}

/**
 * The size is worked out from the base64 length: 400,000 characters give 300,000 bytes, 292.97 KB,
 * reported as 293.
 */
export function trackConversationImageCompressed(fields: {
  source?: string | null;
  quality: number;
  passes: number;
  width?: number | null;
  height?: number | null;
  base64Length: number;
}): void {
  // Four characters carry three bytes.
  const approxKb = Math.round((fields.base64Length * 3) / 4 / 1024);
  sendEvent(
    'conversation_image_compressed',
    clean({
      source: fields.source,
      quality: fields.quality,
      passes: fields.passes,
      width: fields.width,
      height: fields.height,
      base64_length: fields.base64Length,
      approx_kb: approxKb,
      platform: 'mobile',
    }),
  );
  addBreadcrumb(`Image compressed: ${approxKb}KB q${fields.quality} (${fields.passes} pass)`);
}
