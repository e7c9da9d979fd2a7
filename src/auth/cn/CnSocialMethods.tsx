/*
 * Shows the WeChat and Apple sign-in buttons between an error banner and the privacy consent.
 * Banner, WeChat handler and Apple handler all work on the one login object that the parent passes
 * in, so the methods share their state there and this component keeps none. A button is left out,
 * not greyed, when its method isn't available, while the banner and the consent are drawn in
 * either case.
 */
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { WECHAT_GREEN_HEX, WECHAT_ON_GREEN_HEX } from '@/ui/theme/palette';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { AppleIcon } from '../forms/SocialLoginButton';
import { LoginErrorBanner } from '../login/LoginPieces';
import type { Login } from '../login/useLogin';
import { CnPrivacyConsent } from '../privacy/CnPrivacyConsent';
import { CnAuthMethodButton } from './CnAuthMethodButton';
import { useWechatLogin } from './useWechatLogin';
import { WechatIcon } from './WechatIcon';

interface CnSocialMethodsProps {
  /**
   * Must be the parent's own login object: a second one would keep errors that the banner here
   * doesn't get to see.
   */
  login: Login;
  /** A sign-in runs, by whatever method. */
  blocked: boolean;
  wechatInstalled: boolean;
}

export function CnSocialMethods({ login, blocked, wechatInstalled }: CnSocialMethodsProps) {
  const { t } = useTranslation('auth');
  const { surface } = useAppTheme();
  // Called whether or not WeChat is installed, since a hook can't depend on a condition.
  const handleWechatLogin = useWechatLogin(login);
  return (
    <View testID="cn-auth-social-methods">
      <LoginErrorBanner login={login} />
      <View style={{ gap: 12 }}>
        {wechatInstalled && (
          <CnAuthMethodButton
            testID="cn-auth-wechat"
            label={t('cnAuth.social.wechatLoginButton')}
            icon={<WechatIcon size={20} strokeWidth={1.8} color={WECHAT_ON_GREEN_HEX} />}
            disabled={blocked}
            background={WECHAT_GREEN_HEX}
            foreground={WECHAT_ON_GREEN_HEX}
            onPress={handleWechatLogin}
          />
        )}
        {login.appleAvailable && (
          <CnAuthMethodButton
            testID="cn-auth-apple"
            label={t('cnAuth.social.appleLoginButton')}
            icon={<AppleIcon color={surface.appBackground} />}
            disabled={blocked}
            background={surface.text}
            foreground={surface.appBackground}
            onPress={login.handleAppleLogin}
          />
        )}
        <CnPrivacyConsent />
      </View>
    </View>
  );
}
