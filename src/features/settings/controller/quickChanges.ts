import { i18n, setDisplayLocale } from '@/locales/i18n';
import type { DisplayLocale } from '@/locales/localeStore';
import { captureError } from '@/services/telemetry';
import { changeHapticPreference } from '@/stores/haptics';
import { showToast } from '@/stores/toastStore';

import { savePreferences } from '../savePreferences';

export async function handleLocaleChange(displayLocale: DisplayLocale): Promise<void> {
  let isApplied: boolean;
  try {
    isApplied = await setDisplayLocale(displayLocale);
  } catch (error) {
    captureError(error, 'runtime', { scope: 'settings-locale-change' });
    showToast(i18n.t('common:error'), 'error');
    return;
  }
  // Else another language was chosen meanwhile.
  if (isApplied) await savePreferences({ language: displayLocale });
}

export async function handleHapticChange(isOn: boolean): Promise<void> {
  const isSaved = await changeHapticPreference(isOn, 'settings');
  if (!isSaved) showToast(i18n.t('settings:actions.saveFailed'), 'error');
}
