/*
 * Chooses between two screens around the same phone code form, one for signing in and one for
 * binding a number. The sign-in screen adds a one-tap link, which is locked while the form is
 * busy, and passes the redirect from the route on once either way succeeds. The binding screen
 * offers signing out as the other way to leave and locks the form meanwhile. The one-tap entry
 * runs its own flow and keeps its own error, apart from the form's.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { trackAuthLoginCompleted } from '@/services/telemetry';
import { useToast } from '@/stores/toastStore';

import { navigateAfterAuth } from '../afterSignIn';
import { AuthBanner } from '../forms/AuthBanner';
import { AuthScreenShell } from '../forms/AuthScreenShell';
import { CenteredLink } from '../forms/CenteredLink';
import { goToLogin } from '../forms/goToLogin';
import { InfoPanel } from '../forms/InfoPanel';
import { useSession } from '../SessionProvider';
import { PhoneOneTapRefreshRetry } from './PhoneOneTapRefreshRetry';
import { PhoneOtpInlineForm } from './PhoneOtpInlineForm';
import { usePhoneOneTapFlow } from './usePhoneOneTapFlow';

/**
 * These come from the route, so they can hold any text and are compared with known values before
 * they steer the screen.
 */
type Params = { mode?: string; intent?: string; redirect?: string };

/** Signs in by phone, or asks a signed-in user of the China edition for the number that they need there. */
export function PhoneOtpScreen() {
  const { mode } = useLocalSearchParams<Params>();
  // Both conditions count: outside the China edition, mode=bind still opens the sign-in screen.
  return isCnRegion() && mode === 'bind' ? <PhoneBindScreen /> : <PhoneLoginScreen />;
}

function PhoneLoginScreen() {
  const { t } = useTranslation('auth');
  const params = useLocalSearchParams<Params>();
  // Anything but 'register' counts as 'login', a missing value included.
  const intent = params.intent === 'register' ? 'register' : 'login';
  // Raised by the form, so that no one-tap sign-in can be started while a code is being sent or
  // checked.
  const [formBusy, setFormBusy] = useState(false);
  // Reports no completed login here, unlike the handler for codes below, whose event is named
  // phone_otp and would be wrong for one tap.
  const handleOneTapSignedIn = () => navigateAfterAuth(params.redirect);
  const handleSuccess = () => {
    trackAuthLoginCompleted('phone_otp');
    navigateAfterAuth(params.redirect);
  };
  return (
    <AuthScreenShell
      mark={{ icon: 'smartphone' }}
      title={t('phoneOtp.loginTitle')}
      description={t('loginForm.description')}
    >
      <PhoneOtpInlineForm mode="login" intent={intent} onBusyChange={setFormBusy} onSuccess={handleSuccess} />
      <View style={{ marginTop: 16, gap: 16 }}>
        <PhoneOtpOneTapEntry intent={intent} disabled={formBusy} onSignedIn={handleOneTapSignedIn} />
        <CenteredLink testID="phone-otp-email-link" onPress={goToLogin}>
          {t('phoneOtp.useOtherMethods')}
        </CenteredLink>
      </View>
    </AuthScreenShell>
  );
}

function PhoneBindScreen() {
  const { t } = useTranslation('auth');
  const toast = useToast();
  const { signOut } = useSession();
  // Locks both the sign-out link and the form, so a number can't be bound while the session is
  // being closed.
  const [signingOut, setSigningOut] = useState(false);

  const handleSignOut = async () => {
    // Ignores a second press that arrives while the first is still at work.
    if (signingOut) return;
    setSigningOut(true);
    try {
      await signOut();
      // Reached only if signing out worked. After a failure the user stays on this screen and gets
      // a toast.
      goToLogin();
    } catch {
      toast.show(t('authErrors.logoutFailed'), 'error');
    } finally {
      // Runs after success and failure alike; without it a failed attempt would leave the form and
      // the link locked.
      setSigningOut(false);
    }
  };

  return (
    <AuthScreenShell
      mark={{ icon: 'smartphone' }}
      title={t('phoneOtp.bindPageTitle')}
      description={t('phoneOtp.bindPageDescription')}
    >
      <PhoneOtpInlineForm mode="bind" disabled={signingOut} onSuccess={() => navigateAfterAuth()} />
      <View style={{ marginTop: 20, gap: 20 }}>
        <InfoPanel testID="phone-otp-bind-why" title={t('phoneOtp.bindWhyTitle')}>
          {t('phoneOtp.bindWhyBody')}
        </InfoPanel>
        <CenteredLink testID="phone-otp-sign-out-button" disabled={signingOut} onPress={handleSignOut}>
          {t('phoneOtp.cancelBinding')}
        </CenteredLink>
      </View>
    </AuthScreenShell>
  );
}

/**
 * The parent supplies what follows a sign-in; the entry itself doesn't navigate.
 */
interface OneTapEntryProps {
  intent: 'login' | 'register';
  disabled: boolean;
  onSignedIn: () => void;
}

/** Offers the phone's own number where the carrier can verify it. */
export function PhoneOtpOneTapEntry({ intent, disabled, onSignedIn }: OneTapEntryProps) {
  const { t } = useTranslation('auth');
  // Written by the flow through its callbacks but held here, because both views below show it.
  const [error, setError] = useState<string | null>(null);
  const [refreshing, setRefreshing] = useState(false);
  // Selects the failure text for the flow and the label of the link, so the two match.
  const registers = intent === 'register';
  const oneTap = usePhoneOneTapFlow(intent, {
    onSignedIn,
    setError,
    setRefreshing,
    failedText: registers ? t('registerForm.registerFailed') : t('loginForm.loginFailed'),
  });
  // Built once for both branches: it sits above the link, or between the banner and the button of
  // the retry view.
  const errorBanner = error && <AuthBanner tone="danger" testID="phone-otp-one-tap-error" message={error} />;

  // Has to come before the status check, which could otherwise return null and hide the only way
  // to finish a sign-in that the server has accepted.
  if (oneTap.refreshFailed) {
    return (
      <PhoneOneTapRefreshRetry
        testID="phone-otp-one-tap-refresh-failed"
        retryTestID="phone-otp-one-tap-refresh-retry"
        onRetry={oneTap.retryRefresh}
        disabled={refreshing}
        loading={refreshing}
      >
        {errorBanner}
      </PhoneOneTapRefreshRetry>
    );
  }
  // In any other status nothing is drawn, not even an error. While busy the link stays visible but
  // disabled, so the layout doesn't jump.
  if (oneTap.status !== 'available' && oneTap.status !== 'busy') return null;
  return (
    <View>
      {errorBanner}
      <CenteredLink
        testID="phone-otp-one-tap-link"
        disabled={disabled || oneTap.status === 'busy'}
        onPress={oneTap.start}
      >
        {registers ? t('cnAuth.oneTap.registerButton') : t('cnAuth.oneTap.loginButton')}
      </CenteredLink>
    </View>
  );
}
