export { VowelsTrainingScreen as default } from '@/features/training/sounds/IpaTrainingSetupScreen';
