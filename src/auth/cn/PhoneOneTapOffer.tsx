/*
 * Draws the one-tap button with a hint and, below them, whatever alternative the parent passes as
 * children. The flow itself runs in the parent, which hands in its result; a press only calls its
 * start.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';

import { SmallNote } from '../forms/SmallNote';
import type { OneTapIntent } from './phoneOneTap';
import type { usePhoneOneTapFlow } from './usePhoneOneTapFlow';

interface PhoneOneTapOfferProps {
  /**
   * Goes into the test ids and the text key: 'login' gives login-one-tap and
   * cnAuth.oneTap.loginButton, so a new intent needs a text of its own.
   */
  intent: OneTapIntent;
  oneTap: ReturnType<typeof usePhoneOneTapFlow>;
  /**
   * Kept apart from the busy status, which only sets the spinner.
   */
  disabled: boolean;
  /** What to do instead. */
  children: ReactNode;
}

/** Signs in or registers with the phone's own number. */
export function PhoneOneTapOffer({ intent, oneTap, disabled, children }: PhoneOneTapOfferProps) {
  const { t } = useTranslation('auth');
  return (
    <View testID={`${intent}-one-tap`} style={{ gap: 12 }}>
      <PrimaryButton
        tone="primary"
        testID={`${intent}-one-tap-button`}
        disabled={disabled}
        loading={oneTap.status === 'busy'}
        onPress={oneTap.start}
      >
        {t(`cnAuth.oneTap.${intent}Button`)}
      </PrimaryButton>
      <SmallNote>{t('cnAuth.oneTap.hint')}</SmallNote>
      {children}
    </View>
  );
}
