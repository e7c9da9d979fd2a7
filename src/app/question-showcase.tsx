export { QuestionShowcaseRoute as default } from '@/features/dev/QuestionShowcaseRoute';
