import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';

import { sendOtp } from './accountService';
import { AuthBanner } from './forms/AuthBanner';
import { AuthScreenShell } from './forms/AuthScreenShell';
import { AuthEmailField } from './forms/AuthTextField';
import { CenteredLink } from './forms/CenteredLink';
import { codeSendFailureText } from './forms/emailCodes';
import { goBackOrToLogin } from './forms/goToLogin';
import { InfoPanel } from './forms/InfoPanel';
import { useCooldown } from './forms/useCooldown';
import { confirmCnPrivacyConsent } from './privacy/privacyConsent';

export function ForgotPasswordScreen() {
  const { t } = useTranslation('auth');
  const router = useRouter();
  const [email, setEmail] = useState('');
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);
  const cooldown = useCooldown();

  const sendCode = async (address: string) => {
    const result = await sendOtp(address, 'forget-password');
    if (result.success) {
      cooldown.start();
      router.push({ pathname: '/(auth)/reset-password-otp', params: { email: address } });
      return;
    }
    if (result.error === 'TOO_MANY_REQUESTS') cooldown.start();
    const unexplained = t('forgotPasswordForm.sendFailed', { defaultValue: '发送失败，请稍后再试' });
    setError(codeSendFailureText(t, result.error, unexplained));
  };

  const handleSubmit = async () => {
    const address = email.trim();
    if (!address || cooldown.seconds > 0) return;
    if (!(await confirmCnPrivacyConsent(t))) return;
    setError(null);
    setBusy(true);
    try {
      await sendCode(address);
    } catch {
      setError(t('forgotPasswordForm.sendError'));
    }
    setBusy(false);
  };

  const wait = cooldown.seconds > 0 ? ` (${cooldown.seconds}s)` : '';
  return (
    <AuthScreenShell
      mark={{ icon: 'lock' }}
      title={t('forgotPasswordForm.title')}
      description={t('forgotPasswordForm.description')}
    >
      {error && <AuthBanner tone="danger" message={error} />}
      <View style={{ gap: 16 }}>
        <AuthEmailField
          label={t('forgotPasswordForm.emailLabel')}
          placeholder={t('forgotPasswordForm.emailPlaceholder')}
          value={email}
          onChangeText={setEmail}
          editable={!busy}
          returnKeyType="go"
          onSubmitEditing={handleSubmit}
        />
        <InfoPanel>
          {isCnRegion() ? t('cnAuth.socialNoPasswordHint') : t('forgotPasswordForm.socialNoPasswordHint')}
        </InfoPanel>
        <PrimaryButton
          tone="primary"
          testID="forgot-password-submit-button"
          disabled={busy || !email.trim() || cooldown.seconds > 0}
          loading={busy}
          onPress={handleSubmit}
        >
          {t('forgotPasswordForm.sendButton') + wait}
        </PrimaryButton>
        <CenteredLink onPress={goBackOrToLogin}>{t('forgotPasswordForm.backToLogin')}</CenteredLink>
      </View>
    </AuthScreenShell>
  );
}
