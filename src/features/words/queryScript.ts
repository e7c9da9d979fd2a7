import { toHansQuery } from '@/locales/hant/loader';
import { getDisplayLocale } from '@/locales/localeStore';

/** What the user typed, in the Simplified script that the server knows. */
export function toServerQuery(text: string): string {
  return getDisplayLocale() === 'zh-Hant' ? toHansQuery(text) : text;
}
