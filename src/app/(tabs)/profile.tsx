export { ProfileTab as default } from '@/features/home/profile/ProfileHubScreen';
