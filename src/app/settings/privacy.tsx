export { SettingsPrivacyScreen as default } from '@/features/settings/privacy/SettingsPrivacyScreen';
