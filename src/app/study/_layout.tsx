export { StudyLayout as default } from '@/features/study/StudyLayout';
