/** Asked for when the app's script runs, so that the answers are there when it draws. */
import { watchSession } from '@/auth/authClient';
import { useLocaleStore } from '@/locales/localeStore';
import { whenRestored } from '@/platform/persistedStorage';
import { hydrateBaseUrlOverride } from '@/platform/serverAddress';

export const addressRestored = hydrateBaseUrlOverride();

async function askSession(): Promise<() => void> {
  // The request goes there, and carries the language.
  await addressRestored;
  await whenRestored(useLocaleStore);
  return watchSession();
}

/** Resolves to what ends the watch. */
export const sessionAsked = askSession();
