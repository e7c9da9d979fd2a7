/** Runs when the app's script does, before anything is drawn. */
import '@/locales/i18n';
import { keepSplash } from '@/platform/splash/splash';
import { markStartup } from '@/services/telemetry/perfMonitor';

keepSplash();
markStartup('layout');
