export { TrainingQuizScreen as default } from '@/features/training/sounds/TrainingQuizScreen';
