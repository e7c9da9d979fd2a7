export { DictionaryLayout as default } from '@/features/dictionary/DictionaryLayout';
