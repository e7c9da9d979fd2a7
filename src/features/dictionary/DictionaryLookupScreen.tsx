import { useFocusEffect, useLocalSearchParams, useNavigation } from 'expo-router';
import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { type TextInput, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { trackDictionaryTabOpened, trackScreenView } from '@/services/telemetry';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { useListDetailSplit } from '@/ui/layout/wideLayouts';

import {
  DICTIONARY_LIST_DETAIL_HEADER_GAP,
  useDictionaryListDetailFrame,
} from './components/DictionaryListDetail';
import { clearSearch, useDictionaryStore } from './dictionaryStore';
import { consumePendingAiLookup, triggerDictionaryLookup } from './quickLookup';
import { DictionaryScreenContent } from './search/DictionaryScreenContent';
import { TranslateScreenContent } from './translate/TranslateScreenContent';

type Segment = 'search' | 'translate';

const CONTENT_TOP_INSET = 8;

/** The page's address decides when it changes, and the user in between. */
function useSegment(tab: string | undefined, word: string | undefined) {
  const asked: Segment = tab === 'translate' && !word ? 'translate' : 'search';
  const [segment, setSegment] = useState(asked);
  const [seen, setSeen] = useState({ tab, word });
  if (tab !== seen.tab || word !== seen.word) {
    setSeen({ tab, word });
    // A word that goes away has been searched.
    if (tab !== seen.tab || word) setSegment(asked);
  }
  return [segment, setSegment] as const;
}

/** The dictionary as a page: look words up, or translate whole texts. */
export function DictionaryLookupScreen() {
  const { t } = useTranslation('nav');
  const params = useLocalSearchParams<{ word?: string | string[]; tab?: string }>();
  const [word] = [params.word].flat();
  const [segment, setSegment] = useSegment(params.tab, word);
  const listDetail = useListDetailSplit();
  // Before anything searches: the quick sheet leaves its last answer behind.
  useLayoutEffect(clearSearch, []);
  const searchInput = useFocusOnArrival(!word);

  useEffect(() => trackScreenView('Dictionary'), []);
  useEffect(() => trackDictionaryTabOpened(segment), [segment]);
  useSearchFromRoute(word);
  useEffect(() => () => useDictionaryStore.getState().reset(), []);

  return (
    <View style={{ flex: 1 }}>
      <SubpageTopBar mode="detail" testID="dictionary-lookup-header" title={t('dictionary')} />
      <SegmentRow value={segment} onChange={setSegment} listDetail={listDetail} />
      {segment === 'search' ? (
        <DictionaryScreenContent
          layout="tabRoot"
          listDetail={listDetail}
          contentTopInset={listDetail ? 0 : CONTENT_TOP_INSET}
          searchBarInScroll
          searchInputRef={searchInput}
        />
      ) : (
        <TranslateScreenContent contentTopInset={CONTENT_TOP_INSET} listDetail={listDetail} />
      )}
    </View>
  );
}

/** Searches the word that the page was opened with, once, and takes it out of the page's address. */
function useSearchFromRoute(word: string | undefined): void {
  const navigation = useNavigation<{ setParams: (params: { word: undefined }) => void }>();
  const search = useEffectEvent((wanted: string) => {
    triggerDictionaryLookup(wanted, { openSheet: false, ai: consumePendingAiLookup(wanted) });
  });
  useEffect(() => {
    if (word) search(word);
  }, [word]);
  // Else coming back to the page would search it again.
  useFocusEffect(() => {
    if (word) navigation.setParams({ word: undefined });
  });
}

/** Puts the cursor into the search field when somebody comes to search, not when they come back to an answer. */
function useFocusOnArrival(comesToSearch: boolean): RefObject<TextInput | null> {
  const input = useRef<TextInput>(null);
  const isPending = useRef(comesToSearch);
  useFocusEffect(() => {
    if (!isPending.current) return;
    const frame = requestAnimationFrame(() => {
      isPending.current = false;
      input.current?.focus();
    });
    return () => cancelAnimationFrame(frame);
  });
  return input;
}

interface SegmentRowProps {
  value: Segment;
  onChange: (segment: Segment) => void;
  listDetail: boolean;
}

function SegmentRow({ value, onChange, listDetail }: SegmentRowProps) {
  const { t } = useTranslation('nav');
  const { left, listWidth } = useDictionaryListDetailFrame();
  return (
    <View
      testID="dictionary-segment"
      style={
        listDetail
          ? { marginLeft: left, width: listWidth, marginBottom: DICTIONARY_LIST_DETAIL_HEADER_GAP }
          : { paddingHorizontal: 20, paddingBottom: 8 }
      }
    >
      <M3SegmentedControl
        value={value}
        onChange={onChange}
        options={[
          { value: 'search', label: t('dictionaryTabs.search') },
          { value: 'translate', label: t('dictionaryTabs.translate') },
        ]}
      />
    </View>
  );
}
