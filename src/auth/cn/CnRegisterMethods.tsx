/*
 * Lays out registration with the phone on top and the e-mail form folded away below it.
 * `usePhoneOneTapFlow` reports its errors and refreshes into `register`, so both ways share one
 * error banner and one busy flag. `PhoneRegistration` turns the state of the flow into a retry, a
 * one-tap offer or a plain button to the code screen.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';

import { CenteredLink } from '../forms/CenteredLink';
import { OrDivider } from '../forms/OrDivider';
import { SmallNote } from '../forms/SmallNote';
import { CnPrivacyConsent } from '../privacy/CnPrivacyConsent';
import { CnPolicyUpdateDialog } from '../privacy/CnPrivacyDialogs';
import {
  CreateAccountButton,
  RegisterErrorBanner,
  RegisterFields,
  SignInLine,
} from '../register/RegisterPieces';
import type { Register } from '../register/useRegister';
import { PhoneOneTapOffer } from './PhoneOneTapOffer';
import { PhoneOneTapRefreshRetry } from './PhoneOneTapRefreshRetry';
import { usePhoneOneTapFlow } from './usePhoneOneTapFlow';

/** The phone comes first, the e-mail form only when asked for. */
export function CnRegisterMethods({ register }: { register: Register }) {
  const { t } = useTranslation('auth');
  // Goes from false to true only: once opened, the form stays and its button and divider are gone.
  const [emailFormOpen, setEmailFormOpen] = useState(false);
  const oneTap = usePhoneOneTapFlow('register', {
    onSignedIn: register.finish,
    // A message stands in the error banner already, and the user should read it here.
    onFallback: (message) => {
      // Without a message the user moves on to the code screen. With one, such as a failed
      // registration, they stay here.
      if (!message) register.goToPhoneCode();
    },
    setError: register.setError,
    failedText: t('registerForm.registerFailed'),
    setRefreshing: register.setBusy,
  });
  // Both are needed: while one-tap runs, its status is `busy` but `register.busy` may be false,
  // and the e-mail button must not start a second registration.
  const disabled = register.busy || oneTap.status === 'busy';
  // The consent stands outside the conditions on `emailFormOpen`, because registering by phone
  // needs it as well. With the form open it sits between the fields and the button.
  return (
    <View style={{ gap: 16 }}>
      <CnPolicyUpdateDialog />
      <PhoneRegistration register={register} oneTap={oneTap} disabled={disabled} />
      {!emailFormOpen && (
        <>
          <OrDivider>{t('registerForm.orDivider')}</OrDivider>
          <SecondaryPressable
            size="lg"
            testID="register-email-expand"
            disabled={disabled}
            onPress={() => setEmailFormOpen(true)}
          >
            {t('cnAuth.emailRegisterButton')}
          </SecondaryPressable>
        </>
      )}
      <View>
        <RegisterErrorBanner register={register} />
        {emailFormOpen && <RegisterFields register={register} />}
        <CnPrivacyConsent />
        {emailFormOpen && (
          <View style={{ gap: 8 }}>
            <CreateAccountButton register={register} disabled={disabled} />
            <SmallNote>{t('cnAuth.emailRegisterPhoneHint')}</SmallNote>
          </View>
        )}
      </View>
      <SignInLine />
    </View>
  );
}

interface PhoneRegistrationProps {
  register: Register;
  oneTap: ReturnType<typeof usePhoneOneTapFlow>;
  disabled: boolean;
}

/**
 * The cases are tried in order: failed refresh, one-tap, code. The link and the button to the code
 * screen can share a test ID, since at most one of them is drawn.
 */
function PhoneRegistration({ register, oneTap, disabled }: PhoneRegistrationProps) {
  const { t } = useTranslation('auth');
  // `register.busy` turns the retry's spinner, as the flow reports its refreshing through
  // `register.setBusy`.
  if (oneTap.refreshFailed) {
    return (
      <PhoneOneTapRefreshRetry
        testID="register-one-tap-refresh-failed"
        retryTestID="register-one-tap-refresh-retry"
        onRetry={oneTap.retryRefresh}
        disabled={disabled}
        loading={register.busy}
      />
    );
  }
  // `busy` belongs here too, so that the offer doesn't vanish once it is tapped.
  if (oneTap.status === 'available' || oneTap.status === 'busy') {
    return (
      <PhoneOneTapOffer intent="register" oneTap={oneTap} disabled={disabled}>
        <CenteredLink testID="register-phone-link" disabled={disabled} onPress={register.goToPhoneCode}>
          {t('cnAuth.oneTap.otherPhoneRegister')}
        </CenteredLink>
      </PhoneOneTapOffer>
    );
  }
  // Any other status ends here, so there is a way by phone even where one-tap can't be used.
  return (
    <PrimaryButton
      tone="primary"
      testID="register-phone-link"
      disabled={disabled}
      loading={register.busy}
      onPress={register.goToPhoneCode}
    >
      {t('phoneOtp.usePhoneInstead')}
    </PrimaryButton>
  );
}
