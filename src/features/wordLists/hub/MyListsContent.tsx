import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { CardSearchBar } from '@/ui/controls/CardSearchBar';
import { useTabRootPaddingBottom } from '@/ui/layout/tabLayout';
import { EmptyState } from '@/ui/states/PageFlowState';
import { SkeletonBlock } from '@/ui/states/Skeleton';
import { useDebouncedValue } from '@/ui/useDebouncedValue';

import { fetchMyWordLists } from '../api';
import { CreateWordListModal } from '../create/CreateWordListModal';
import type { WordList } from '../types';
import { HubScroll, type HubTabProps } from './HubScroll';
import { WordListRowSkeleton, WordListsError, WordListStateSheet } from './HubSheets';
import { navigateToDetail } from './navigateToDetail';
import { StatsHeader } from './StatsHeader';
import { useTabLists } from './useTabLists';
import { useWordListGutter } from './useWordListGutter';
import { WordListCards } from './WordListCards';
import { WordSearchResults } from './WordSearchResults';

const SEARCH_DELAY_MS = 300;
const MAX_SEARCH_LENGTH = 100;

interface MyListsContentProps extends HubTabProps {
  onMyListsChanged?: (lists: WordList[]) => void;
}

/** The learner's own lists and those that they subscribe to, with a search for words in all of them. */
export function MyListsContent({ onMyListsChanged, ...hub }: MyListsContentProps) {
  const { t } = useTranslation('word-lists');
  const { header } = useWordListGutter();
  const listBottomPadding = useTabRootPaddingBottom();
  const [search, setSearch] = useState('');
  const [isCreating, setIsCreating] = useState(false);
  const typed = search.trim();
  const settled = useDebouncedValue(typed, SEARCH_DELAY_MS);
  const query = settled === typed ? typed : '';
  const { lists, hasLoaded, view, refetch } = useTabLists(fetchMyWordLists);

  const tellLists = useEffectEvent(() => onMyListsChanged?.(lists));
  useEffect(() => {
    if (hasLoaded) tellLists();
  }, [hasLoaded, lists]);

  if (view === 'loading') {
    return (
      <HubScroll {...hub}>
        <View
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 8,
            // As high as the button that will stand beside the figures.
            height: 44,
            marginBottom: 16,
            paddingHorizontal: header,
          }}
        >
          <SkeletonBlock onPage width={16} height={16} radius={4} />
          <View style={{ flex: 1 }}>
            <SkeletonBlock onPage height={16} />
          </View>
        </View>
        <View style={{ marginBottom: 12, paddingHorizontal: header }}>
          <SkeletonBlock onPage height={48} />
        </View>
        <WordListRowSkeleton />
      </HubScroll>
    );
  }
  if (view === 'failed') {
    return (
      <HubScroll {...hub}>
        <WordListsError
          testID="my-lists-error"
          title={t('errors.fetchFailed')}
          onRetry={() => void refetch()}
        />
      </HubScroll>
    );
  }

  const openCreate = () => setIsCreating(true);
  function content() {
    if (query) {
      return (
        <WordSearchResults
          key={query}
          query={query}
          onClear={() => setSearch('')}
          listBottomPadding={listBottomPadding}
        />
      );
    }
    if (view === 'empty') {
      return (
        <WordListStateSheet>
          <EmptyState
            testID="my-lists-empty"
            placement="sheet"
            icon="folder_open"
            title={t('empty.noWordLists')}
            description={t('empty.noWordListsDesc')}
            action={
              <PrimaryButton
                tone="primary"
                fit
                icon="add"
                testID="my-lists-create-empty"
                onPress={openCreate}
              >
                {t('buttons.createWordList')}
              </PrimaryButton>
            }
          />
        </WordListStateSheet>
      );
    }
    return <WordListCards testID="my-lists-sheet" lists={lists} onChanged={() => void refetch()} />;
  }
  return (
    <>
      <HubScroll {...hub} onRefresh={refetch}>
        <StatsHeader lists={lists} onCreate={openCreate} />
        {view === 'lists' && (
          <View style={{ marginBottom: 12, paddingHorizontal: header }}>
            <CardSearchBar
              testID="my-lists-search-input"
              placeholder={t('mine.searchPlaceholder')}
              maxLength={MAX_SEARCH_LENGTH}
              value={search}
              onChangeText={setSearch}
            />
          </View>
        )}
        {content()}
      </HubScroll>
      <CreateWordListModal
        visible={isCreating}
        onClose={() => setIsCreating(false)}
        onCreated={({ id }) => navigateToDetail(id)}
      />
    </>
  );
}
