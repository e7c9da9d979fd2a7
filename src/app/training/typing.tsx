export { TypingTrainingScreen as default } from '@/features/training/typing/TypingTrainingScreen';
