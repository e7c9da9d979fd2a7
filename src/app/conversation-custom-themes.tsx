export { ConversationCustomThemesScreen as default } from '@/features/tutor/scenarios/ConversationCustomThemesScreen';
