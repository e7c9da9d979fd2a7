export { SettingsHelpScreen as default } from '@/features/settings/help/SettingsHelpScreen';
