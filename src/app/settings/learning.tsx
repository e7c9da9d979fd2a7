export { SettingsLearningScreen as default } from '@/features/settings/learning/SettingsLearningScreen';
