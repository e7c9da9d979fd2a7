/** Reads the account service's refusals, which come as texts and codes of several kinds. */

type Stage = 'send' | 'verify';

const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';

/** "" when the reply refuses nothing. */
export function getEmailOtpErrorText(reply: unknown): string {
  if (reply instanceof Error) return reply.message;
  const { error, message } = (reply ?? {}) as { error?: unknown; message?: unknown };
  const details = typeof error === 'string' ? { message: error } : ((error ?? {}) as Record<string, unknown>);
  return [details.code, details.message, message].filter(isText).join(' ');
}

type ErrorKey =
  | 'emailSame'
  | 'invalidEmail'
  | 'providerConfigError'
  | 'throttled'
  | 'sendFailed'
  | 'emailInUse'
  | 'otpExpired'
  | 'otpLocked'
  | 'invalidOtp'
  | 'verifyFailed';

/** The first that fits counts: an invalid address isn't an invalid code. */
const SIGNS: [ErrorKey, stage: Stage | 'both', signs: string[]][] = [
  ['emailSame', 'both', ['email_same', 'email is the same']],
  ['invalidEmail', 'both', ['invalid_email', 'invalid email']],
  ['providerConfigError', 'send', ['email_provider_config_error', 'test_recipient_only']],
  ['emailInUse', 'verify', ['email_in_use', 'already in use']],
  ['otpExpired', 'verify', ['expired']],
  ['otpLocked', 'verify', ['attempts', 'not_found']],
  ['throttled', 'both', ['too_many_requests', 'rate_limit']],
  ['invalidOtp', 'verify', ['invalid', 'incorrect', 'wrong']],
];

export function mapEmailOtpError(text: string, stage: Stage): ErrorKey {
  const said = text.toLowerCase();
  const found = SIGNS.find(
    ([, when, signs]) => (when === 'both' || when === stage) && signs.some((sign) => said.includes(sign)),
  );
  return found?.[0] ?? (stage === 'send' ? 'sendFailed' : 'verifyFailed');
}
