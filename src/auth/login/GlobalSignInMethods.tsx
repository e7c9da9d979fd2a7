import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { TextLink } from '@/ui/buttons/TextLink';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { GoogleCancelHint } from '../forms/googleSignInHelp';
import { OrDivider } from '../forms/OrDivider';
import { SocialLoginButton } from '../forms/SocialLoginButton';
import { LoginEmailForm, LoginErrorBanner, UnverifiedBanner } from './LoginPieces';
import type { Login } from './useLogin';

export function GlobalSignInMethods({ login }: { login: Login }) {
  const { t } = useTranslation('auth');
  const { surface } = useAppTheme();
  const [emailFormOpen, setEmailFormOpen] = useState(false);
  const { busy } = login;
  return (
    <View>
      <UnverifiedBanner login={login} />
      <LoginErrorBanner login={login} />
      <View style={{ gap: 16 }}>
        <View style={{ gap: 12 }}>
          {login.appleAvailable && (
            <SocialLoginButton
              provider="apple"
              label={t('loginForm.appleLogin')}
              disabled={busy}
              onPress={login.handleAppleLogin}
            />
          )}
          <SocialLoginButton
            provider="google"
            label={t('loginForm.googleLogin')}
            disabled={busy}
            onPress={login.handleGoogleLogin}
          />
          {login.showsGoogleCancelHint && (
            <GoogleCancelHint screen="login" disabled={busy} onUseCode={login.handleSignInWithOtp} />
          )}
        </View>
        <OrDivider>{t('loginForm.orDivider')}</OrDivider>
        {emailFormOpen ? (
          <LoginEmailForm login={login} autoFocus />
        ) : (
          <SecondaryPressable
            size="lg"
            testID="login-email-expand"
            disabled={busy}
            onPress={() => setEmailFormOpen(true)}
          >
            {t('loginForm.emailLoginButton')}
          </SecondaryPressable>
        )}
        <View
          style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 16 }}
        >
          <TextLink testID="login-otp-link" disabled={busy} onPress={login.handleSignInWithOtp}>
            {t('emailOtp.loginWithOtpLink')}
          </TextLink>
          <TextLink testID="login-forgot-link" onPress={login.handleForgotPassword}>
            {t('loginForm.forgotPassword')}
          </TextLink>
        </View>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' }}>
          <Text style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}>
            {t('loginForm.noAccount')}{' '}
          </Text>
          <TextLink testID="login-register-link" onPress={login.handleGoToRegister}>
            {t('loginForm.registerNow')}
          </TextLink>
        </View>
      </View>
    </View>
  );
}
