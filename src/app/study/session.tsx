export { StudySessionScreen as default } from '@/features/study/session/StudySessionScreen';
