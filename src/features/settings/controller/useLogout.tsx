import { useState } from 'react';

import { useSession } from '@/auth/SessionProvider';
import { useTranslation } from '@/locales/i18n';
import { useToast } from '@/stores/toastStore';
import { ConfirmModal } from '@/ui/dialog/ConfirmModal';

import { leaveForLogin } from '../navigation/leaveForLogin';

/** Asks before signing out. */
export function useLogout() {
  const { t } = useTranslation(['settings', 'common']);
  const toast = useToast();
  const { signOut } = useSession();
  const [isAsking, setIsAsking] = useState(false);
  const [isLeaving, setIsLeaving] = useState(false);

  async function confirmLogout(): Promise<void> {
    setIsLeaving(true);
    try {
      await signOut();
      setIsAsking(false);
      leaveForLogin();
    } catch (error) {
      console.error('[Settings] Logout failed:', error);
      toast.show(t('settings:actions.saveFailed'), 'error');
    }
    setIsLeaving(false);
  }

  return {
    ask: () => setIsAsking(true),
    dialog: (
      <ConfirmModal
        visible={isAsking}
        icon="logout"
        title={t('settings:account.logout')}
        message={t('settings:account.logoutConfirm')}
        confirmLabel={t('settings:account.logout')}
        cancelLabel={t('common:cancel')}
        loading={isLeaving}
        onConfirm={() => void confirmLogout()}
        onCancel={() => setIsAsking(false)}
      />
    ),
  };
}
