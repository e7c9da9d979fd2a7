import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import type { ComponentType } from 'react';

import { i18n } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { getToast } from '@/stores/toastStore';
import { ColumnContentAreaOnly } from '@/ui/layout/contentColumns';
import { type ThemeMode, useThemeStore } from '@/ui/theme/themeStore';

import * as accounts from './accountService';
import { ForgotPasswordScreen } from './ForgotPasswordScreen';
import { LoginOtpScreen } from './LoginOtpScreen';
import { LoginScreen } from './LoginScreen';
import { consumePendingRegistrationPassword, setPendingRegistrationPassword } from './pendingRegistration';
import { RegisterScreen } from './RegisterScreen';
import { ResetPasswordOtpScreen } from './ResetPasswordOtpScreen';
import { signInWithGoogle } from './socialSignIn';
import { VerifyEmailOtpScreen } from './VerifyEmailOtpScreen';

let mockParams: Record<string, unknown> = {};
jest.mock('expo-router', () => {
  const mockRouter = { push: jest.fn(), replace: jest.fn(), back: jest.fn(), canGoBack: () => false };
  return { router: mockRouter, useRouter: () => mockRouter, useLocalSearchParams: () => mockParams };
});
jest.mock('./accountService', () => ({
  signInWithEmail: jest.fn(),
  signUpWithEmail: jest.fn(),
  signInWithOtp: jest.fn(),
  sendOtp: jest.fn(),
  verifyEmailWithOtp: jest.fn(),
  resetPasswordWithOtp: jest.fn(),
  requiresPhoneBinding: () => false,
}));
jest.mock('./socialSignIn', () => ({
  signInWithGoogle: jest.fn(),
  signInWithApple: jest.fn(),
  isAppleSignInAvailable: () => Promise.resolve(true),
}));
const server = jest.mocked(accounts);

const HOME = '/(tabs)/(home)';
const MAIL = 'ann@mail.example';
const OK = { success: true };
const refused = (error: string) => ({ success: false, errorType: 'UNKNOWN_ERROR', error }) as const;

async function open(Screen: ComponentType, params: Record<string, unknown> = {}) {
  mockParams = params;
  render(
    <ColumnContentAreaOnly>
      <Screen />
    </ColumnContentAreaOnly>,
  );
  await settle();
}
const settle = (ms = 50) => act(() => jest.advanceTimersByTimeAsync(ms));
const type = (testID: string, text: string) => fireEvent.changeText(screen.getByTestId(testID), text);
async function press(testID: string) {
  fireEvent.press(screen.getByTestId(testID));
  await settle();
}
const shows = (testID: string, text: string) => expect(screen.getByTestId(testID)).toHaveTextContent(text);

beforeEach(async () => {
  useLocaleStore.setState({ locale: 'en' });
  await i18n.changeLanguage('en');
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation();
  server.sendOtp.mockResolvedValue(OK);
});
afterEach(() => {
  jest.clearAllMocks();
  jest.useRealTimers();
});

describe('login', () => {
  async function logIn(email: string, password: string) {
    if (screen.queryByTestId('login-email-expand')) await press('login-email-expand');
    type('login-email-input', email);
    type('login-password-input', password);
    await press('login-submit-button');
  }

  test('sends nothing without both fields, then the trimmed address and the password as typed', async () => {
    server.signInWithEmail.mockResolvedValue(OK);
    await open(LoginScreen);
    await logIn('  ', 'secret');
    shows('login-error-message', 'Login failed. Please check your email and password');
    expect(server.signInWithEmail).not.toHaveBeenCalled();

    await logIn(` ${MAIL} `, ' secret ');
    expect(server.signInWithEmail).toHaveBeenCalledWith(MAIL, ' secret ');
    expect(router.replace).toHaveBeenCalledWith(HOME);
  });

  test('an account without a password is offered a code', async () => {
    server.signInWithEmail.mockResolvedValue({
      success: false,
      errorType: 'SOCIAL_ACCOUNT_NO_PASSWORD',
      error: 'Use Google',
    });
    await open(LoginScreen);
    await logIn(MAIL, 'secret');
    shows('login-error-message', 'Use Google');
    await press('login-error-otp-link');
    expect(router.push).toHaveBeenCalledWith({ pathname: '/(auth)/login-otp', params: { email: MAIL } });
  });

  test('an unverified address leads to its code, with the password kept for afterwards', async () => {
    server.signInWithEmail.mockResolvedValue({
      success: false,
      errorType: 'EMAIL_NOT_VERIFIED',
      email: MAIL,
    });
    await open(LoginScreen);
    await logIn(MAIL, 'secret');
    server.sendOtp.mockResolvedValueOnce(refused('TOO_MANY_REQUESTS'));
    fireEvent.press(screen.getByText('Resend verification email'));
    await settle();
    expect(getToast()?.message).toBe('Too many requests. Please try again later');
    expect(router.push).not.toHaveBeenCalled();

    fireEvent.press(screen.getByText('Resend verification email'));
    await settle();
    expect(router.push).toHaveBeenCalledWith({
      pathname: '/(auth)/verify-email-otp',
      params: { email: MAIL },
    });
    expect(consumePendingRegistrationPassword(MAIL)).toBe('secret');
  });

  test('the second Google sign-in cancelled in a row brings a hint, a failure takes it away', async () => {
    const google = jest.mocked(signInWithGoogle);
    google.mockResolvedValue({ success: false, cancelled: true, path: 'browser' });
    await open(LoginScreen);
    const pressGoogle = async () => {
      fireEvent.press(screen.getByText('Sign in with Google'));
      await settle();
    };
    await pressGoogle();
    expect(screen.queryByTestId('login-google-cancel-hint')).toBeNull();
    await pressGoogle();
    expect(screen.getByTestId('login-google-cancel-hint')).toBeTruthy();

    google.mockResolvedValue({
      success: false,
      path: 'native',
      error: 'NETWORK_ERROR',
      errorType: 'GOOGLE_NETWORK',
    });
    await pressGoogle();
    expect(screen.queryByTestId('login-google-cancel-hint')).toBeNull();
    expect(getToast()?.message).toBe('Network connection failed. Check your connection and try again.');
  });

  test('a provider page that ended on this route says why; of several codes the last one counts', async () => {
    await open(LoginScreen, { error: ['server_error', 'access_denied'] });
    shows('login-error-message', 'Sign-in was cancelled.');
  });
});

test('a theme that another version has stored follows the phone, and the next tap chooses another', async () => {
  useThemeStore.setState({ mode: 'auto' as ThemeMode });
  await open(LoginScreen);
  fireEvent.press(screen.getByText('Auto'));
  expect(useThemeStore.getState().mode).toBe('light');
});

test('registering goes on to the code screen, which says when the code could not be sent', async () => {
  server.signUpWithEmail.mockResolvedValue(OK);
  server.sendOtp.mockResolvedValue(refused('SEND_FAILED'));
  await open(RegisterScreen);
  await press('register-submit-button');
  shows('register-error-message', 'Please enter your name');

  await press('register-login-link');
  expect(router.replace).toHaveBeenCalledWith('/(auth)/login');

  type('register-name-input', ' Ann ');
  type('register-email-input', ` ${MAIL} `);
  type('register-password-input', ' password');
  type('register-confirm-password-input', ' password');
  fireEvent(screen.getByTestId('register-confirm-password-input'), 'submitEditing');
  await settle();
  expect(server.signUpWithEmail).toHaveBeenCalledWith(MAIL, ' password', 'Ann');
  const params = { email: MAIL, sending: 'failed' };
  expect(router.replace).toHaveBeenCalledWith({ pathname: '/(auth)/verify-email-otp', params });
  expect(consumePendingRegistrationPassword(MAIL)).toBe(' password');

  await open(VerifyEmailOtpScreen, params);
  shows('verify-otp-sent-banner', 'Failed to send code. Please try again later');
  server.sendOtp.mockResolvedValue(OK);
  await press('verify-otp-resend-button');
  shows('verify-otp-sent-banner', 'New code sent!Check your inbox and spam folder');
});

test('signing in by code: a refused code stays for correcting, a resend waits a minute', async () => {
  await open(LoginOtpScreen, { email: ` ${MAIL} ` });
  expect(server.sendOtp).not.toHaveBeenCalled();
  server.sendOtp.mockResolvedValueOnce(refused('USER_NOT_FOUND'));
  await press('login-otp-send-button');
  shows('login-otp-error', 'This email is not registered. Please sign up first.');
  await press('login-otp-send-button');

  server.signInWithOtp.mockResolvedValueOnce(refused('Code expired. Please request a new one'));
  type('login-otp-0', '12 34-56');
  await settle();
  shows('login-otp-error', 'Code expired. Please request a new one');
  expect(screen.getByTestId('login-otp-5').props.value).toBe('6');

  shows('login-otp-resend-button', 'Resend in 60s');
  await settle(1000);
  shows('login-otp-resend-button', 'Resend in 59s');
  for (let second = 0; second < 59; second++) await settle(1000);
  server.sendOtp.mockResolvedValueOnce(refused('SEND_FAILED'));
  await press('login-otp-resend-button');
  shows('login-otp-error', 'Failed to send code. Please try again later');
  shows('login-otp-resend-button', 'Resend in 60s');

  server.signInWithOtp.mockResolvedValueOnce(OK);
  type('login-otp-5', '67');
  await settle();
  expect(server.signInWithOtp).toHaveBeenLastCalledWith(MAIL, '123457');
  expect(router.replace).toHaveBeenCalledWith(HOME);
});

describe('verifying an address', () => {
  test('a wrong code keeps the held password, the right one signs in with it', async () => {
    setPendingRegistrationPassword(MAIL, 'secret');
    server.verifyEmailWithOtp.mockResolvedValueOnce(refused('Incorrect code. Please try again'));
    await open(VerifyEmailOtpScreen, { email: MAIL });
    type('verify-otp-0', '111111');
    await settle();
    shows('verify-otp-error', 'Incorrect code. Please try again');

    server.verifyEmailWithOtp.mockResolvedValueOnce(OK);
    server.signInWithEmail.mockResolvedValueOnce(OK);
    type('verify-otp-0', '222222');
    await settle();
    expect(server.signInWithEmail).toHaveBeenCalledWith(MAIL, 'secret');
    expect(router.replace).toHaveBeenCalledWith(HOME);
  });

  test('when signing in fails afterwards, the user goes on at the login screen', async () => {
    setPendingRegistrationPassword(MAIL, 'secret');
    server.verifyEmailWithOtp.mockResolvedValueOnce(OK);
    server.signInWithEmail.mockResolvedValueOnce(refused('Offline'));
    await open(VerifyEmailOtpScreen, { email: MAIL });
    type('verify-otp-0', '222222');
    await settle();
    expect(router.replace).toHaveBeenCalledWith('/(auth)/login');
    expect(screen.queryByTestId('verify-otp-error')).toBeNull();
  });

  test('after a reload, which forgets the password, the user signs in at the login screen', async () => {
    server.verifyEmailWithOtp.mockResolvedValueOnce(OK);
    await open(VerifyEmailOtpScreen, { email: MAIL });
    type('verify-otp-0', '222222');
    await settle();
    expect(server.signInWithEmail).not.toHaveBeenCalled();
    expect(router.replace).toHaveBeenCalledWith('/(auth)/login');
  });
});

test('a forgotten password: one code a minute', async () => {
  server.sendOtp.mockResolvedValueOnce(refused('TOO_MANY_REQUESTS'));
  await open(ForgotPasswordScreen);
  fireEvent.changeText(screen.getByLabelText('Email Address'), MAIL);
  await press('forgot-password-submit-button');
  expect(screen.getByText('Too many requests. Please try again later')).toBeTruthy();
  shows('forgot-password-submit-button', 'Send Verification Code (60s)');
  for (let second = 0; second < 60; second++) await settle(1000);
  await press('forgot-password-submit-button');
  expect(router.push).toHaveBeenCalledWith({
    pathname: '/(auth)/reset-password-otp',
    params: { email: MAIL },
  });
});

test('a new password is checked before it is sent, then the user signs in with it', async () => {
  server.resetPasswordWithOtp.mockResolvedValue(OK);
  await open(ResetPasswordOtpScreen, { email: MAIL });
  const submit = async () => {
    fireEvent(screen.getByTestId('reset-otp-confirm-password-input'), 'submitEditing');
    await settle();
  };
  type('reset-otp-new-password-input', '1234567');
  await submit();
  shows('reset-otp-error', 'Incorrect code. Please try again');
  type('reset-otp-0', '123456');
  await submit();
  shows('reset-otp-error', 'Password must be at least 8 characters');
  type('reset-otp-new-password-input', '12345678');
  await submit();
  shows('reset-otp-error', 'Passwords do not match');
  expect(server.resetPasswordWithOtp).not.toHaveBeenCalled();

  type('reset-otp-confirm-password-input', '12345678');
  await submit();
  expect(screen.getByText('Password Reset Successful!')).toBeTruthy();
  await settle(1500);
  expect(router.replace).toHaveBeenCalledWith('/(auth)/login');
});
