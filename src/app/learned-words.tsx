export { LearnedWordsScreen as default } from '@/features/study/learnedWords/LearnedWordsScreen';
