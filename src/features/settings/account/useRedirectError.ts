import { useLocalSearchParams } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import { useTranslation } from '@/locales/i18n';
import { authLogger } from '@/services/telemetry';
import { useToast } from '@/stores/toastStore';

const CANCELLED = ['access_denied', 'user_cancelled_authorize'];

/** Tells why WeChat couldn't be linked, when a page of theirs led back here. */
export function useRedirectError(): void {
  const { t } = useTranslation('settings');
  const toast = useToast();
  const errorCode = [useLocalSearchParams().error].flat().at(-1);
  const tell = useEffectEvent((code: string) => {
    authLogger.warn('WeChat link redirect failed', { errorCode: code });
    if (CANCELLED.includes(code)) return;
    const isTaken = code === 'account_already_linked_to_different_user';
    toast.show(
      t(isTaken ? 'account.bindWechat.errorAlreadyLinked' : 'account.bindWechat.errorFailed'),
      'error',
    );
  });
  useEffect(() => {
    if (errorCode) tell(errorCode);
  }, [errorCode]);
}
