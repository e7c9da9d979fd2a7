export { CourseV3LevelScreen as default } from '@/features/course/level/LevelScreen';
