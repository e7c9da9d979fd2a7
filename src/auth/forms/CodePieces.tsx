/** What the screens with a code input draw around it. */
import { useTranslation } from '@/locales/i18n';

import { AuthBanner } from './AuthBanner';
import { CenteredLink } from './CenteredLink';

/** Whether the code on its way is the first one or another, or none could be sent. */
export type SentCode = 'initial' | 'resent' | 'failed';

export function CodeSentBanner({ sent, testID }: { sent: SentCode; testID: string }) {
  const { t } = useTranslation('auth');
  if (sent === 'failed') {
    return <AuthBanner tone="danger" centered testID={testID} message={t('emailOtp.resendFailed')} />;
  }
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
