import { i18n } from '@/locales/i18n';
import { tokenBridge } from '@/services/apiClient';
import { showToast } from '@/stores/toastStore';
import { updateUserPreferences, type UserPreferences } from '@/stores/userPreferences';

/** Saves what was changed, and tells when that failed. Answers false when the change has to be taken back. */
export async function savePreferences(changed: Partial<UserPreferences>): Promise<boolean> {
  const token = tokenBridge.get();
  try {
    // Also from a page that is closing.
    await updateUserPreferences(changed, { keepalive: true });
  } catch (error) {
    // Whoever is signed in by now has changed nothing.
    if (tokenBridge.get() !== token) return true;
    console.error('[Settings] Auto-save failed:', error);
    showToast(i18n.t('settings:actions.saveFailed'), 'error');
    return false;
  }
  return true;
}
