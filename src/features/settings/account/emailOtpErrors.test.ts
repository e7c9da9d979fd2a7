import { getEmailOtpErrorText, mapEmailOtpError } from './emailOtpErrors';

test.each([
  [new Error('Invalid email'), 'Invalid email'],
  [{ error: 'INVALID_OTP' }, 'INVALID_OTP'],
  [
    { error: { code: 'INVALID_OTP', message: 'Invalid OTP', status: 400 }, message: 'Bad' },
    'INVALID_OTP Invalid OTP Bad',
  ],
  [{ data: { success: true }, error: null }, ''],
  [undefined, ''],
])('%j says "%s"', (reply, text) => expect(getEmailOtpErrorText(reply)).toBe(text));

test.each([
  ['Email is the same', 'send', 'emailSame'],
  ['invalid email', 'verify', 'invalidEmail'],
  ['EMAIL_IN_USE', 'send', 'sendFailed'], // only the code's owner is told
  ['Email already in use', 'verify', 'emailInUse'],
  ['too many attempts, RATE_LIMIT', 'verify', 'otpLocked'],
  ['TOO_MANY_REQUESTS Too many requests', 'send', 'throttled'],
  ['OTP expired', 'verify', 'otpExpired'],
  ['INVALID_OTP Invalid OTP', 'verify', 'invalidOtp'],
  ['', 'verify', 'verifyFailed'],
] as const)('"%s" (%s) is %s', (text, stage, key) => expect(mapEmailOtpError(text, stage)).toBe(key));
