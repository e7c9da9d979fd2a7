import { useFocusEffect } from 'expo-router';
import { useRef, useState } from 'react';

import { isWechatAppInstalled, signInWithWechat } from '@/auth/cn/wechatSignIn';
import { useTranslation } from '@/locales/i18n';
import { useStableCallback } from '@/platform/useStableCallback';
import { trackCustomEvent } from '@/services/telemetry';
import { useToast } from '@/stores/toastStore';

const TEXT_KEYS = {
  WECHAT_ACCOUNT_ALREADY_LINKED: 'settings:account.bindWechat.errorAlreadyLinked',
  WECHAT_LINK_REFRESH_FAILED: 'settings:account.bindWechat.errorRefreshFailed',
  UNAUTHORIZED: 'settings:account.bindWechat.errorUnauthorized',
  WECHAT_NOT_INSTALLED: 'auth:cnAuth.social.wechatNotInstalled',
  WECHAT_SIMULATOR_UNSUPPORTED: 'auth:cnAuth.social.wechatSimulatorUnsupported',
  WECHAT_REGISTER_FAILED: 'auth:cnAuth.social.wechatSdkUnavailable',
  WECHAT_CODE_MISSING: 'auth:cnAuth.social.wechatLoginFailed',
  WECHAT_CODE_INVALID: 'auth:cnAuth.social.wechatCodeInvalid',
  WECHAT_UNIONID_MISSING: 'auth:cnAuth.social.wechatAccountUnsupported',
  WECHAT_ENDPOINT_MISSING: 'auth:cnAuth.social.wechatServiceUnavailable',
  WECHAT_SERVER_UNAVAILABLE: 'auth:cnAuth.social.wechatServiceUnavailable',
  WECHAT_PLACEHOLDER_EMAIL_TAKEN: 'auth:cnAuth.social.wechatAccountConflict',
  WECHAT_NETWORK_FAILED: 'auth:cnAuth.social.wechatLoginError',
} as const;

const isKnown = (error: string | undefined): error is keyof typeof TEXT_KEYS =>
  error !== undefined && Object.hasOwn(TEXT_KEYS, error);

/** Links WeChat to the account, where its app is on the device. */
export function useWechatLink(canBeLinked: boolean) {
  const { t } = useTranslation(['settings', 'auth']);
  const toast = useToast();
  const [isInstalled, setIsInstalled] = useState(false);
  const [isLinking, setIsLinking] = useState(false);
  // A second tap can come before the first one has been drawn.
  const isRunning = useRef(false);

  const lookForApp = useStableCallback(() => {
    if (!canBeLinked) return;
    void isWechatAppInstalled().then((installed) => {
      setIsInstalled(installed);
      trackCustomEvent('wechat_entry_visibility', { installed, screen: 'settings_profile' });
    });
  });
  useFocusEffect(lookForApp);

  async function handleBindWechat(): Promise<void> {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsLinking(true);
    try {
      const { success, cancelled, error } = await signInWithWechat('link');
      if (!success && !cancelled) {
        toast.show(t(isKnown(error) ? TEXT_KEYS[error] : 'settings:account.bindWechat.failed'), 'error');
      }
    } catch (error) {
      console.error('[SettingsProfile] WeChat link failed:', error);
      toast.show(t('settings:account.bindWechat.failed'), 'error');
    }
    isRunning.current = false;
    setIsLinking(false);
  }

  return { isInstalled, isLinking, handleBindWechat };
}
