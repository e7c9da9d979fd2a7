/*
 * Signs a user in by phone number, with one tap or with a code by SMS. `usePhoneMethod` holds the
 * state and is called by the parent, which hands the result back to `CnPhoneMethod` as `phone`.
 * From it one of three views is drawn: a retry after a failed refresh, the one-tap offer or the
 * code form. One-tap and code both end in `login.navigateAfterSuccessfulAuth`.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { trackAuthLoginCompleted } from '@/services/telemetry';

import { CenteredLink } from '../forms/CenteredLink';
import { LoginErrorBanner } from '../login/LoginPieces';
import type { Login } from '../login/useLogin';
import { CnPrivacyConsent } from '../privacy/CnPrivacyConsent';
import { PhoneOneTapOffer } from './PhoneOneTapOffer';
import { PhoneOneTapRefreshRetry } from './PhoneOneTapRefreshRetry';
import { PhoneOtpInlineForm } from './PhoneOtpInlineForm';
import { usePhoneOneTapFlow } from './usePhoneOneTapFlow';

type PhoneMethodState = ReturnType<typeof usePhoneMethod>;

/** Lives as long as the screen, so that a change of tab loses none of it. */
export function usePhoneMethod(login: Login) {
  const { t } = useTranslation('auth');
  // Reported by the code form but kept here, so that the parent can block the tabs while the form
  // works.
  const [formBusy, setFormBusy] = useState(false);
  /** The user asked for the form or began to fill it in: one-tap never takes its place again. */
  const [prefersForm, setPrefersForm] = useState(false);
  const oneTap = usePhoneOneTapFlow('login', {
    onSignedIn: () => login.navigateAfterSuccessfulAuth(),
    // Nothing sets `prefersForm` back to false, so after one fallback the form stays for good.
    onFallback: () => setPrefersForm(true),
    setError: login.setError,
    failedText: t('loginForm.loginFailed'),
    setRefreshing: login.setBusy,
  });
  return { oneTap, formBusy, setFormBusy, prefersForm, preferForm: () => setPrefersForm(true) };
}

interface PhoneMethodProps {
  login: Login;
  /** A sign-in runs, by whatever method. */
  blocked: boolean;
  phone: PhoneMethodState;
}

/** The phone's own number where the carrier can verify it, else a code by SMS. */
export function CnPhoneMethod({ login, blocked, phone }: PhoneMethodProps) {
  const { oneTap, prefersForm } = phone;
  // Busy counts as offered too, otherwise the offer would give way to the form in the middle of
  // its own sign-in.
  const offersOneTap = oneTap.status === 'available' || oneTap.status === 'busy';
  const body = () => {
    // Comes before `prefersForm` is looked at, so the retry shows even to a user who was on the
    // form.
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
    // With status `available` and `prefersForm` true, the form is drawn with a link back to
    // one-tap below it. With a status that is neither `available` nor `busy`, it is drawn without
    // the link.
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

function OneTapBlock({ login, blocked, phone }: PhoneMethodProps) {
  const { t } = useTranslation('auth');
  const { oneTap, preferForm } = phone;
  // A plain handler in spite of its name, not a hook. The error banner stands above both views, so
  // a one-tap message would otherwise remain over the form.
  const useOtherPhone = () => {
    login.setError(null);
    preferForm();
  };
  return (
    <PhoneOneTapOffer intent="login" oneTap={oneTap} disabled={blocked}>
      <CenteredLink testID="login-one-tap-other-phone" disabled={blocked} onPress={useOtherPhone}>
        {t('cnAuth.oneTap.otherPhoneLogin')}
      </CenteredLink>
      <CnPrivacyConsent />
    </PhoneOneTapOffer>
  );
}

function PhoneCodeForm(props: PhoneMethodProps & { offersOneTap: boolean }) {
  const { login, blocked, phone, offersOneTap } = props;
  const { t } = useTranslation('auth');
  // The result is passed on because it may say that a phone still has to be verified. One-tap
  // navigates without one.
  const handlePhoneOtpSuccess = (result: { requiresPhoneVerification?: boolean }) => {
    trackAuthLoginCompleted('phone_otp');
    login.navigateAfterSuccessfulAuth(result);
  };
  // The form gets `login.busy` and not `blocked`, which is also true while the form itself is busy
  // and would disable it during its own work.
  return (
    <View style={{ gap: 12 }}>
      <PhoneOtpInlineForm
        mode="login"
        disabled={login.busy}
        onBusyChange={phone.setFormBusy}
        onInteract={phone.preferForm}
        onSuccess={handlePhoneOtpSuccess}
      />
      {offersOneTap && (
        <CenteredLink testID="login-sms-one-tap-link" disabled={blocked} onPress={phone.oneTap.start}>
          {t('cnAuth.oneTap.loginButton')}
        </CenteredLink>
      )}
    </View>
  );
}
