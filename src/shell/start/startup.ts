/** Runs when the app's script does, before anything is drawn. */
import './askedAhead';
import { i18n } from '@/locales/i18n';
import { setDocumentLanguage } from '@/platform/documentLanguage/documentLanguage';
import { keepSplash } from '@/platform/splash/splash';
import { dailyLimitSlot } from '@/services/audio/dailyLimit';
import { markStartup } from '@/services/telemetry/perfMonitor';
import { showToast } from '@/stores/toastStore';

keepSplash();
markStartup('layout');
setDocumentLanguage(i18n.language);
i18n.on('languageChanged', setDocumentLanguage);
dailyLimitSlot.add((message) => showToast(message, 'error'));
