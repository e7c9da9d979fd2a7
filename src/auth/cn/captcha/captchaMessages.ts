/** What the captcha page tells the app, and how one showing of it can end. */
import type { AuthResult } from '../../accountService';

export type CaptchaOutcome =
  | { status: 'completed'; result: AuthResult }
  | { status: 'cancelled'; reason?: string }
  | { status: 'failed'; reason: string };

/** Sends the code; without a parameter when the page could show no captcha. */
export type CaptchaVerify = (param?: string) => Promise<AuthResult>;

type CaptchaMessage =
  | { type: 'ready' }
  | { type: 'verify'; param: string }
  | { type: 'complete'; bizResult: boolean }
  /** The captcha can't be shown: the server decides without it. */
  | { type: 'skipped' }
  | { type: 'ended'; outcome: Exclude<CaptchaOutcome, { status: 'completed' }> };

const LONGEST_CANCEL_REASON = 40;

export function parseCaptchaMessage(text: string): CaptchaMessage {
  let message: { type?: unknown; param?: unknown; bizResult?: unknown; reason?: unknown } | null;
  try {
    message = JSON.parse(text);
  } catch {
    return failed('bad_message');
  }
  const reason = typeof message?.reason === 'string' ? message.reason : '';
  switch (message?.type) {
    case 'ready':
      return { type: 'ready' };
    case 'verify':
      return typeof message.param === 'string' && message.param
        ? { type: 'verify', param: message.param }
        : failed('empty_param');
    case 'complete':
      return { type: 'complete', bizResult: message.bizResult === true };
    case 'cancel':
      return {
        type: 'ended',
        outcome: { status: 'cancelled', ...(reason && { reason: reason.slice(0, LONGEST_CANCEL_REASON) }) },
      };
    case 'unavailable':
      return { type: 'skipped' };
    case 'error':
      return failed(`page_${reason || 'error'}`);
    default:
      return failed('unknown_message');
  }
}

function failed(reason: string): CaptchaMessage {
  return { type: 'ended', outcome: { status: 'failed', reason } };
}
