import type { TFunction } from 'i18next';
import { useEffect, useRef, useState } from 'react';

import { i18n, useTranslation } from '@/locales/i18n';
import { failureMessage } from '@/platform/failures';
import type { PhoneOneTapUiConfig } from '@/platform/numberAuth/numberAuth';
import { authLogger } from '@/services/telemetry';
import { type AppTheme, useAppTheme } from '@/ui/theme/useAppTheme';

import { CN_PRIVACY_URL, CN_TERMS_URL } from '../privacy/cnCompliance';
import { usePrivacyConsentStore } from '../privacy/privacyConsent';
import { preparePhoneOneTap } from './oneTapPreparation';
import {
  type OneTapIntent,
  type PhoneOneTapResult,
  retryPhoneOneTapSessionRefresh,
  signInWithPhoneOneTap,
} from './phoneOneTap';

type OneTapStatus = 'checking' | 'available' | 'unavailable' | 'busy';

export function usePhoneOneTap(intent: OneTapIntent) {
  const { t } = useTranslation('auth');
  const theme = useAppTheme();
  const consentVersion = usePrivacyConsentStore((state) => state.consentVersion);
  const [availability, setAvailability] = useState<{ consentVersion: number; available: boolean } | null>(
    null,
  );
  const [busy, setBusy] = useState(false);
  const signingIn = useRef(false);

  useEffect(() => {
    let isLatest = true;
    const settle = (available: boolean) => {
      if (isLatest) setAvailability({ consentVersion, available });
    };
    preparePhoneOneTap().then(
      ({ available }) => settle(available),
      (failure) => {
        authLogger.error('Phone one-tap preparation failed', { error: failureMessage(failure) });
        settle(false);
      },
    );
    return () => {
      isLatest = false;
    };
  }, [consentVersion]);

  const preparedStatus = (): OneTapStatus => {
    // The user may have agreed to the policy since.
    if (availability?.consentVersion !== consentVersion) return 'checking';
    return availability.available ? 'available' : 'unavailable';
  };
  const status = busy ? 'busy' : preparedStatus();

  const signIn = async (): Promise<PhoneOneTapResult> => {
    if (signingIn.current || busy) return { status: 'cancelled' };
    signingIn.current = true;
    setBusy(true);
    let isLeaving = false;
    try {
      const uiConfig = createUiConfig(intent, t, theme);
      const result = await signInWithPhoneOneTap(intent, uiConfig, t('cnAuth.oneTap.retryToast'));
      isLeaving = result.status === 'signed_in';
      return result;
    } catch (failure) {
      authLogger.error('Phone one-tap sign-in failed unexpectedly', { error: failureMessage(failure) });
      throw failure;
    } finally {
      signingIn.current = false;
      // After a success the screen goes; until then nothing else may start.
      setBusy(isLeaving);
    }
  };

  return { status, signIn, retryRefresh: retryPhoneOneTapSessionRefresh };
}

function createUiConfig(
  intent: OneTapIntent,
  t: TFunction<'auth'>,
  { surface, brandPrimary, brandPrimaryOnSurface }: AppTheme,
): PhoneOneTapUiConfig {
  const registers = intent === 'register';
  // The carriers accept the button in Simplified Chinese only.
  const inChinese = i18n.getFixedT('zh', 'auth');
  return {
    loginButtonText: inChinese(registers ? 'cnAuth.oneTap.registerButton' : 'cnAuth.oneTap.loginButton'),
    switchButtonText: t(registers ? 'cnAuth.oneTap.otherPhoneRegister' : 'cnAuth.oneTap.otherPhoneLogin'),
    privacyAlertTitle: t('cnAuth.oneTap.privacyAlertTitle'),
    privacyAlertButtonText: t(
      registers ? 'cnAuth.oneTap.privacyAlertRegisterButton' : 'cnAuth.oneTap.privacyAlertLoginButton',
    ),
    protocols: [
      { name: t('cnAuth.launchDialog.terms'), url: CN_TERMS_URL },
      { name: t('cnAuth.launchDialog.privacy'), url: CN_PRIVACY_URL },
    ],
    checkboxChecked: usePrivacyConsentStore.getState().accepted,
    colors: {
      background: surface.elevatedBackground,
      text: surface.text,
      secondaryText: surface.mutedText,
      link: surface.text,
      buttonBackground: brandPrimary,
      buttonText: brandPrimaryOnSurface,
      switchText: surface.text,
      overlay: surface.overlayBackground,
      checkboxBorder: surface.mutedForeground,
    },
  };
}
