export { ConversationRedirect as default } from '@/features/tutor/shell/ConversationRedirect';
