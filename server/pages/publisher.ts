import { settingsFromEnvironment } from '../../appSettings';
import type { Settings } from '../../src/platform/settings/types';

const settings: Settings = settingsFromEnvironment();

/** Who stands behind the service, as the legal pages name it. Set for a real service; neutral until then. */
export const publisher = {
  company: settings.cnCompanyName ?? 'Velmarion',
  supportEmail: settings.supportEmail ?? 'support@velmarion.example',
  cnSupportEmail: settings.supportEmail ?? 'support-cn@velmarion.example',
  cnPrivacyEmail: settings.cnPrivacyEmail ?? 'privacy-cn@velmarion.example',
  appFilingNumber: settings.cnAppFilingNumber ?? '',
};
