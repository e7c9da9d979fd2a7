export { CourseV3UnitScreen as default } from '@/features/course/unit/UnitScreen';
