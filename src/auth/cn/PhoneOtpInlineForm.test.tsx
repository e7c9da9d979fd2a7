/*
 * Tests the phone code form from typing a number to the end of a sign-in, a binding or an account
 * merge. The form and its hook run for real, while the account service, the auth client and the
 * captcha are replaced, so each test scripts the server's answers and then looks at the screen and
 * at the calls made. Fake timers drive the resend countdown. The last group starts with a merge
 * offer already open and covers refusals and the change of session.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { i18n } from '@/locales/i18n';
import { tokenBridge } from '@/services/apiClient';
import { useAuthStore } from '@/stores/authStore';

import * as accountService from '../accountService';
import { authClient, getSessionToken, notifySessionChanged, waitForSessionToken } from '../authClient';
import { mapPhoneOtpError, PhoneOtpInlineForm } from './PhoneOtpInlineForm';

// The factory makes bare mocks that return undefined until a test gives them an answer.
jest.mock('../authClient', () => ({
  authClient: { $fetch: jest.fn() },
  getSessionToken: jest.fn(),
  notifySessionChanged: jest.fn(),
  waitForSessionToken: jest.fn(),
}));
// The captcha has tests of its own; here it is always passed.
jest.mock('./captcha/AliyunCaptchaModal', () => ({
  useAliyunCaptcha: () => ({
    element: null,
    // Runs the form's callback at once with a dummy captcha result and wraps its answer as a
    // completed run.
    run: async (verify: (param: string) => unknown) => ({ status: 'completed', result: await verify('p') }),
  }),
}));

const send = jest.spyOn(accountService, 'sendPhoneOtp');
const verify = jest.spyOn(accountService, 'verifyPhoneOtp');
/**
 * Requests through the auth client land here; in these tests that is the merge call.
 */
const absorb = authClient.$fetch as unknown as jest.Mock;
/**
 * Stands in the store for loading the account; false means that it didn't load.
 */
const fetchUser = jest.fn<Promise<boolean>, [boolean]>();

const field = (name: string) => screen.getByTestId(`phone-otp-inline-${name}`);
/**
 * The async act lets promises started by the press settle before the test goes on.
 */
const press = (testID: string) => act(async () => void fireEvent.press(screen.getByTestId(testID)));
const type = (name: string, text: string) => fireEvent.changeText(field(`${name}-input`), text);

/**
 * Leaves the form with a code sent and typed but not submitted. The spaces in the number are
 * deliberate: the form has to turn it into +8613800138000.
 */
async function enterCode(code = '123456') {
  type('phone', '138 0013 8000');
  await press('phone-otp-inline-send-button');
  type('code', code);
}

/**
 * A refusal without a ticket, so by itself it opens no merge dialog. The tests for merging add
 * mergeTicket and keep.
 */
const OFFER = {
  success: false,
  error: 'PHONE_NUMBER_EXIST',
  target: { publicId: '123456789', maskedPhone: '138****8000', createdAt: '2026-01-02T00:00:00Z' },
};

beforeEach(() => {
  // Must come before the render, or the form's countdown would run on real time.
  jest.useFakeTimers();
  for (const level of ['log', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  // Forgets calls but keeps implementations, so answers set with mockResolvedValue outlive a test.
  // That is why the defaults for send and fetchUser are set again below.
  jest.clearAllMocks();
  send.mockResolvedValue({ success: true, data: { phoneNumber: '+8613800138000' } });
  useAuthStore.setState({ fetchUser });
  fetchUser.mockResolvedValue(true);
});
afterEach(() => jest.useRealTimers());

// The same code can mean different things by phase: a number that exists already is reported as
// bound when verifying but as a plain failure when sending. 'constructor' is a name that every
// plain object inherits, so a careless table lookup would find something for it.
test.each([
  ['OTP_LOCKED', 'verify', 'phoneOtp.locked'],
  ['phone number already exists', 'verify', 'phoneOtp.phoneAlreadyBound'],
  ['phone number already exists', 'send', 'phoneOtp.sendFailed'],
  [undefined, 'verify', 'phoneOtp.verifyFailed'],
  ['constructor', 'send', 'phoneOtp.sendFailed'],
] as const)('the code %s while it is to %s', (code, phase, textKey) => {
  const t = i18n.getFixedT('en', 'auth');
  expect(mapPhoneOtpError(code, t, phase)).toBe(t(textKey));
});

test('a code signs in; another number wants a new one', async () => {
  verify.mockResolvedValue({ success: true, requiresPhoneVerification: false });
  const onSuccess = jest.fn();
  render(<PhoneOtpInlineForm onSuccess={onSuccess} />);
  // The separators are dropped from the code, so the six digits are enough to enable the button.
  await enterCode('12 34-56');
  expect(field('code-input')).toHaveProp('value', '123456');
  expect(field('send-button')).toHaveTextContent('Resend in 60s');
  expect(field('submit-button')).toBeEnabled();

  // The code went to the first number, so another one disables submitting and also ends the
  // countdown for the button.
  type('phone', '13900139000');
  expect(field('submit-button')).toBeDisabled();
  expect(field('send-button')).toBeEnabled();
  expect(field('send-button')).toHaveTextContent('Get code');

  // Goes back to the first number and has a code sent again, which makes the form ready to submit.
  await enterCode();
  await press('phone-otp-inline-submit-button');
  expect(verify).toHaveBeenCalledWith('+8613800138000', '123456', { updatePhoneNumber: false });
  expect(onSuccess).toHaveBeenCalledWith({ success: true, requiresPhoneVerification: false });
});

test('after a minute the button sends again, and says so', async () => {
  render(<PhoneOtpInlineForm />);
  await enterCode();
  // Advances one second per act, so that React can render each tick before the next one. A single
  // jump of 60 seconds would not give it that chance.
  for (let second = 0; second < 60; second++) await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(field('send-button')).toHaveTextContent('Resend code');
  // A refused request starts the countdown too, which keeps the user from pressing on at once.
  send.mockResolvedValue({ success: false, error: 'TOO_MANY_REQUESTS' });
  await press('phone-otp-inline-send-button');
  expect(field('error')).toHaveTextContent('Too many requests. Please try again later');
  expect(field('send-button')).toHaveTextContent('Resend in 60s');
});

test('a bound number whose account does not load is not asked for again', async () => {
  const result = { success: true, requiresPhoneVerification: false };
  verify.mockResolvedValue(result);
  // Fails for the first load only; the retry gets the default answer, true.
  fetchUser.mockResolvedValueOnce(false);
  const onSuccess = jest.fn();
  render(<PhoneOtpInlineForm mode="bind" onSuccess={onSuccess} />);
  await enterCode();
  await press('phone-otp-inline-submit-button');
  expect(onSuccess).not.toHaveBeenCalled();
  await press('phone-otp-inline-bind-refresh-retry');
  // The retry loads the account alone. The number is bound by then, so the code must not be
  // submitted again.
  expect(verify).toHaveBeenCalledTimes(1);
  expect(onSuccess).toHaveBeenCalledWith(result);
});

test("without an offer the other account's id is shown", async () => {
  verify.mockResolvedValue(OFFER);
  render(<PhoneOtpInlineForm mode="bind" />);
  await enterCode();
  await press('phone-otp-inline-submit-button');
  // The id 123456789 is shown in groups of three, and the used code is cleared from its field.
  expect(field('error')).toHaveTextContent(/account 123 456 789,/);
  expect(field('code-input')).toHaveProp('value', '');
});

describe('with another account on the number', () => {
  // Shared by the group; the outer beforeEach runs first and clears its calls.
  const onSuccess = jest.fn();
  beforeEach(async () => {
    verify.mockResolvedValue({ ...OFFER, mergeTicket: 'ticket', keep: 'target' });
    // The token before the merge. The form has to remember it to tell when the session has
    // changed.
    (getSessionToken as jest.Mock).mockReturnValue('old');
    render(<PhoneOtpInlineForm mode="bind" onSuccess={onSuccess} />);
    await enterCode();
    await press('phone-otp-inline-submit-button');
  });

  test('the offer stays when the network fails, and goes when the server says why', async () => {
    // A thrown request carries no reason from the server, so the merge may be tried again with the
    // same offer.
    absorb.mockRejectedValueOnce(new TypeError('Failed to fetch'));
    await press('phone-otp-merge-confirm');
    expect(screen.getByTestId('phone-otp-merge-error')).toBeTruthy();
    // A 409 with a message is final for this offer: the dialog closes and the form shows the
    // server's words.
    absorb.mockResolvedValueOnce({ data: null, error: { status: 409, message: 'The offer has expired' } });
    await press('phone-otp-merge-confirm');
    expect(screen.queryByTestId('phone-otp-merge-dialog')).toBeNull();
    expect(field('error')).toHaveTextContent('The offer has expired');
  });

  test('a merge goes over to the session of the other account, if need be at a second try', async () => {
    absorb.mockResolvedValue({ data: { switched: true }, error: null });
    (waitForSessionToken as jest.Mock).mockRejectedValueOnce(new Error('SESSION_TOKEN_TIMEOUT'));
    await press('phone-otp-merge-confirm');
    // Until the new token is there, loading the account could still bring the old one.
    expect(fetchUser).not.toHaveBeenCalled();
    (waitForSessionToken as jest.Mock).mockResolvedValueOnce('new');
    await press('phone-otp-inline-bind-refresh-retry');
    // Lets work that the form put on a short timer run before the checks.
    await act(() => jest.advanceTimersByTimeAsync(1));
    expect(notifySessionChanged).toHaveBeenCalled();
    expect(waitForSessionToken).toHaveBeenLastCalledWith('old', 10_000);
    expect(tokenBridge.get()).toBe('new');
    // Two tries, one merge: the ticket is good only once, so the retry resumes at waiting for the
    // token.
    expect(absorb).toHaveBeenCalledTimes(1);
    expect(onSuccess).toHaveBeenCalledWith({ requiresPhoneVerification: false });
  });
});
