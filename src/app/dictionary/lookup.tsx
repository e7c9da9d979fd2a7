export { DictionaryLookupScreen as default } from '@/features/dictionary/DictionaryLookupScreen';
