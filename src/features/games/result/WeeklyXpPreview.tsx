import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useApi } from '@/services/useApi';
import { TextLink } from '@/ui/buttons/TextLink';
import { Skeleton, SkeletonBlock } from '@/ui/states/Skeleton';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { openXpLeaderboard } from '../gameNavigation';
import { GAME_SCORE_FORMAT } from '../leaderboard/boardEntries';
import { BoardMeRow, BoardRowList } from '../leaderboard/BoardRows';
import { fetchXpLeaderboard, placeOf, type XpLeaderboardResponse } from '../leaderboard/xpLeaderboard';

/** Who leads this week, and where the learner stands now. */
export function WeeklyXpPreview({ rankAtStart }: { rankAtStart: number | null }) {
  const { t } = useTranslation(['games', 'leaderboard', 'common']);
  const { surface } = useAppTheme();
  const { data, isLoading, refetch } = useApi(() => fetchXpLeaderboard({ type: 'weekly', limit: 1 }));
  return (
    <View testID="game-result-board" style={{ gap: 8, paddingHorizontal: 8, paddingVertical: 12 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center' }}>
        <Text
          accessibilityRole="header"
          aria-level={2}
          style={{ flex: 1, fontSize: 16, fontWeight: '600', color: surface.text }}
        >
          {t('native.hub.board.title')}
        </Text>
        <TextLink testID="game-result-board-all" onPress={() => openXpLeaderboard()}>
          {t('native.hub.board.all')}
        </TextLink>
      </View>
      {isLoading && (
        <Skeleton testID="game-result-board-loading" style={{ gap: 8 }}>
          <SkeletonBlock height={56} radius={16} />
          <SkeletonBlock height={56} radius={16} />
        </Skeleton>
      )}
      {!isLoading && !data && (
        <View
          testID="game-result-board-error"
          style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' }}
        >
          <Text style={{ fontSize: 14, color: surface.mutedText }}>
            {`${t('leaderboard:native.loadFailed.title')} · `}
          </Text>
          <TextLink testID="game-result-board-retry" onPress={() => void refetch()}>
            {t('common:retry')}
          </TextLink>
        </View>
      )}
      {data && <Places board={data} rankAtStart={rankAtStart} />}
    </View>
  );
}

function Places({ board, rankAtStart }: { board: XpLeaderboardResponse; rankAtStart: number | null }) {
  const { t } = useTranslation(['games', 'leaderboard']);
  const leader = board.entries.at(0);
  const place = placeOf(board);
  const me = { testID: 'game-result-board-me', name: t('leaderboard:me') };
  const gained = place && rankAtStart !== null ? rankAtStart - place.rank : 0;
  return (
    <>
      {leader && !leader.isMe && (
        <BoardRowList
          testIDPrefix="game-result-board"
          entries={[
            {
              key: 'first',
              rank: leader.rank,
              name: leader.username,
              value: GAME_SCORE_FORMAT.format(leader.totalXP),
              isMe: false,
              avatar: leader.avatar,
            },
          ]}
        />
      )}
      {place ? (
        <BoardMeRow
          {...me}
          rank={place.rank}
          value={GAME_SCORE_FORMAT.format(place.totalXP)}
          note={gained > 0 ? t('native.result.rankUp', { n: gained }) : undefined}
        />
      ) : (
        <BoardMeRow {...me} note={t('leaderboard:native.notRanked.title.weekly')} />
      )}
    </>
  );
}
