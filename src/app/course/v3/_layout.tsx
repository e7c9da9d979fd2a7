export { CourseV3Layout as default } from '@/features/course/CourseLayouts';
