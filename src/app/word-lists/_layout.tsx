export { WordListsLayout as default } from '@/features/wordLists/WordListsLayout';
