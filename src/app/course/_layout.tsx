export { CourseLayout as default } from '@/features/course/CourseLayouts';
