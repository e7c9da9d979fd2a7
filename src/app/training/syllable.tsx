export { SyllableTrainingScreen as default } from '@/features/training/syllables/SyllableTrainingScreen';
