export {
  LIST_DETAIL_HEADER_GAP as DICTIONARY_LIST_DETAIL_HEADER_GAP,
  ListDetailPanes as DictionaryListDetail,
  useListDetailPanes as useDictionaryListDetailFrame,
} from '@/ui/layout/ListDetailPanes';
