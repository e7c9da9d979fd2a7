export { PersonalInfoScreen as default } from '@/features/settings/PersonalInfoScreen';
