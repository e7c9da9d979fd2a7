/** The parts of the login screen that both editions draw. */
import { useRef, type ReactNode } from 'react';
import { View, type TextInput } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextLink } from '@/ui/buttons/TextLink';

import { AuthBanner } from '../forms/AuthBanner';
import { AuthEmailField, AuthPasswordField } from '../forms/AuthTextField';
import { EmailVerificationBanner } from '../forms/EmailVerificationBanner';
import type { Login } from './useLogin';

export function UnverifiedBanner({ login }: { login: Login }) {
  if (login.unverifiedEmail === null) return null;
  return <EmailVerificationBanner email={login.unverifiedEmail} onResend={login.handleResendVerification} />;
}

export function LoginErrorBanner({ login }: { login: Login }) {
  const { t } = useTranslation('auth');
  if (!login.error) return null;
  return (
    <View>
      <AuthBanner tone="danger" testID="login-error-message" message={login.error} />
      {login.offersCode && (
        <View style={{ marginTop: -4, marginBottom: 16 }}>
          <TextLink testID="login-error-otp-link" disabled={login.busy} onPress={login.handleSignInWithOtp}>
            {t('emailOtp.loginWithOtpLink')}
          </TextLink>
        </View>
      )}
    </View>
  );
}

interface LoginEmailFormProps {
  login: Login;
  /** It takes the place of the button that opened it, and the keyboard's focus with it. */
  autoFocus?: boolean;
  /** Beside the password's label. */
  passwordAside?: ReactNode;
}

export function LoginEmailForm({ login, autoFocus, passwordAside }: LoginEmailFormProps) {
  const { t } = useTranslation('auth');
  const passwordField = useRef<TextInput>(null);
  const { busy } = login;
  return (
    <View style={{ gap: 16 }}>
      <AuthEmailField
        testID="login-email-input"
        autoFocus={autoFocus}
        label={t('loginForm.emailLabel')}
        value={login.email}
        onChangeText={login.setEmail}
        editable={!busy}
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => passwordField.current?.focus()}
      />
      <AuthPasswordField
        ref={passwordField}
        testID="login-password-input"
        label={t('loginForm.passwordLabel')}
        labelAside={passwordAside}
        placeholder={t('loginForm.passwordPlaceholder')}
        value={login.password}
        onChangeText={login.setPassword}
        editable={!busy}
        autoComplete="current-password"
        textContentType="password"
        returnKeyType="go"
        blurOnSubmit={false} // a wrong password is corrected where it was typed
        onSubmitEditing={login.handleLogin}
      />
      <PrimaryButton
        tone="primary"
        testID="login-submit-button"
        disabled={busy}
        loading={busy}
        onPress={login.handleLogin}
      >
        {t('loginForm.loginButton')}
      </PrimaryButton>
    </View>
  );
}
