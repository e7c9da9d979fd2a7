export { InitialsTrainingScreen as default } from '@/features/training/sounds/IpaTrainingSetupScreen';
