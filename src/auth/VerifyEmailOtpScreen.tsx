/*
 * Takes an emailed code, has the server check it and moves the user on without asking for the
 * password again. A complete code goes from `submit` to `verify`, and a success leads to
 * `signInWithHeldPassword`, which ends on phone binding, the redirect target or the login page.
 * Resending is a separate path with its own flag, so the input stays usable while a new code is
 * requested. Both paths share the one error banner, and each clears it before calling the server.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { failureMessage } from '@/platform/failures';
import {
  trackAuthLoginCompleted,
  trackEmailOtpFailed,
  trackEmailOtpScreenViewed,
  trackEmailOtpVerified,
} from '@/services/telemetry';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DISPLAY_FONT_FAMILY } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { sendOtp, signInWithEmail, verifyEmailWithOtp } from './accountService';
import { navigateAfterAuth } from './afterSignIn';
import { AuthBanner } from './forms/AuthBanner';
import { AuthScreenShell } from './forms/AuthScreenShell';
import { CenteredLink } from './forms/CenteredLink';
import { CodeSentBanner, ResendLink, type SentCode } from './forms/CodePieces';
import { CODE_LENGTH, codeSendFailureText, reportCodeSend, reportRefusedCode } from './forms/emailCodes';
import { goToLogin } from './forms/goToLogin';
import { OtpInput } from './forms/OtpInput';
import { useCooldown } from './forms/useCooldown';
import { consumePendingRegistrationPassword } from './pendingRegistration';
import { confirmCnPrivacyConsent } from './privacy/privacyConsent';

/** Confirms an address, then signs in with the password that was typed before. */
export function VerifyEmailOtpScreen() {
  const { t } = useTranslation('auth');
  const router = useRouter();
  const params = useLocalSearchParams<{ email?: string; redirect?: string; sending?: string }>();
  // A missing parameter becomes an empty string. The trimmed address is used for the check, the
  // resend and the lookup of the held password, so all three agree.
  const email = (params.email ?? '').trim();
  const [code, setCode] = useState('');
  const [busy, setBusy] = useState(false);
  const [resending, setResending] = useState(false);
  const [error, setError] = useState<string | null>(null);
  // The caller can pass `sending=failed` when its own send went wrong. The screen then starts
  // without claiming that a code was sent, and shows the bare address.
  const [sent, setSent] = useState<SentCode>(params.sending === 'failed' ? 'failed' : 'initial');
  const cooldown = useCooldown();

  useEffect(() => trackEmailOtpScreenViewed({ type: 'email-verification' }), []);

  // Runs only after the server has accepted the code. A failure from here on therefore sends the
  // user to the login page instead of showing an error about the code.
  const signInWithHeldPassword = async () => {
    // Reading the password also removes it, so there is one attempt. A second call for the same
    // address gets null.
    const password = consumePendingRegistrationPassword(email);
    // Held in memory only: a reload of the page forgets it.
    const signIn = password === null ? null : await signInWithEmail(email, password);
    // Covers both cases: no password was held (`signIn` is null), or the server refused the
    // sign-in.
    if (!signIn?.success) {
      // The address is verified all the same; the user signs in there.
      goToLogin();
      return;
    }
    trackAuthLoginCompleted('email');
    // An account that still has to bind a phone number goes to the phone form in bind mode.
    // `replace` keeps this screen out of the back history.
    if (signIn.requiresPhoneVerification) {
      router.replace({ pathname: '/(auth)/phone-otp', params: { mode: 'bind' } });
    } else {
      navigateAfterAuth(params.redirect);
    }
  };

  const verify = async (otp: string) => {
    try {
      const result = await verifyEmailWithOtp(email, otp);
      if (result.success) {
        trackEmailOtpVerified({ type: 'email-verification' });
        await signInWithHeldPassword();
      } else {
        reportRefusedCode('email-verification', result);
        // `verifyEmailWithOtp` already answers with a translated text, so it can be shown as it
        // is.
        setError(result.error ?? null);
      }
    } catch (failure) {
      trackEmailOtpFailed({ type: 'email-verification', reason: 'unknown' });
      setError(failureMessage(failure) || t('emailOtp.invalid'));
    }
  };

  // The code comes in as an argument because `onComplete` can fire before the state set by
  // `setCode` is visible to this closure. The button passes the state itself.
  const submit = async (typed: string) => {
    const otp = typed.trim();
    if (otp.length !== CODE_LENGTH) return;
    // Asked before `busy` is set, so declining leaves the form as it was. The service refuses on
    // its own too if consent is missing.
    if (!(await confirmCnPrivacyConsent(t))) return;
    setBusy(true);
    setError(null);
    await verify(otp);
    // Reached after a failure as well, because `verify` catches what is thrown inside it. If it
    // let errors through, the input and the button would stay disabled.
    setBusy(false);
  };

  const handleResend = async () => {
    if (!(await confirmCnPrivacyConsent(t))) return;
    setResending(true);
    setError(null);
    const result = await sendOtp(email, 'email-verification');
    // Reported before branching, so successes and failures are both recorded.
    reportCodeSend('email-verification', email, result);
    if (result.success) {
      // Digits of the earlier code are dropped, and the cooldown starts only after a successful
      // send. A failed send keeps the typed digits and starts no new wait.
      setCode('');
      cooldown.start();
      // Also ends the `failed` state, so the description changes from the bare address to the
      // sentence that a code was sent.
      setSent('resent');
    } else {
      setError(codeSendFailureText(t, result.error));
    }
    setResending(false);
  };

  return (
    <AuthScreenShell
      mark={{ icon: 'mail' }}
      title={t('emailOtp.verifyTitle')}
      description={sent === 'failed' ? email : `${t('emailOtp.codeSentTo')} ${email}`}
    >
      <CodeSentBanner testID="verify-otp-sent-banner" sent={sent} />
      <View testID="verify-otp-input-group" style={{ marginBottom: 16 }}>
        <OtpInput idPrefix="verify-otp" value={code} onChange={setCode} onComplete={submit} disabled={busy} />
      </View>
      {error && <AuthBanner tone="danger" centered testID="verify-otp-error" message={error} />}
      <View style={{ gap: 20 }}>
        <PrimaryButton
          tone="primary"
          testID="verify-otp-submit-button"
          disabled={busy || code.length !== CODE_LENGTH}
          loading={busy}
          onPress={() => submit(code)}
        >
          {t('emailOtp.verifyButton')}
        </PrimaryButton>
        <ResendLink
          testID="verify-otp-resend-button"
          cooldown={cooldown.seconds}
          resending={resending}
          onPress={handleResend}
        />
        <HelpList />
        <CenteredLink testID="verify-otp-back-button" onPress={goToLogin}>
          {t('emailOtp.backToLogin')}
        </CenteredLink>
      </View>
    </AuthScreenShell>
  );
}

/**
 * The order here is the numbering on the screen. `as const` keeps the literal keys, so `t` can
 * check them.
 */
const HELP_KEYS = [
  'emailOtp.verifyHelpSpam',
  'emailOtp.verifyHelpAddress',
  'emailOtp.verifyHelpWait',
] as const;

/**
 * Numbers the hints from 1 and draws a line below each row but the last: with three keys, indexes
 * 0 and 1 get a border and index 2 gets none.
 */
function HelpList() {
  const { t } = useTranslation('auth');
  const { surface } = useAppTheme();
  return (
    <View>
      <Text style={{ fontSize: 14, lineHeight: 20, fontWeight: '600', color: surface.text }}>
        {t('emailOtp.verifyHelpTitle')}
      </Text>
      {HELP_KEYS.map((key, index) => (
        <View
          key={key}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 12,
            paddingVertical: 12,
            borderColor: surface.border,
            borderBottomWidth: index < HELP_KEYS.length - 1 ? 1 : 0,
          }}
        >
          <Text
            style={{
              width: 22,
              fontFamily: DISPLAY_FONT_FAMILY.regular,
              fontSize: 30,
              lineHeight: 30,
              letterSpacing: -0.9,
              fontVariant: ['tabular-nums'],
              color: surface.mutedText,
            }}
          >
            {index + 1}
          </Text>
          <Text style={{ flex: 1, fontSize: 13, lineHeight: 19, color: surface.mutedText }}>{t(key)}</Text>
        </View>
      ))}
    </View>
  );
}
