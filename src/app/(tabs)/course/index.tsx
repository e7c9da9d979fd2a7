export { CourseScreen as default } from '@/features/course/tab/CourseScreen';
