export { MessagesScreen as default } from '@/shell/messages/MessagesScreen';
