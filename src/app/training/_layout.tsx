export { TrainingLayout as default } from '@/features/training/TrainingLayout';
