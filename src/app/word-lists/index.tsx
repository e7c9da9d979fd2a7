export { WordListsIndexScreen as default } from '@/features/wordLists/hub/WordListsIndexScreen';
