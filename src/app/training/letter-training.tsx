export { LetterTrainingScreen as default } from '@/features/training/letters/LetterTrainingScreen';
