/** Runs when the app's script does, before anything is drawn. */
import '@/locales/i18n';
import { keepSplash } from '@/platform/splash/splash';
import { dailyLimitSlot } from '@/services/audio/dailyLimit';
import { markStartup } from '@/services/telemetry/perfMonitor';
import { showToast } from '@/stores/toastStore';

keepSplash();
markStartup('layout');
dailyLimitSlot.add((message) => showToast(message, 'error'));
