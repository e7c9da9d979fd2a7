import { openUrl } from '@/platform/openUrl/openUrl';

/** Hands the address to the system, and leaves it there: a refusal isn't the page's business. */
export function openExternal(url: string): void {
  openUrl(url).catch((error: unknown) => console.warn('[WebView] Cannot open address:', error));
}
