export { FinalsTrainingScreen as default } from '@/features/training/sounds/IpaTrainingSetupScreen';
