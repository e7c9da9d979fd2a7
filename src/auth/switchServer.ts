/** For developers: the app can speak to another server than the build's own. */
import { useState } from 'react';

import { failureText } from '@/platform/failures';
import { setBaseUrlOverride } from '@/platform/serverAddress';
import { leaveCredential } from '@/platform/socialBrowser/socialBrowser';
import { reloadApp } from '@/platform/updates/updates';
import { withTimeout } from '@/platform/withTimeout';
import { appAlert } from '@/ui/dialog/appAlert';

import { resetAuthClient, signOut, STORAGE_PREFIX } from './authClient';

/** A dead server must not hold up those who want to leave it. */
const LONGEST_SIGN_OUT_MS = 5_000;

/** The whole start-up runs again, and reads the address before the first request. */
export const reloadAppAfterBackendSwitch = (): Promise<void> => reloadApp();

async function endSession(): Promise<void> {
  try {
    const { error } = await withTimeout<{ error?: unknown }>(
      signOut(),
      LONGEST_SIGN_OUT_MS,
      () => new Error('The server gave no answer'),
    );
    if (error) throw error;
  } catch (error) {
    console.warn('[dev-tools] signOut failed during backend switch', error);
  }
}

/** Null goes back to the build's own server. */
async function switchServer(address: string | null): Promise<void> {
  await endSession();
  await leaveCredential(STORAGE_PREFIX);
  await setBaseUrlOverride(address);
  resetAuthClient();
  await reloadAppAfterBackendSwitch();
}

export function useServerSwitch() {
  /** Stays set after a success, while the app reloads. */
  const [switching, setSwitching] = useState(false);
  const switchTo = async (address: string | null) => {
    setSwitching(true);
    try {
      await switchServer(address);
    } catch (error) {
      console.warn('[dev-tools] reload failed', error);
      setSwitching(false);
      appAlert('Reload failed', failureText(error));
    }
  };
  return { switching, switchTo };
}
