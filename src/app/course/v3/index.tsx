export { CourseV3IndexScreen as default } from '@/features/course/CourseV3IndexScreen';
