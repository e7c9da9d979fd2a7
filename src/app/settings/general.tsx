export { SettingsGeneralScreen as default } from '@/features/settings/general/SettingsGeneralScreen';
