export { CourseV3LevelVocabularyScreen as default } from '@/features/course/level/LevelVocabularyScreen';
