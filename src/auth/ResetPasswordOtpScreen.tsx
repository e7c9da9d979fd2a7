import { useLocalSearchParams } from 'expo-router';
import { useRef, useState } from 'react';
import { View, type TextInput } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { trackEmailOtpVerified } from '@/services/telemetry';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { resetPasswordWithOtp, sendOtp } from './accountService';
import { AuthBanner } from './forms/AuthBanner';
import { AuthScreenShell } from './forms/AuthScreenShell';
import { AuthPasswordField } from './forms/AuthTextField';
import { CenteredLink } from './forms/CenteredLink';
import { CodeSentBanner, ResendLink, type SentCode } from './forms/CodePieces';
import { CODE_LENGTH, codeSendFailureText, reportCodeSend, reportRefusedCode } from './forms/emailCodes';
import { goToLogin } from './forms/goToLogin';
import { MIN_PASSWORD_LENGTH, NEW_PASSWORD_HINTS } from './forms/newPassword';
import { OtpInput } from './forms/OtpInput';
import { useCooldown } from './forms/useCooldown';
import { confirmCnPrivacyConsent } from './privacy/privacyConsent';

const SUCCESS_SHOWN_MS = 1500;

export function ResetPasswordOtpScreen() {
  const { t } = useTranslation('auth');
  const email = (useLocalSearchParams<{ email?: string }>().email ?? '').trim();
  const [done, setDone] = useState(false);

  const showSuccess = () => {
    setDone(true);
    // Goes on even when the user has left the screen by then.
    setTimeout(goToLogin, SUCCESS_SHOWN_MS);
  };

  if (done) {
    return (
      <AuthScreenShell
        mark={{ icon: 'check' }}
        title={t('resetPasswordPage.successTitle')}
        description={t('resetPasswordPage.successDesc')}
      />
    );
  }
  return (
    <AuthScreenShell
      mark={{ icon: 'lock' }}
      title={t('emailOtp.resetTitle')}
      description={`${t('emailOtp.codeSentTo')} ${email}`}
    >
      <ResetForm email={email} onDone={showSuccess} />
    </AuthScreenShell>
  );
}

function ResetForm({ email, onDone }: { email: string; onDone: () => void }) {
  const { t } = useTranslation('auth');
  const { surface } = useAppTheme();
  const confirmationField = useRef<TextInput>(null);
  const [code, setCode] = useState('');
  const [password, setPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');
  const [busy, setBusy] = useState(false);
  const [resending, setResending] = useState(false);
  const [error, setError] = useState<string | null>(null);
  const [sent, setSent] = useState<SentCode>('initial');
  const cooldown = useCooldown();

  const validate = () => {
    if (code.length !== CODE_LENGTH) return t('emailOtp.invalid');
    if (password.length < MIN_PASSWORD_LENGTH) return t('resetPasswordPage.passwordMinLength');
    return password === confirmation ? null : t('resetPasswordPage.passwordMismatch');
  };

  const submit = async () => {
    const problem = validate();
    if (problem) {
      setError(problem);
      return;
    }
    if (!(await confirmCnPrivacyConsent(t))) return;
    setBusy(true);
    setError(null);
    const result = await resetPasswordWithOtp(email, code, password);
    if (result.success) {
      trackEmailOtpVerified({ type: 'forget-password' });
      onDone();
    } else {
      reportRefusedCode('forget-password', result);
      setError(result.error ?? null);
    }
    setBusy(false);
  };

  const handleResend = async () => {
    if (!(await confirmCnPrivacyConsent(t))) return;
    setResending(true);
    setError(null);
    const result = await sendOtp(email, 'forget-password');
    reportCodeSend('forget-password', email, result);
    if (result.success) {
      setCode('');
      setSent('resent');
    } else {
      setError(codeSendFailureText(t, result.error));
    }
    cooldown.start();
    setResending(false);
  };

  return (
    <View>
      <CodeSentBanner testID="reset-otp-sent-banner" sent={sent} />
      <View style={{ gap: 16 }}>
        <View testID="reset-otp-input-group" style={{ gap: 8 }}>
          <Text
            style={{
              fontSize: 14,
              lineHeight: 20,
              fontWeight: '500',
              textAlign: 'center',
              color: surface.text,
            }}
          >
            {t('emailOtp.codeLabel')}
          </Text>
          <OtpInput idPrefix="reset-otp" value={code} onChange={setCode} disabled={busy} />
        </View>
        <AuthPasswordField
          {...NEW_PASSWORD_HINTS}
          testID="reset-otp-new-password-input"
          label={t('resetPasswordPage.newPasswordLabel')}
          placeholder={t('resetPasswordPage.newPasswordPlaceholder')}
          value={password}
          onChangeText={setPassword}
          editable={!busy}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => confirmationField.current?.focus()}
        />
        <AuthPasswordField
          ref={confirmationField}
          testID="reset-otp-confirm-password-input"
          label={t('resetPasswordPage.confirmPasswordLabel')}
          placeholder={t('resetPasswordPage.confirmPasswordPlaceholder')}
          value={confirmation}
          onChangeText={setConfirmation}
          editable={!busy}
          autoComplete="off"
          returnKeyType="go"
          onSubmitEditing={submit}
        />
      </View>
      <View style={{ height: 16 }} />
      {error && <AuthBanner tone="danger" testID="reset-otp-error" message={error} />}
      <View style={{ gap: 20 }}>
        <PrimaryButton
          tone="primary"
          testID="reset-otp-submit-button"
          disabled={busy || code.length !== CODE_LENGTH}
          loading={busy}
          onPress={submit}
        >
          {t('resetPasswordPage.resetButton')}
        </PrimaryButton>
        <ResendLink
          testID="reset-otp-resend-button"
          cooldown={cooldown.seconds}
          resending={resending}
          onPress={handleResend}
        />
        <CenteredLink onPress={goToLogin}>{t('emailOtp.backToLogin')}</CenteredLink>
      </View>
    </View>
  );
}
