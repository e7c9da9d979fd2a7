export { CourseV3UnitVocabularyScreen as default } from '@/features/course/unit/UnitVocabularyScreen';
