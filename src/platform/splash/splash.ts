import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

/** The system's own splash screen then stays until it is hidden. */
export function keepSplash(): void {
  preventAutoHideAsync().catch((error) => console.warn('[Splash] Failed to keep native splash:', error));
}

export async function hideSplash(): Promise<void> {
  await hideAsync();
}
