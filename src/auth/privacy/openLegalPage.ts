import { i18n } from '@/locales/i18n';
import { openUrl } from '@/platform/openUrl/openUrl';
import { showToast } from '@/stores/toastStore';

/** Shows a legal page in the system's browser. */
export function openLegalPage(url: string): void {
  openUrl(url).catch(() => showToast(i18n.t('common:networkError'), 'error'));
}
