import { i18n } from '@/locales/i18n';
import type { DisplayLocale } from '@/locales/localeStore';

/** Only phones have hints, and those have all texts at hand: in browsers the home tab needn't wait for the dictionary's. */
export function lookUpHint(lng: DisplayLocale): string {
  return i18n.t('dictionary:searchPlaceholder', { lng, defaultValue: '' });
}
