import { useTranslation } from '@/locales/i18n';
import { failureMessage } from '@/platform/failures';
import { trackAuthLoginCompleted, trackAuthLoginFailed, trackAuthLoginStarted } from '@/services/telemetry';
import { useToast } from '@/stores/toastStore';

import type { Login } from '../login/useLogin';
import { confirmCnPrivacyConsent } from '../privacy/privacyConsent';
import { signInWithWechat } from './wechatSignIn';

const ERROR_TEXTS = {
  WECHAT_NOT_INSTALLED: 'cnAuth.social.wechatNotInstalled',
  WECHAT_SIMULATOR_UNSUPPORTED: 'cnAuth.social.wechatSimulatorUnsupported',
  WECHAT_REGISTER_FAILED: 'cnAuth.social.wechatSdkUnavailable',
  WECHAT_CODE_MISSING: 'cnAuth.social.wechatLoginFailed',
  WECHAT_CODE_INVALID: 'cnAuth.social.wechatCodeInvalid',
  WECHAT_UNIONID_MISSING: 'cnAuth.social.wechatAccountUnsupported',
  WECHAT_ENDPOINT_MISSING: 'cnAuth.social.wechatServiceUnavailable',
  WECHAT_SERVER_UNAVAILABLE: 'cnAuth.social.wechatServiceUnavailable',
  WECHAT_PLACEHOLDER_EMAIL_TAKEN: 'cnAuth.social.wechatAccountConflict',
  WECHAT_NETWORK_FAILED: 'cnAuth.social.wechatLoginError',
  WECHAT_SESSION_REFRESH_FAILED: 'cnAuth.social.wechatLoginError',
} as const;

function textKeyOf(error = '') {
  return Object.hasOwn(ERROR_TEXTS, error)
    ? ERROR_TEXTS[error as keyof typeof ERROR_TEXTS]
    : 'cnAuth.social.wechatLoginFailed';
}

/** The login screen's WeChat button. */
export function useWechatLogin(login: Login) {
  const { t } = useTranslation('auth');
  const toast = useToast();

  const signIn = async (): Promise<boolean> => {
    try {
      const result = await signInWithWechat();
      if (result.success) {
        trackAuthLoginCompleted('wechat');
        login.navigateAfterSuccessfulAuth(result);
        return true;
      }
      if (!result.cancelled) {
        trackAuthLoginFailed('wechat_error', 'wechat', result.error);
        toast.show(t(textKeyOf(result.error)), 'error');
      }
    } catch (failure) {
      console.error('[Login] WeChat login failed:', failure);
      trackAuthLoginFailed('wechat_exception', 'wechat', failureMessage(failure));
      toast.show(t('cnAuth.social.wechatLoginError'), 'error');
    }
    return false;
  };

  return async () => {
    if (!(await confirmCnPrivacyConsent(t))) return;
    login.setError(null);
    login.setBusy(true);
    trackAuthLoginStarted('wechat', 'login');
    if (!(await signIn())) login.setBusy(false);
  };
}
