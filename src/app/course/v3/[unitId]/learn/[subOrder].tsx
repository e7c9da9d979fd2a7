export { CourseV3LearnScreen as default } from '@/features/lesson/runner/LearnScreen';
