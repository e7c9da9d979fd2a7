import { useTranslation } from '@/locales/i18n';
import { EmptyState } from '@/ui/states/PageFlowState';

import { fetchOfficialLists } from './api';
import { HubScroll, type ListsTabProps } from './HubScroll';
import { WordListRowSkeleton, WordListsError, WordListStateSheet } from './HubSheets';
import { useTabLists } from './useTabLists';
import { WordListCards } from './WordListCards';

/** The lists that come with the app. */
export function OfficialContent({ onSubscriptionChanged, ...hub }: ListsTabProps) {
  const { t } = useTranslation('word-lists');
  const { lists, view, refetch } = useTabLists(fetchOfficialLists);
  const showChange = () => {
    void refetch();
    onSubscriptionChanged();
  };
  return (
    <HubScroll {...hub} onRefresh={view === 'lists' ? refetch : undefined}>
      {view === 'loading' && <WordListRowSkeleton />}
      {view === 'failed' && (
        <WordListsError
          testID="official-lists-error"
          title={t('errors.networkRetry')}
          onRetry={() => void refetch()}
        />
      )}
      {view === 'empty' && (
        <WordListStateSheet>
          <EmptyState
            testID="official-lists-empty"
            placement="sheet"
            icon="verified"
            title={t('empty.noOfficial')}
            description={t('empty.noOfficialDesc')}
          />
        </WordListStateSheet>
      )}
      {view === 'lists' && (
        <WordListCards testID="official-lists-sheet" lists={lists} onChanged={showChange} />
      )}
    </HubScroll>
  );
}
