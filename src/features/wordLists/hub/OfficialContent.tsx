import { useTranslation } from '@/locales/i18n';
import { EmptyState, ErrorState } from '@/ui/states/PageFlowState';

import { fetchOfficialLists } from './api';
import { HubScroll, type HubTabProps } from './HubScroll';
import { WordListRowSkeleton, WordListSheet, WordListStateSheet } from './HubSheets';
import { useTabLists } from './useTabLists';
import { WordListCard } from './WordListCard';
import { WordListRows } from './WordListRows';

/** The lists that come with the app. */
export function OfficialContent(hub: HubTabProps) {
  const { t } = useTranslation('word-lists');
  const { lists, view, refetch } = useTabLists(fetchOfficialLists);
  return (
    <HubScroll {...hub} onRefresh={view === 'lists' ? refetch : undefined}>
      {view === 'loading' && <WordListRowSkeleton />}
      {view === 'failed' && (
        <WordListStateSheet>
          <ErrorState
            testID="official-lists-error"
            placement="sheet"
            title={t('errors.networkRetry')}
            onRetry={() => void refetch()}
          />
        </WordListStateSheet>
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
        <WordListSheet testID="official-lists-sheet">
          <WordListRows
            items={lists}
            renderItem={(wordList, showDivider) => (
              <WordListCard
                wordList={wordList}
                showDivider={showDivider}
                onSubscribeToggle={() => void refetch()}
              />
            )}
          />
        </WordListSheet>
      )}
    </HubScroll>
  );
}
