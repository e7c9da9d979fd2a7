export { StudyLandingScreen as default } from '@/features/study/landing/StudyLandingScreen';
