export { SettingsComplianceScreen as default } from '@/features/settings/help/SettingsComplianceScreen';
