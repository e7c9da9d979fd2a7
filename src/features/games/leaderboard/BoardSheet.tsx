import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { TextLink } from '@/ui/buttons/TextLink';
import { ErrorState } from '@/ui/states/PageFlowState';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { BoardEntryView } from './boardEntries';
import { BoardPodium, BoardRowList, PODIUM_N } from './BoardRows';
import { BoardSkeleton } from './boardSkeletons';
import type { PagedBoard } from './usePagedBoard';

interface BoardSheetProps {
  board: PagedBoard<{ hasMore: boolean }, unknown>;
  entries: BoardEntryView[];
  /** Above the rows. */
  chips?: ReactNode;
  footer: string;
}

/** A board's rows, or what stands in their place. */
export function BoardSheet({ board, entries, chips, footer }: BoardSheetProps) {
  const { t } = useTranslation(['leaderboard', 'common']);
  if (board.loading) return <BoardSkeleton testID="leaderboard-skeleton" />;
  if (board.error) {
    return (
      <ErrorState
        placement="sheet"
        testID="leaderboard-error"
        title={t('native.loadFailed.title')}
        description={t('native.loadFailed.desc')}
        action={
          <TextLink testID="leaderboard-error-retry" onPress={() => board.retry()}>
            {t('common:retry')}
          </TextLink>
        }
      />
    );
  }
  if (!board.page) return null;
  return (
    <View style={{ gap: 16 }}>
      {chips}
      {entries.length > 0 && (
        <View style={{ gap: 8 }}>
          <BoardPodium entries={entries.slice(0, PODIUM_N)} testIDPrefix="leaderboard" />
          <BoardRowList entries={entries.slice(PODIUM_N)} testIDPrefix="leaderboard" />
        </View>
      )}
      {board.page.hasMore && <MoreRows board={board} />}
      <BoardFooter>{footer}</BoardFooter>
    </View>
  );
}

function MoreRows({ board }: Pick<BoardSheetProps, 'board'>) {
  const { t } = useTranslation(['leaderboard', 'common']);
  const { surface } = useAppTheme();
  return (
    <View style={{ alignItems: 'center', gap: 8 }}>
      {board.loadMoreFailed && (
        <Text
          testID="leaderboard-load-more-failed"
          style={{ fontSize: 14, textAlign: 'center', color: surface.mutedText }}
        >
          {t('native.loadFailed.desc')}
        </Text>
      )}
      <View>
        <TextLink
          testID="leaderboard-load-more"
          disabled={board.loadingMore}
          onPress={() => board.loadMore()}
        >
          {t(board.loadMoreFailed ? 'common:retry' : 'native.loadMore')}
        </TextLink>
      </View>
    </View>
  );
}

function BoardFooter({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text
      testID="leaderboard-footer"
      style={{ fontSize: 13, textAlign: 'center', color: surface.mutedForeground }}
    >
      {children}
    </Text>
  );
}

interface BoardMessageProps {
  title: string;
  text?: string;
  children?: ReactNode;
}

/** Above a board on which the learner has no place. */
export function BoardMessage({ title, text, children }: BoardMessageProps) {
  const { surface } = useAppTheme();
  return (
    <View testID="leaderboard-hero" style={{ gap: 8 }}>
      <Text
        accessibilityRole="header"
        aria-level={2}
        style={{ fontSize: 22, fontWeight: '600', color: surface.text }}
      >
        {title}
      </Text>
      {text && <Text style={{ fontSize: 15, lineHeight: 22, color: surface.mutedText }}>{text}</Text>}
      {children}
    </View>
  );
}
