/*
 * Spreads the sign-in methods over tabs for phone, social and e-mail, and locks the tabs while a
 * sign-in runs. Only the content of the open tab is mounted, so the phone state is held here,
 * above it. The social tab depends on a check for the WeChat app that answers late and is
 * repeated, so the tab can come and go while the screen is open.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { subscribeAppState } from '@/platform/appState/appState';
import { trackCustomEvent } from '@/services/telemetry';
import { TextLink } from '@/ui/buttons/TextLink';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';

import { SmallNote } from '../forms/SmallNote';
import { LoginEmailForm, LoginErrorBanner, UnverifiedBanner } from '../login/LoginPieces';
import type { Login } from '../login/useLogin';
import { CnPrivacyConsent } from '../privacy/CnPrivacyConsent';
import { CnPolicyUpdateDialog } from '../privacy/CnPrivacyDialogs';
import { CnPhoneMethod, usePhoneMethod } from './CnPhoneMethod';
import { CnSocialMethods } from './CnSocialMethods';
import { isWechatAppInstalled } from './wechatSignIn';

type Method = 'phone' | 'social' | 'email';

/** The China edition's sign-in methods, a tab each. */
export function CnSignInMethods({ login }: { login: Login }) {
  const { t } = useTranslation('auth');
  const phone = usePhoneMethod(login);
  const [method, setMethod] = useState<Method>('phone');
  // Each change of tab passes through here. The tabs show the same messages of `login`, so an
  // error from one method would otherwise greet the user under the next.
  const switchCnMethod = (next: Method) => {
    login.clearMessages();
    setMethod(next);
  };
  // The callback gets the fresh answer as its argument, since `wechatInstalled` itself changes
  // only with the next render.
  const wechatInstalled = useWechatInstalled((installed) => {
    // The tab that is open may have lost its last button.
    if (!installed && !login.appleAvailable && method === 'social') switchCnMethod('phone');
  });
  // Until the first check has answered, the social tab shows only where Apple sign-in is
  // available.
  const hasSocial = wechatInstalled || login.appleAvailable;
  // Joins the three places where a sign-in can be under way. While the code form works, for
  // example, `formBusy` disables all tabs, so the form can't be unmounted in the middle.
  const blocked = login.busy || phone.formBusy || phone.oneTap.status === 'busy';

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
      {method === 'phone' && <CnPhoneMethod login={login} blocked={blocked} phone={phone} />}
      {method === 'social' && (
        <CnSocialMethods login={login} blocked={blocked} wechatInstalled={wechatInstalled} />
      )}
      {method === 'email' && <EmailMethod login={login} />}
    </View>
  );
}

/** Asked again whenever the user comes back: they may have installed or removed it meanwhile. */
function useWechatInstalled(onChecked: (installed: boolean) => void): boolean {
  const [installed, setInstalled] = useState(false);
  // The effect below runs once, yet `onChecked` must see the present tab. A plain closure would
  // keep `method` at `phone`, its value in the first render, and never leave a social tab that has
  // become empty.
  const note = useEffectEvent((isInstalled: boolean) => {
    setInstalled(isInstalled);
    onChecked(isInstalled);
    trackCustomEvent('wechat_entry_visibility', { installed: isInstalled, screen: 'login' });
  });
  // Checks once on mount and again each time the app becomes active. The returned function ends
  // the subscription on unmount.
  useEffect(() => {
    const check = () => isWechatAppInstalled().then((isInstalled) => note(isInstalled));
    void check();
    return subscribeAppState((state) => {
      if (state === 'active') void check();
    });
  }, []);
  return installed;
}

/**
 * Goes by `login.busy` and gets no `blocked`: a phone sign-in is started from the phone tab, and
 * the tabs are disabled until it is over.
 */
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
        <SmallNote>{t('cnAuth.emailLoginPhoneHint')}</SmallNote>
      </View>
    </View>
  );
}
