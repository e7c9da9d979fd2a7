export { ConversationSettingsScreen as default } from '@/features/tutor/settings/ConversationSettingsScreen';
