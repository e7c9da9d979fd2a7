/** What the login and the registration screen say when Google sign-in doesn't work out. */
import type { TFunction } from 'i18next';
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { trackAuthGoogleCancelHintClicked, trackAuthGoogleCancelHintShown } from '@/services/telemetry';
import { TextLink } from '@/ui/buttons/TextLink';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const ERROR_TEXT_KEYS = {
  GOOGLE_ACCOUNT_NOT_LINKED: 'loginForm.googleAccountNotLinked',
  GOOGLE_NETWORK: 'loginForm.googleNetwork',
  GOOGLE_PLAY_SERVICES: 'loginForm.googlePlayServices',
} as const;

export function googleErrorText(t: TFunction<'auth'>, error: string, errorType?: string): string {
  const known = Object.hasOwn(ERROR_TEXT_KEYS, errorType ?? '');
  return known ? t(ERROR_TEXT_KEYS[errorType as keyof typeof ERROR_TEXT_KEYS]) : error;
}

type Screen = 'login' | 'register';

/** Counts attempts cancelled in a row: from the second on, the Google page itself may be out of reach. */
export function useGoogleCancels(screen: Screen) {
  const [count, setCount] = useState(0);
  const showsHint = count >= 2;
  useEffect(() => {
    if (showsHint) trackAuthGoogleCancelHintShown(screen);
  }, [showsHint, screen]);
  return {
    showsHint,
    note: (cancelled: boolean) => setCount((before) => (cancelled ? before + 1 : 0)),
    forget: () => setCount(0),
  };
}

interface GoogleCancelHintProps {
  screen: Screen;
  disabled: boolean;
  /** Leads to signing in with an e-mail code. */
  onUseCode: () => void;
}

export function GoogleCancelHint({ screen, disabled, onUseCode }: GoogleCancelHintProps) {
  const { t } = useTranslation('auth');
  const { surface } = useAppTheme();
  const handleGoogleCancelHintPress = () => {
    trackAuthGoogleCancelHintClicked(screen);
    onUseCode();
  };
  return (
    <View testID={`${screen}-google-cancel-hint`} style={{ gap: 4 }}>
      <Text style={{ fontSize: 13, lineHeight: 19, color: surface.mutedText }}>
        {t('googleCancelHint.message')}
      </Text>
      <TextLink
        size="xs"
        testID={`${screen}-google-cancel-hint-otp`}
        disabled={disabled}
        onPress={handleGoogleCancelHintPress}
      >
        {screen === 'login' ? t('googleCancelHint.loginAction') : t('googleCancelHint.registerAction')}
      </TextLink>
    </View>
  );
}
