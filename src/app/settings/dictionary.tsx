export { SettingsDictionaryScreen as default } from '@/features/settings/dictionary/SettingsDictionaryScreen';
