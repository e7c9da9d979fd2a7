import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import {
  trackAuthLoginCompleted,
  trackAuthLoginFailed,
  trackAuthLoginStarted,
  trackEmailOtpVerified,
} from '@/services/telemetry';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';

import { sendOtp, signInWithOtp } from './accountService';
import { navigateAfterAuth } from './afterSignIn';
import { AuthBanner } from './forms/AuthBanner';
import { AuthScreenShell } from './forms/AuthScreenShell';
import { AuthEmailField } from './forms/AuthTextField';
import { CenteredLink } from './forms/CenteredLink';
import { CodeSentBanner, ResendLink, type SentCode } from './forms/CodePieces';
import { CODE_LENGTH, codeSendFailureText, reportCodeSend, reportRefusedCode } from './forms/emailCodes';
import { goBackOrToLogin } from './forms/goToLogin';
import { InfoPanel } from './forms/InfoPanel';
import { OtpInput } from './forms/OtpInput';
import { useCooldown } from './forms/useCooldown';
import { CnPrivacyConsent } from './privacy/CnPrivacyConsent';

/** Signs in with a code sent by e-mail, without a password. */
export function LoginOtpScreen() {
  const { t } = useTranslation('auth');
  const form = useLoginOtp();
  const description =
    form.sent === null ? t('emailOtp.signInRequestDescription') : `${t('emailOtp.codeSentTo')} ${form.email}`;
  return (
    <AuthScreenShell mark={{ icon: 'mail' }} title={t('emailOtp.signInTitle')} description={description}>
      {form.sent === null ? <RequestStep form={form} /> : <EnterStep form={form} sent={form.sent} />}
      <View style={{ marginTop: 20 }}>
        <CenteredLink onPress={goBackOrToLogin}>{t('emailOtp.backToLogin')}</CenteredLink>
      </View>
    </AuthScreenShell>
  );
}

type LoginOtpForm = ReturnType<typeof useLoginOtp>;

const textOf = (param: unknown) => (typeof param === 'string' ? param : undefined);

function useLoginOtp() {
  const { t } = useTranslation('auth');
  const router = useRouter();
  const params = useLocalSearchParams();
  const [email, setEmail] = useState(() => textOf(params.email)?.trim() ?? '');
  const [code, setCode] = useState('');
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);
  /** null: no code has been asked for yet. */
  const [sent, setSent] = useState<SentCode | null>(null);
  const cooldown = useCooldown();

  const begin = () => {
    setBusy(true);
    setError(null);
  };

  const send = async () => {
    const result = await sendOtp(email.trim(), 'sign-in');
    reportCodeSend('sign-in', email.trim(), result);
    if (!result.success) setError(codeSendFailureText(t, result.error));
    return result.success;
  };

  const requestOtp = async () => {
    if (!email.trim()) return;
    begin();
    if (await send()) {
      cooldown.start();
      setSent('initial');
    }
    setBusy(false);
  };

  const handleResend = async () => {
    begin();
    if (await send()) {
      setCode('');
      setSent('resent');
    }
    cooldown.start();
    setBusy(false);
  };

  const submitOtp = async (typed: string) => {
    const otp = typed.trim();
    if (otp.length !== CODE_LENGTH) return;
    begin();
    trackAuthLoginStarted('email_otp', params.intent === 'register' ? 'register' : 'login');
    const result = await signInWithOtp(email.trim(), otp);
    if (!result.success) {
      reportRefusedCode('sign-in', result);
      trackAuthLoginFailed(result.errorType ?? 'UNKNOWN_ERROR', 'email_otp', result.error);
      setError(result.error ?? null);
      setBusy(false);
      return;
    }
    // Stays busy while the screen is being replaced: the code works only once.
    trackEmailOtpVerified({ type: 'sign-in' });
    trackAuthLoginCompleted('email_otp');
    if (result.requiresPhoneVerification) {
      router.replace({ pathname: '/(auth)/phone-otp', params: { mode: 'bind' } });
    } else {
      navigateAfterAuth(textOf(params.redirect));
    }
  };

  return {
    email,
    setEmail,
    code,
    setCode,
    busy,
    error,
    sent,
    cooldown: cooldown.seconds,
    requestOtp,
    handleResend,
    submitOtp,
  };
}

function RequestStep({ form }: { form: LoginOtpForm }) {
  const { t } = useTranslation('auth');
  const { email, busy, error, requestOtp } = form;
  return (
    <View testID="login-otp-request-step">
      <View style={{ marginBottom: 16 }}>
        <AuthEmailField
          testID="login-otp-email-input"
          label={t('loginForm.emailLabel')}
          value={email}
          onChangeText={form.setEmail}
          editable={!busy}
          returnKeyType="go"
          onSubmitEditing={requestOtp}
        />
      </View>
      {error && <AuthBanner tone="danger" testID="login-otp-error" message={error} />}
      <CnPrivacyConsent />
      <PrimaryButton
        tone="primary"
        testID="login-otp-send-button"
        disabled={busy || !email.trim()}
        loading={busy}
        onPress={requestOtp}
      >
        {t('emailOtp.sendCode')}
      </PrimaryButton>
    </View>
  );
}

function EnterStep({ form, sent }: { form: LoginOtpForm; sent: SentCode }) {
  const { t } = useTranslation('auth');
  const { code, busy, error, submitOtp } = form;
  return (
    <View testID="login-otp-enter-step">
      <CodeSentBanner testID="login-otp-sent-banner" sent={sent} />
      <View style={{ marginBottom: 16 }}>
        <OtpInput
          idPrefix="login-otp"
          value={code}
          onChange={form.setCode}
          onComplete={submitOtp}
          disabled={busy}
        />
      </View>
      {error && <AuthBanner tone="danger" centered testID="login-otp-error" message={error} />}
      <View style={{ gap: 20 }}>
        <PrimaryButton
          tone="primary"
          testID="login-otp-submit-button"
          disabled={busy || code.length !== CODE_LENGTH}
          loading={busy}
          onPress={() => submitOtp(code)}
        >
          {t('emailOtp.signInButton')}
        </PrimaryButton>
        <ResendLink
          testID="login-otp-resend-button"
          cooldown={form.cooldown}
          disabled={busy}
          onPress={form.handleResend}
        />
        <InfoPanel>{t('emailOtp.interceptionHint')}</InfoPanel>
      </View>
    </View>
  );
}
