import { openAppSettings } from '@/platform/systemSettings/systemSettings';
import { showToast } from '@/stores/toastStore';

/** Opens the app's page in the system's settings. Browsers have none: there the hint says where to allow it. */
export function openSettingsOrTell(hint: string): void {
  if (openAppSettings) void openAppSettings();
  else showToast(hint, 'info');
}
