export { TutorRoute as default } from '@/features/tutor/shell/TutorRoute';
