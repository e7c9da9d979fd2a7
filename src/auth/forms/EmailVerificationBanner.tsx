import { Suspense } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface EmailVerificationBannerProps {
  email: string;
  onResend: () => void;
}

export function EmailVerificationBanner(props: EmailVerificationBannerProps) {
  return (
    // A browser may still have to download its texts; the form around it stays.
    <Suspense fallback={null}>
      <Banner {...props} />
    </Suspense>
  );
}

function Banner({ email, onResend }: EmailVerificationBannerProps) {
  const { t } = useTranslation('referral');
  const { surface, isDark } = useAppTheme();
  const color = surface.warningText;
  return (
    <View
      role="alert"
      style={{
        marginBottom: 16,
        padding: 16,
        gap: 4,
        borderRadius: 12,
        borderWidth: 1,
        borderColor: hexToRgba(color, isDark ? 0.3 : 0.25),
        backgroundColor: surface.warningBackground,
      }}
    >
      <Text style={{ fontSize: 14, lineHeight: 20, fontWeight: '500', color }}>{t('emailBanner.title')}</Text>
      <Text style={{ fontSize: 12, lineHeight: 17, color }}>{t('emailBanner.description', { email })}</Text>
      <BareButton hitSlop={8} onPress={onResend} style={{ alignSelf: 'flex-start', marginTop: 4 }}>
        <Text
          style={{ fontSize: 12, lineHeight: 17, fontWeight: '600', textDecorationLine: 'underline', color }}
        >
          {t('emailBanner.resend')}
        </Text>
      </BareButton>
    </View>
  );
}
