export { DictionaryIndexRedirect as default } from '@/features/dictionary/DictionaryIndexRedirect';
