import { useFocusEffect } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useNearestFocus } from '@/platform/focusInside/useNearestFocus';
import { countRoom, FilterChips } from '@/ui/controls/FilterChips';

import { fetchMyWordLists } from '../api';
import { CommunityContent } from './CommunityContent';
import { MyListsContent } from './MyListsContent';
import { OfficialContent } from './OfficialContent';
import { useWordListGutter } from './useWordListGutter';

export const WORD_LIST_TABS = ['official', 'community', 'mine'] as const;
export type WordListTab = (typeof WORD_LIST_TABS)[number];

interface WordListScreenProps {
  /** Above the tabs. */
  contentTopInset?: number;
  initialSubTab?: WordListTab;
}

/** Null when there is nothing to count or nobody knows, undefined before the first answer. */
function useMyListCount() {
  const [count, setCount] = useState<number | null>();
  const showCount = (lists: unknown[]) => setCount(lists.length || null);
  // Must stay the same function: a new one would count as coming back.
  const load = useCallback(() => {
    let hasLeft = false;
    fetchMyWordLists().then(
      ({ data }) => !hasLeft && setCount(data?.length || null),
      () => !hasLeft && setCount(null),
    );
    return () => {
      hasLeft = true;
    };
  }, []);
  useFocusEffect(load);
  return { count, showCount, countAgain: () => void load() };
}

/** The address decides when it changes, and the learner in between. */
function useSelectedTab(asked: WordListTab) {
  const [selected, setSelected] = useState({ asked, tab: asked });
  if (selected.asked !== asked) setSelected({ asked, tab: asked });
  return [selected.tab, (tab: WordListTab) => setSelected({ asked, tab })] as const;
}

export function WordListScreen({ contentTopInset = 0, initialSubTab = 'official' }: WordListScreenProps) {
  const { t } = useTranslation('word-lists');
  const { header } = useWordListGutter();
  const [tab, setTab] = useSelectedTab(initialSubTab);
  const { count, showCount, countAgain } = useMyListCount();

  const topHeader = (
    <View style={{ marginTop: contentTopInset, marginBottom: 16, paddingHorizontal: header }}>
      <FilterChips
        testID="word-lists-tabs"
        scrollable={false}
        items={WORD_LIST_TABS.map((key) => ({
          key,
          label: t(`tabs.${key}`) + (key === 'mine' && count === undefined ? countRoom(1) : ''),
          count: key === 'mine' ? count : null,
          testID: `word-lists-tab-${key}`,
        }))}
        selectedKey={tab}
        onSelect={(key) => setTab(key as WordListTab)}
      />
    </View>
  );
  const hub = { topHeader, progressViewOffset: contentTopInset };
  // Each tab draws the chips anew.
  const page = useRef<View>(null);
  useNearestFocus(page);
  return (
    <View ref={page} style={{ flex: 1 }}>
      {tab === 'official' && <OfficialContent {...hub} onSubscriptionChanged={countAgain} />}
      {tab === 'community' && <CommunityContent {...hub} onSubscriptionChanged={countAgain} />}
      {tab === 'mine' && <MyListsContent {...hub} onMyListsChanged={showCount} />}
    </View>
  );
}
