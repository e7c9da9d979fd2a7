/*
 * Checks how the account operations turn server answers into results, with the authentication
 * client replaced by mocks and the rest of the service run for real. The tables cover the pure
 * mappings of phone numbers, phone errors and refusals; the other tests set one mocked answer and
 * look at the record that comes back. The mocked client is one object shared by all tests, so each
 * test sets the answers it depends on. The later tests also cover the provider sign-ins and the
 * held registration password.
 */
import * as appRegion from '@/platform/appRegion';

import {
  mapPhoneError,
  normalizeChinaPhoneNumber,
  sendOtp,
  signInWithEmail,
  signInWithOtp,
  translateError,
} from './accountService';
import { authClient } from './authClient';
import { consumePendingRegistrationPassword, setPendingRegistrationPassword } from './pendingRegistration';
import { signInWithApple, signInWithGoogle } from './socialSignIn';

// Jest hoists this call above the imports, so the service already receives the mock when it loads.
// The factory therefore creates its functions itself and uses no variable of this file.
jest.mock('./authClient', () => ({
  authClient: {
    signIn: { email: jest.fn(), social: jest.fn(), emailOtp: jest.fn() },
    emailOtp: { sendVerificationOtp: jest.fn() },
    getSession: jest.fn(),
  },
}));
/**
 * The same object as the mocked `authClient`, typed so that the mock methods can be reached.
 */
const server = authClient as unknown as {
  signIn: { email: jest.Mock; social: jest.Mock; emailOtp: jest.Mock };
  emailOtp: { sendVerificationOtp: jest.Mock };
  getSession: jest.Mock;
};

beforeEach(() => {
  // Keeps the log output of expected failures out of the test report.
  for (const level of ['log', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
});
afterEach(() => {
  // Puts back what the spies replaced. Without it the region faked in the China test would leak
  // into later tests.
  jest.restoreAllMocks();
  jest.useRealTimers();
});

// The refused rows fail for different reasons: a second digit outside 3 to 9, only ten digits, and
// a country code other than +86.
test.each([
  ['138-0013 8000', '+8613800138000'],
  ['+86 138 0013 8000', '+8613800138000'],
  ['12800138000', null],
  ['1380013800', null],
  ['+66 138 0013 8000', null],
])('%s is the mainland number %s', (typed, expected) => {
  expect(normalizeChinaPhoneNumber(typed)).toBe(expected);
});

// The same text can mean different things: "Invalid code" becomes `INVALID_OTP` only with that
// fallback. An undefined fallback selects the default, `SEND_FAILED`.
test.each([
  ['Invalid code', 'INVALID_OTP', 'INVALID_OTP'],
  ['Invalid code', undefined, 'Invalid code'],
  ['OTP_LOCKED', 'INVALID_OTP', 'OTP_LOCKED'],
  ['OTP expired', 'INVALID_OTP', 'OTP_EXPIRED'],
  ['', 'INVALID_OTP', 'INVALID_OTP'],
  ['', undefined, 'SEND_FAILED'],
] as const)('the phone error "%s" (else %s) means %s', (text, fallback, expected) => {
  expect(mapPhoneError(text, fallback)).toBe(expected);
});

// The first row has only a status and the second is decided by its code. The last two show the
// trimming, and a blank message that gives way to the fallback text.
test.each([
  [{ status: 401 }, 'INVALID_CREDENTIALS', 'Invalid email or password'],
  [{ status: 403, code: 'EMAIL_NOT_VERIFIED' }, 'EMAIL_NOT_VERIFIED', 'Your email has not been verified'],
  [{ code: 'SOCIAL_ACCOUNT_NO_PASSWORD', message: 'Use Google' }, 'SOCIAL_ACCOUNT_NO_PASSWORD', 'Use Google'],
  [{ status: 400, code: 'NEW', message: ' Try later ' }, 'UNKNOWN_ERROR', 'Try later'],
  [{ status: 400, message: ' ' }, 'UNKNOWN_ERROR', 'Login failed. Please check your email and password'],
])('the refusal %j is shown', (serverError, errorType, error) => {
  expect(translateError(serverError, 'auth:loginForm.loginFailed')).toEqual({ errorType, error });
});

test('a server that never answers ends the sign-in after 15 seconds', async () => {
  jest.useFakeTimers();
  // A promise that never settles, so only the timeout can end the call.
  server.signIn.email.mockReturnValue(new Promise(() => {}));
  const result = signInWithEmail('a@example.com', 'secret');
  // The async variant also lets pending promise callbacks run, which the rejection needs to reach
  // the result.
  await jest.advanceTimersByTimeAsync(15_000);
  // The address appears twice: once from the timeout error itself and once from the suffix that
  // sign-in adds to every network failure.
  expect((await result).error).toMatch(/^Request timeout \(15s\) — API: http.* \[API: http.*\]$/);
});

// The answer has no error and even a `user` object, but a token in neither of the two accepted
// places.
test('a success without a session token is a failure', async () => {
  server.signIn.email.mockResolvedValue({ data: { user: {} }, error: null });
  expect(await signInWithEmail('a@example.com', 'secret')).toMatchObject({ success: false });
});

// "Rate limit" is recognised by its wording and `user_not_found` in any letter case. An unknown
// message passes through, and an error with neither code nor message becomes `SEND_FAILED`.
test.each([
  [{ message: 'user_not_found' }, 'USER_NOT_FOUND'],
  [{ message: 'Rate limit' }, 'TOO_MANY_REQUESTS'],
  [{ code: 'INVALID_EMAIL', message: 'Invalid email' }, 'INVALID_EMAIL'],
  [{ message: 'Mailbox full' }, 'Mailbox full'],
  [{ status: 500 }, 'SEND_FAILED'],
])('a code refused with %j gives %s', async (error, expected) => {
  server.emailOtp.sendVerificationOtp.mockResolvedValue({ error });
  expect(await sendOtp('a@example.com', 'sign-in')).toMatchObject({ success: false, error: expected });
});

// Statuses 0 and 503 say nothing about the code, so they read as network errors. Only the 400 rows
// blame the code.
test.each([
  ['INVALID_OTP', 400, 'Incorrect code. Please try again'],
  ['OTP_EXPIRED', 400, 'Code expired. Please request a new one'],
  [undefined, 503, 'Network error, please try again later'],
  [undefined, 0, 'Network error, please try again later'],
  ['TOO_MANY_REQUESTS', 429, 'Too many requests. Please try again later'],
])('a code answered with %s (%i) is refused with the reason', async (code, status, text) => {
  server.signIn.emailOtp.mockResolvedValue({ error: { code, status } });
  expect((await signInWithOtp('a@example.com', '123456')).error).toBe(text);
  // A rejected call takes the `catch` path instead of the status check, yet has to end in the same
  // text.
  server.signIn.emailOtp.mockRejectedValue(new TypeError('Failed to fetch'));
  expect((await signInWithOtp('a@example.com', '123456')).error).toMatch(/^Network error/);
});

test('China edition: nothing is sent before the privacy consent', async () => {
  jest.spyOn(appRegion, 'isCnRegion').mockReturnValue(true);
  // Clears the recorded calls, so the final assertion counts only those made in this test.
  server.signIn.social.mockClear();
  expect(await sendOtp('a@example.com', 'sign-in')).toMatchObject({ errorType: 'UNKNOWN_ERROR' });
  expect(await signInWithApple()).toMatchObject({ success: false });
  expect(server.signIn.social).not.toHaveBeenCalled();
});

// The provider call resolves without an error in both cases, so only the session lookup tells a
// closed page from a finished sign-in.
test("closing the provider's page counts as cancelled, not as signed in", async () => {
  server.signIn.social.mockResolvedValue({ data: null, error: null });
  server.getSession.mockResolvedValue({ data: null, error: null });
  expect(await signInWithApple()).toEqual({ success: false, cancelled: true });
  expect(await signInWithGoogle()).toEqual({ success: false, cancelled: true, path: 'browser' });

  server.getSession.mockResolvedValue({ data: { session: { token: 't' } }, error: null });
  expect(await signInWithApple()).toEqual({ success: true });
  server.signIn.social.mockResolvedValue({ data: null, error: { message: 'account not linked' } });
  expect(await signInWithGoogle()).toMatchObject({ errorType: 'GOOGLE_ACCOUNT_NOT_LINKED', path: 'browser' });
});

// The address is compared with its letter case. A request for another address doesn't use the
// password up, and the blanks around it are kept.
test('the password of a new account is given out once, to the same address only', () => {
  setPendingRegistrationPassword('New@example.com', ' secret ');
  expect(consumePendingRegistrationPassword('new@example.com')).toBeNull();
  expect(consumePendingRegistrationPassword('New@example.com')).toBe(' secret ');
  expect(consumePendingRegistrationPassword('New@example.com')).toBeNull();
});
