export { WordListDetailScreen as default } from '@/features/wordLists/detail/WordListDetailScreen';
