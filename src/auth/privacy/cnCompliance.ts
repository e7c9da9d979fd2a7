import { readSettings } from '@/platform/settings/settings';
import { getSupportEmail } from '@/platform/supportEmail';

const settings = readSettings();

/** The company behind the China edition, its registrations and addresses. */
export const cnComplianceProfile = {
  appName: 'Velmarion',
  companyName: settings.cnCompanyName ?? 'Velmarion',
  domain: settings.cnDomain ?? 'cn.velmarion.example',
  supportEmail: getSupportEmail(),
  privacyEmail: settings.cnPrivacyEmail ?? 'privacy-cn@velmarion.example',
  address: settings.cnAddress ?? '',
  icpNumber: settings.cnIcpNumber ?? '',
  appFilingNumber: settings.cnAppFilingNumber ?? '',
  icpUrl: settings.cnIcpUrl ?? 'https://filings.example/icp',
  policeNumber: settings.cnPoliceNumber ?? '',
  policeCode: settings.cnPoliceCode ?? '',
  policeUrl: settings.cnPoliceUrl ?? `https://filings.example/police?code=${settings.cnPoliceCode ?? ''}`,
  lastUpdated: '2027-01-01',
};

export const CN_TERMS_URL = `https://${cnComplianceProfile.domain}/zh/legal/cn/terms`;
export const CN_PRIVACY_URL = `https://${cnComplianceProfile.domain}/zh/legal/cn/privacy`;
