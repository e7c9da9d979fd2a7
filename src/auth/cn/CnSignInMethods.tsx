import { useEffect, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { subscribeAppState } from '@/platform/appState/appState';
import { trackAuthLoginCompleted, trackCustomEvent } from '@/services/telemetry';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextLink } from '@/ui/buttons/TextLink';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { Text } from '@/ui/text/Text';
import { WECHAT_GREEN_HEX, WECHAT_ON_GREEN_HEX } from '@/ui/theme/palette';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { CnPrivacyConsent } from '../CnPrivacyConsent';
import { CnPolicyUpdateDialog } from '../CnPrivacyDialogs';
import { CnAuthMethodButton } from '../forms/CnAuthMethodButton';
import { CenteredLink } from '../forms/CodePieces';
import { AppleIcon } from '../forms/SocialLoginButton';
import { LoginEmailForm, LoginErrorBanner, UnverifiedBanner } from '../login/LoginPieces';
import type { Login } from '../login/useLogin';
import { PhoneOneTapRefreshRetry } from './PhoneOneTapRefreshRetry';
import { PhoneOtpInlineForm } from './PhoneOtpInlineForm';
import { usePhoneOneTapFlow } from './usePhoneOneTapFlow';
import { useWechatLogin } from './useWechatLogin';
import { WechatIcon } from './WechatIcon';
import { isWechatAppInstalled } from './wechatSignIn';

type Method = 'phone' | 'social' | 'email';

interface MethodProps {
  login: Login;
  /** A sign-in runs, by whatever method. */
  blocked: boolean;
}

/** The China edition's sign-in methods, a tab each. */
export function CnSignInMethods({ login }: { login: Login }) {
  const { t } = useTranslation('auth');
  const wechatInstalled = useWechatInstalled();
  const phone = usePhoneMethod(login);
  const [method, setMethod] = useState<Method>('phone');
  const hasSocial = wechatInstalled || login.appleAvailable;
  const blocked = login.busy || phone.formBusy || phone.oneTap.status === 'busy';

  const switchCnMethod = (next: Method) => {
    login.clearMessages();
    setMethod(next);
  };
  const isStranded = method === 'social' && !hasSocial;
  // Before the frame is painted, so that nobody sees the empty tab.
  useLayoutEffect(() => {
    if (isStranded) switchCnMethod('phone');
  }, [isStranded]);

  const option = (value: Method, label: string) => ({
    value,
    label,
    testID: `cn-auth-${value}`,
    disabled: blocked,
  });
  return (
    <View style={{ gap: 16 }}>
      <CnPolicyUpdateDialog />
      <M3SegmentedControl
        value={method}
        onChange={switchCnMethod}
        options={[
          option('phone', t('cnAuth.tabs.phone')),
          ...(hasSocial ? [option('social', t('cnAuth.tabs.social'))] : []),
          option('email', t('cnAuth.tabs.email')),
        ]}
      />
      {method === 'phone' && <PhoneMethod login={login} blocked={blocked} phone={phone} />}
      {method === 'social' && (
        <SocialMethods login={login} blocked={blocked} wechatInstalled={wechatInstalled} />
      )}
      {method === 'email' && <EmailMethod login={login} />}
    </View>
  );
}

/** Asked again whenever the user comes back: they may have installed it meanwhile. */
function useWechatInstalled(): boolean {
  const [installed, setInstalled] = useState(false);
  useEffect(() => {
    const check = async () => {
      const isInstalled = await isWechatAppInstalled();
      setInstalled(isInstalled);
      trackCustomEvent('wechat_entry_visibility', { installed: isInstalled, screen: 'login' });
    };
    void check();
    return subscribeAppState((state) => {
      if (state === 'active') void check();
    });
  }, []);
  return installed;
}

type PhoneMethodState = ReturnType<typeof usePhoneMethod>;

/** Lives as long as the screen, so that a change of tab loses none of it. */
function usePhoneMethod(login: Login) {
  const { t } = useTranslation('auth');
  const [formBusy, setFormBusy] = useState(false);
  /** The user asked for the form or began to fill it in: one-tap never takes its place again. */
  const [prefersForm, setPrefersForm] = useState(false);
  const oneTap = usePhoneOneTapFlow('login', {
    onSignedIn: () => login.navigateAfterSuccessfulAuth(),
    onFallback: () => setPrefersForm(true),
    setError: login.setError,
    failedText: t('loginForm.loginFailed'),
    setRefreshing: login.setBusy,
  });
  return { oneTap, formBusy, setFormBusy, prefersForm, preferForm: () => setPrefersForm(true) };
}

function PhoneMethod({ login, blocked, phone }: MethodProps & { phone: PhoneMethodState }) {
  const { oneTap, prefersForm } = phone;
  const offersOneTap = oneTap.status === 'available' || oneTap.status === 'busy';
  const body = () => {
    if (oneTap.refreshFailed) {
      return (
        <PhoneOneTapRefreshRetry
          testID="login-one-tap-refresh-failed"
          retryTestID="login-one-tap-refresh-retry"
          onRetry={oneTap.retryRefresh}
          disabled={blocked}
          loading={login.busy}
        />
      );
    }
    if (offersOneTap && !prefersForm) return <OneTapBlock login={login} blocked={blocked} phone={phone} />;
    return <PhoneCodeForm login={login} blocked={blocked} phone={phone} offersOneTap={offersOneTap} />;
  };
  return (
    <View>
      <LoginErrorBanner login={login} />
      {body()}
    </View>
  );
}

function OneTapBlock({ login, blocked, phone }: MethodProps & { phone: PhoneMethodState }) {
  const { t } = useTranslation('auth');
  const { oneTap, preferForm } = phone;
  const useOtherPhone = () => {
    login.setError(null);
    preferForm();
  };
  return (
    <View testID="login-one-tap" style={{ gap: 12 }}>
      <PrimaryButton
        tone="primary"
        testID="login-one-tap-button"
        disabled={blocked}
        loading={oneTap.status === 'busy'}
        onPress={oneTap.start}
      >
        {t('cnAuth.oneTap.loginButton')}
      </PrimaryButton>
      <Note>{t('cnAuth.oneTap.hint')}</Note>
      <CenteredLink testID="login-one-tap-other-phone" disabled={blocked} onPress={useOtherPhone}>
        {t('cnAuth.oneTap.otherPhoneLogin')}
      </CenteredLink>
      <CnPrivacyConsent />
    </View>
  );
}

interface PhoneCodeFormProps extends MethodProps {
  phone: PhoneMethodState;
  offersOneTap: boolean;
}

function PhoneCodeForm({ login, blocked, phone, offersOneTap }: PhoneCodeFormProps) {
  const { t } = useTranslation('auth');
  return (
    <View style={{ gap: 12 }}>
      <PhoneOtpInlineForm
        mode="login"
        disabled={login.busy}
        onBusyChange={phone.setFormBusy}
        onInteract={phone.preferForm}
        onSuccess={(result) => {
          trackAuthLoginCompleted('phone_otp');
          login.navigateAfterSuccessfulAuth(result);
        }}
      />
      {offersOneTap && (
        <CenteredLink testID="login-sms-one-tap-link" disabled={blocked} onPress={phone.oneTap.start}>
          {t('cnAuth.oneTap.loginButton')}
        </CenteredLink>
      )}
    </View>
  );
}

function SocialMethods({ login, blocked, wechatInstalled }: MethodProps & { wechatInstalled: boolean }) {
  const { t } = useTranslation('auth');
  const { surface } = useAppTheme();
  const handleWechatLogin = useWechatLogin(login);
  return (
    <View testID="cn-auth-social-methods">
      <LoginErrorBanner login={login} />
      <View style={{ gap: 12 }}>
        {wechatInstalled && (
          <CnAuthMethodButton
            testID="cn-auth-wechat"
            label={t('cnAuth.social.wechatLoginButton')}
            icon={<WechatIcon size={20} strokeWidth={1.8} color={WECHAT_ON_GREEN_HEX} />}
            disabled={blocked}
            background={WECHAT_GREEN_HEX}
            foreground={WECHAT_ON_GREEN_HEX}
            onPress={handleWechatLogin}
          />
        )}
        {login.appleAvailable && (
          <CnAuthMethodButton
            testID="cn-auth-apple"
            label={t('cnAuth.social.appleLoginButton')}
            icon={<AppleIcon color={surface.appBackground} />}
            disabled={blocked}
            background={surface.text}
            foreground={surface.appBackground}
            onPress={login.handleAppleLogin}
          />
        )}
        <CnPrivacyConsent />
      </View>
    </View>
  );
}

function EmailMethod({ login }: { login: Login }) {
  const { t } = useTranslation('auth');
  return (
    <View>
      <UnverifiedBanner login={login} />
      <LoginErrorBanner login={login} />
      <View style={{ gap: 12 }}>
        <LoginEmailForm
          login={login}
          passwordAside={
            <TextLink onPress={login.handleForgotPassword}>{t('loginForm.forgotPassword')}</TextLink>
          }
        />
        <CnPrivacyConsent />
        <View
          style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 16 }}
        >
          <TextLink testID="login-otp-link" disabled={login.busy} onPress={login.handleSignInWithOtp}>
            {t('emailOtp.loginWithOtpLink')}
          </TextLink>
          <TextLink testID="login-register-link" onPress={login.handleGoToRegister}>
            {t('loginForm.registerNow')}
          </TextLink>
        </View>
        <Note>{t('cnAuth.emailLoginPhoneHint')}</Note>
      </View>
    </View>
  );
}

function Note({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text style={{ fontSize: 12, lineHeight: 17, textAlign: 'center', color: surface.mutedText }}>
      {children}
    </Text>
  );
}
