export { TutorChatLayout as default } from '@/features/tutor/shell/TutorChatLayout';
