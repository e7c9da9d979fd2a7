import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { CardSearchBar } from '@/ui/controls/CardSearchBar';
import { FilterChips } from '@/ui/controls/FilterChips';
import { EmptyState, InlineErrorBanner } from '@/ui/states/PageFlowState';
import { SkeletonBlock } from '@/ui/states/Skeleton';
import { useFailureText } from '@/ui/states/useFailureText';
import { useDebouncedValue } from '@/ui/useDebouncedValue';

import { COMMUNITY_SORTS, type CommunitySort, fetchCommunityLists } from './api';
import { HubScroll, type ListsTabProps } from './HubScroll';
import { WordListRowSkeleton, WordListsError, WordListStateSheet } from './HubSheets';
import { useTabLists } from './useTabLists';
import { useWordListGutter } from './useWordListGutter';
import { WordListCards } from './WordListCards';

const SEARCH_DELAY_MS = 350;

const SORT_CHIPS = {
  createdAt: { label: 'sort.newest', testID: 'community-sort-newest' },
  wordCount: { label: 'sort.mostWords', testID: 'community-sort-most-words' },
} as const;

/** The lists that other learners share. */
export function CommunityContent({ onSubscriptionChanged, ...hub }: ListsTabProps) {
  const { t } = useTranslation('word-lists');
  const { header } = useWordListGutter();
  const [search, setSearch] = useState('');
  const [sort, setSort] = useState<CommunitySort>('createdAt');
  const settled = useDebouncedValue(search.trim(), SEARCH_DELAY_MS);
  const tab = useTabLists(() => fetchCommunityLists(sort, settled), [sort, settled]);
  const { lists, view, refetch } = tab;
  const failure = useFailureText(tab.errorInstance);
  const showChange = () => {
    void refetch();
    onSubscriptionChanged();
  };

  if (view === 'loading') {
    return (
      <HubScroll {...hub}>
        <View style={{ gap: 12, marginBottom: 16, paddingHorizontal: header }}>
          <SkeletonBlock onPage height={48} />
          <SkeletonBlock onPage width={160} height={34} />
        </View>
        <WordListRowSkeleton />
      </HubScroll>
    );
  }
  if (view === 'failed') {
    return (
      <HubScroll {...hub}>
        <WordListsError
          testID="community-lists-error"
          title={t('errors.fetchPublicFailed')}
          onRetry={() => void refetch()}
        />
      </HubScroll>
    );
  }
  return (
    <HubScroll {...hub} onRefresh={refetch}>
      <View style={{ gap: 12, marginBottom: 16, paddingHorizontal: header }}>
        {failure !== null && (
          <InlineErrorBanner
            testID="community-inline-error"
            message={failure}
            retryLabel={t('buttons.retry')}
            retryTestID="community-inline-error-retry"
            onRetry={() => void refetch()}
          />
        )}
        <CardSearchBar
          testID="community-search-input"
          placeholder={t('search.placeholder')}
          value={search}
          onChangeText={setSearch}
        />
        <FilterChips
          testID="community-sort-chips"
          scrollable={false}
          items={COMMUNITY_SORTS.map((key) => ({ ...SORT_CHIPS[key], key, label: t(SORT_CHIPS[key].label) }))}
          selectedKey={sort}
          onSelect={(key) => setSort(key as CommunitySort)}
        />
      </View>
      {view === 'empty' ? (
        <WordListStateSheet>
          <NoLists isSearch={search.trim() !== ''} onClearSearch={() => setSearch('')} />
        </WordListStateSheet>
      ) : (
        <WordListCards testID="community-lists-sheet" lists={lists} showAuthor onChanged={showChange} />
      )}
    </HubScroll>
  );
}

function NoLists({ isSearch, onClearSearch }: { isSearch: boolean; onClearSearch: () => void }) {
  const { t } = useTranslation('word-lists');
  const state = { testID: 'community-lists-empty', placement: 'sheet' } as const;
  if (!isSearch) {
    return (
      <EmptyState
        {...state}
        icon="explore_off"
        title={t('empty.noCommunity')}
        description={t('empty.noCommunityDesc')}
      />
    );
  }
  return (
    <EmptyState
      {...state}
      icon="search_off"
      title={t('empty.noMatch')}
      description={t('empty.noMatchDesc')}
      action={
        <SecondaryPressable testID="community-clear-search" onPress={onClearSearch}>
          {t('buttons.clearSearch')}
        </SecondaryPressable>
      }
    />
  );
}
