export { TutorDrawerLayout as default } from '@/features/tutor/shell/TutorDrawerLayout';
