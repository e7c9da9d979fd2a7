import { useRef, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { failureMessage } from '@/platform/failures';
import { tokenBridge } from '@/services/apiClient';
import { authLogger } from '@/services/telemetry';
import { useAuthStore } from '@/stores/authStore';

import { getSessionToken, notifySessionChanged, waitForSessionToken } from '../authClient';
import { absorbAccount, type PhoneMergeOffer } from './accountMerge';

const SESSION_TIMEOUT_MS = 10_000;

interface AccountMergeHandlers {
  /** For the log. */
  mode: string;
  onBegin: () => void;
  onEnd: () => void;
  setMessage: (text: string) => void;
  onMerged: () => void | Promise<void>;
  /** Merged at the server, but the account couldn't be loaded anew. */
  onReloadFailed: () => void;
}

/** Makes one account of the user's own and the one that their phone number belongs to. */
export function useAccountMerge(handlers: AccountMergeHandlers) {
  const { mode, onBegin, onEnd, setMessage, onMerged, onReloadFailed } = handlers;
  const { t } = useTranslation(['auth', 'common']);
  const [mergeOffer, setMergeOffer] = useState<PhoneMergeOffer | null>(null);
  const merging = useRef(false);
  /** A merge signed the user in to the other account, whose session isn't in use yet. */
  const pendingSwitch = useRef<{ previousToken: string | null } | null>(null);

  const adoptSwitchedSession = async () => {
    if (!pendingSwitch.current) return;
    const { previousToken } = pendingSwitch.current;
    tokenBridge.set(await waitForSessionToken(previousToken, SESSION_TIMEOUT_MS));
    pendingSwitch.current = null;
  };

  /** Asks for the other account's session once more; does nothing where none is awaited. */
  const retrySessionSwitch = async () => {
    if (!pendingSwitch.current) return;
    notifySessionChanged();
    // The fetch begins in the next turn; a wait started before it would find the old session idle.
    await new Promise((resolve) => setTimeout(resolve));
    await adoptSwitchedSession();
  };

  const reloadMergedAccount = async (): Promise<boolean> => {
    try {
      await adoptSwitchedSession();
      return await useAuthStore.getState().fetchUser(true);
    } catch (failure) {
      authLogger.error('Phone OTP merge session switch failed', { mode, error: failureMessage(failure) });
      return false;
    }
  };

  const confirmMerge = async () => {
    if (!mergeOffer || merging.current) return;
    merging.current = true;
    onBegin();
    let absorbed = false;
    try {
      const previousToken = getSessionToken();
      const result = await absorbAccount(mergeOffer.mergeTicket);
      if (!result.success) {
        // Without a reason from the server the offer stays, for another try.
        if (result.message) setMergeOffer(null);
        setMessage(result.message ?? t('common:networkError'));
        return;
      }
      setMergeOffer(null);
      absorbed = true;
      if (result.switched) pendingSwitch.current = { previousToken };
      if (await reloadMergedAccount()) await onMerged();
      else onReloadFailed();
    } catch (failure) {
      authLogger.error('Phone OTP merge threw', { mode, absorbed, error: failureMessage(failure) });
      if (absorbed) onReloadFailed();
      else setMessage(t('common:networkError'));
    } finally {
      merging.current = false;
      onEnd();
    }
  };

  const cancelMerge = () => {
    if (merging.current) return;
    setMergeOffer(null);
    setMessage(t('phoneOtp.phoneAlreadyBound'));
  };

  return { mergeOffer, offerMerge: setMergeOffer, confirmMerge, cancelMerge, retrySessionSwitch };
}
