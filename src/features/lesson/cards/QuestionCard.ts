export { QuestionCardV3 as QuestionCard } from '@/features/lessonCards/questions/QuestionCardV3';
