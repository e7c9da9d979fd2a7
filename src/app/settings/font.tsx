export { SettingsFontScreen as default } from '@/features/settings/general/SettingsFontScreen';
