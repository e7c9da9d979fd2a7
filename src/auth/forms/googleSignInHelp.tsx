/** The way out that the login and the registration screen offer when Google's page can't be reached. */
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { trackAuthGoogleCancelHintClicked, trackAuthGoogleCancelHintShown } from '@/services/telemetry';
import { TextLink } from '@/ui/buttons/TextLink';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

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
