/** What the screens with a code input draw around it. */
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { TextLink } from '@/ui/buttons/TextLink';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { AuthBanner } from './AuthBanner';

/** Whether the code on its way is the first one or another. */
export type SentCode = 'initial' | 'resent';

export function CodeSentBanner({ sent, testID }: { sent: SentCode; testID: string }) {
  const { t } = useTranslation('auth');
  return (
    <AuthBanner
      tone="success"
      testID={testID}
      message={sent === 'resent' ? t('emailOtp.resentSuccessBanner') : t('emailOtp.sentSuccessBanner')}
      hint={t('emailOtp.checkSpamHint')}
    />
  );
}

interface ResendLinkProps {
  testID: string;
  /** Seconds until another code may be asked for. */
  cooldown: number;
  resending?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

export function ResendLink({
  testID,
  cooldown,
  resending = false,
  disabled = false,
  onPress,
}: ResendLinkProps) {
  const { t } = useTranslation('auth');
  const label = () => {
    if (resending) return t('emailOtp.resending');
    return cooldown > 0 ? t('emailOtp.resendCountdown', { seconds: cooldown }) : t('emailOtp.resend');
  };
  return (
    <CenteredLink testID={testID} disabled={disabled || resending || cooldown > 0} onPress={onPress}>
      {label()}
    </CenteredLink>
  );
}

interface CenteredLinkProps {
  testID?: string;
  disabled?: boolean;
  onPress: () => void;
  children: string;
}

export function CenteredLink(props: CenteredLinkProps) {
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'center' }}>
      <TextLink {...props} />
    </View>
  );
}

export function InfoPanel({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        gap: 10,
        padding: 14,
        borderRadius: 12,
        backgroundColor: surface.muted,
      }}
    >
      <VelmarionIcon name="info" size={18} color={surface.mutedText} />
      <Text style={{ flex: 1, fontSize: 13, lineHeight: 19, color: surface.mutedText }}>{children}</Text>
    </View>
  );
}
