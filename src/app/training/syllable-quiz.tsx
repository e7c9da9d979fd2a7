export { SyllableQuizScreen as default } from '@/features/training/syllables/SyllableQuizScreen';
