import '../global.css';
import { registerFeatures } from '@/features/register';
import { loadTexts } from '@/locales/i18n';
import type { TextNamespace } from '@/locales/namespaces';
import { opensHome } from '@/platform/earlySession/earlySession';
import { fetchFonts } from '@/platform/fonts/fonts';
import { whenScreensAreHere } from '@/platform/screenDownloads';
import { preloadSlot } from '@/shell/slots';
import { RootLayout } from '@/shell/start/RootLayout';
import { THAI_FONT_FAMILY, useThaiFontStore } from '@/ui/thai/thaiFontStore';

declare global {
  /** Those that came along with the first screen (scripts/screenDownloads.js). */
  var __VELMARION_FIRST_TEXTS__: TextNamespace[] | undefined;
}

function fetchThaiFonts(): Promise<void> {
  const { regular, medium, semibold } = THAI_FONT_FAMILY[useThaiFontStore.getState().fontStyle];
  return fetchFonts([regular, medium, semibold]);
}

// Once the tabs stand: a screen that is here already opens at once, and without a connection too. The likeliest comes first.
[
  () => import('./(tabs)/course/index'),
  () => import('./(tabs)/explore/index'),
  () => Promise.all([import('./(tabs)/profile'), loadTexts('settings')]),
  fetchThaiFonts,
  () => import('./course/v3/[unitId]/index'),
  () => import('./study/index'),
  () => loadTexts('study', 'dashboard', 'word-lists', 'cap'),
  () => import('./dictionary/lookup'),
  () => import('./word-lists/index'),
  () => import('./word-lists/[id]'),
  () => import('./course/v3/level/[levelId]'),
  () => import('./cap/gallery'),
  () => import('./settings/_layout'),
  () => import('./settings/index'),
  () => import('./tutor/_layout'),
  () => import('./messages/index'),
  () => import('./learned-words'),
  () => import('./games/index'),
  () => import('./leaderboard/index'),
  () => import('./webview/[...slug]'),
  () => import('./(auth)/login'),
  () => loadTexts('auth'),
].forEach((load) => preloadSlot.add(load));

registerFeatures();

// Ready when the screen's turn comes, which would otherwise begin with a loading state.
if (globalThis.__VELMARION_FIRST_TEXTS__) void loadTexts(...globalThis.__VELMARION_FIRST_TEXTS__);

const PRELOAD_DELAY_MS = 3000;

// Whoever needs these and finds them missing loads them again, and tells the user when that fails.
const fetchHome = () => Promise.allSettled([import('./(tabs)/(home)/index'), loadTexts('messages')]);

// It came along for who opens it, and has its texts ready when its turn comes. Others first get the page that they want.
if (opensHome()) void fetchHome();
else setTimeout(() => void whenScreensAreHere().then(fetchHome), PRELOAD_DELAY_MS);

export { StartError as ErrorBoundary } from '@/shell/start/StartError';
export default RootLayout;
