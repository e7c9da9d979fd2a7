import { router } from 'expo-router';
import { ScrollView, View } from 'react-native';

import type { OverviewResponse } from '@/features/gameKit/wireSchemas';
import { useTranslation } from '@/locales/i18n';
import { useDisplayLocale } from '@/locales/localeStore';
import { useApi } from '@/services/useApi';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { TextLink } from '@/ui/buttons/TextLink';
import { useOnReturn } from '@/ui/layout/useOnReturn';
import {
  useTabWideLayout,
  WideDashboardBar,
  WideDashboardColumns,
  WideDashboardFrame,
} from '@/ui/layout/wideLayouts';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { fetchGamesOverview } from '../api';
import { formatResetLine, nextResetAt } from '../leaderboard/boardDates';
import { BoardMeRow, BoardPodium, PODIUM_N } from '../leaderboard/BoardRows';
import { HERO_HEIGHT } from '../leaderboard/PlaceHero';
import {
  fetchXpLeaderboard,
  formatXp,
  placeOf,
  XP_TOP_N,
  xpBoardEntryViews,
  type XpLeaderboardResponse,
} from '../leaderboard/xpLeaderboard';
import { GameHubHero } from './GameHubHero';
import { GameHubList } from './GameHubList';

async function loadOverview(): Promise<OverviewResponse> {
  const reply = await fetchGamesOverview();
  if (!reply.ok) throw new Error(reply.error.kind);
  return reply.data;
}

/** Below the place. */
const SUBTITLE_ROOM = 32;

/** All games, and the learner's week in each. */
export function GamesHubScreen() {
  const { t } = useTranslation('games');
  const { tier } = useWindowSize();
  const wideLayout = useTabWideLayout() ?? 'single';
  const overview = useApi(loadOverview);
  const xp = useApi(() => fetchXpLeaderboard({ type: 'weekly', limit: XP_TOP_N }));
  const loading = overview.isLoading || xp.isLoading;
  const load = () => {
    void overview.refetch();
    void xp.refetch();
  };
  // The first loads may still be out.
  useOnReturn(() => {
    if (!loading) load();
  });

  const hero = (isSplit: boolean) => (
    <View style={{ minHeight: HERO_HEIGHT + SUBTITLE_ROOM }}>
      <GameHubHero
        loading={loading}
        failed={overview.error !== null || (xp.error !== null && !xp.data)}
        board={xp.data}
        split={isSplit}
        onRetry={load}
      />
    </View>
  );
  const list = <GameHubList overview={overview.data} loading={overview.isLoading} />;
  const bar = <SubpageTopBar mode="detail" title={t('native.hub.pageTitle')} testID="game-hub-header" />;
  if (tier === 'compact') {
    return (
      <>
        {bar}
        <ScrollView testID="game-hub" contentContainerStyle={{ flexGrow: 1 }}>
          <View style={{ paddingHorizontal: 20, paddingTop: 12, paddingBottom: 20 }}>{hero(false)}</View>
          {list}
        </ScrollView>
      </>
    );
  }
  const isSplit = wideLayout === 'split';
  return (
    <>
      <WideDashboardBar layout={wideLayout}>{bar}</WideDashboardBar>
      <WideDashboardFrame
        layout={wideLayout}
        testID="game-hub-frame"
        gap={20}
        contentContainerStyle={{ paddingTop: 12, paddingBottom: 32 }}
      >
        {hero(isSplit)}
        <WideDashboardColumns
          layout={wideLayout}
          testID="game-hub-wide"
          main={list}
          secondary={isSplit && xp.data ? <GameHubBoard board={xp.data} /> : null}
        />
      </WideDashboardFrame>
    </>
  );
}

/** The top of the week's ranking. */
export function GameHubBoard({ board }: { board: XpLeaderboardResponse }) {
  const { t } = useTranslation(['games', 'leaderboard']);
  const { surface } = useAppTheme();
  const language = useDisplayLocale();
  if (board.entries.length === 0) return null;
  const podium = xpBoardEntryViews(board.entries.slice(0, PODIUM_N));
  const place = placeOf(board);
  return (
    <PageSheet testID="game-hub-board">
      <View style={{ gap: 16, padding: 8 }}>
        <View style={{ flexDirection: 'row', alignItems: 'center' }}>
          <Text
            accessibilityRole="header"
            aria-level={2}
            style={{ flex: 1, fontSize: 16, fontWeight: '600', color: surface.text }}
          >
            {t('native.hub.board.title')}
          </Text>
          <TextLink size="xs" testID="game-hub-board-all" onPress={() => router.push('/leaderboard')}>
            {t('native.hub.board.all')}
          </TextLink>
        </View>
        <BoardPodium entries={podium} testIDPrefix="game-hub-board" />
        {place && !podium.some(({ isMe }) => isMe) && (
          <BoardMeRow
            testID="game-hub-board-me"
            name={t('leaderboard:me')}
            rank={place.rank}
            value={formatXp(place.totalXP)}
          />
        )}
        <ResetLine language={language} />
      </View>
    </PageSheet>
  );
}

function ResetLine({ language }: { language: string }) {
  const { t } = useTranslation('leaderboard');
  const { surface } = useAppTheme();
  return (
    <Text style={{ fontSize: 12, color: surface.mutedText }}>
      {formatResetLine(t, language, 'weekly', nextResetAt('weekly'))}
    </Text>
  );
}
