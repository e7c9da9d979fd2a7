export { SettingsProfileScreen as default } from '@/features/settings/account/SettingsProfileScreen';
