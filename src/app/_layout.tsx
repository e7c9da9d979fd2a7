import '../global.css';
import { registerFeatures } from '@/features/register';
import { loadTexts } from '@/locales/i18n';
import { preloadSlot } from '@/shell/slots';
import { RootLayout } from '@/shell/start/RootLayout';
import { useAuthStore } from '@/stores/authStore';

registerFeatures();

const PRELOAD_DELAY_MS = 3000;

// Whoever needs these and finds them missing loads them again, and tells the user when that fails.
const fetchHome = () => Promise.allSettled([import('./(tabs)/(home)/index'), loadTexts('messages')]);

/**
 * Fetches the home tab while the session is still being asked for: a screen whose code or texts come after its turn
 * makes the user wait longer than the download takes. Who has to sign in first sees that page first.
 */
function fetchFirstScreen() {
  if (useAuthStore.getState().user) void fetchHome();
  else setTimeout(fetchHome, PRELOAD_DELAY_MS);
}

if (useAuthStore.persist.hasHydrated()) fetchFirstScreen();
else useAuthStore.persist.onFinishHydration(fetchFirstScreen);

// Once the tabs stand: a screen that is here already opens at once, and without a connection too.
preloadSlot.add(() => {
  void Promise.allSettled([
    import('./(tabs)/course/index'),
    import('./(tabs)/explore/index'),
    import('./(tabs)/profile'),
    import('./dictionary/lookup'),
    import('./messages/index'),
    import('./webview/[...slug]'),
  ]);
});

export { ErrorBoundary } from 'expo-router';
export default RootLayout;
