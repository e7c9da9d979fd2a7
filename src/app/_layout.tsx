import '../global.css';
import { registerFeatures } from '@/features/register';
import { loadTexts } from '@/locales/i18n';
import { whenIdle } from '@/platform/whenIdle';
import { RootLayout } from '@/shell/RootLayout';
import { useAuthStore } from '@/stores/authStore';

registerFeatures();

// Whoever needs these and finds them missing loads them again, and tells the user when that fails.
const fetchSignIn = () => Promise.allSettled([import('./(auth)/login'), loadTexts('settings')]);
const fetchHome = () => Promise.allSettled([import('./(tabs)/(home)/index'), loadTexts('messages')]);

/**
 * Fetches the likely first screen while the session is still being asked for: a screen whose code or texts come after
 * its turn makes the user wait longer than the download takes.
 */
async function fetchFirstScreen() {
  if (useAuthStore.getState().user) return fetchHome();
  await fetchSignIn();
  whenIdle(() => void fetchHome());
}

if (useAuthStore.persist.hasHydrated()) void fetchFirstScreen();
else useAuthStore.persist.onFinishHydration(() => void fetchFirstScreen());

export { ErrorBoundary } from 'expo-router';
export default RootLayout;
