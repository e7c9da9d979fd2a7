import { useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useDisplayLocale } from '@/locales/localeStore';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';

import { formatResetLine, nextResetAt } from './boardDates';
import { GAME_SCORE_FORMAT } from './boardEntries';
import { BoardPage, type BoardShell } from './BoardPage';
import { BoardMeRow } from './BoardRows';
import { BoardMessage, BoardSheet } from './BoardSheet';
import { HeroSkeleton } from './boardSkeletons';
import { PlaceHero } from './PlaceHero';
import { BOARD_PAGE_SIZE, type PagedBoard, usePagedBoard } from './usePagedBoard';
import { useEventStatus } from './xpEvent';
import {
  fetchXpLeaderboard,
  formatXp,
  placeOf,
  xpBoardEntryViews,
  type XpLeaderboardEntry,
  type XpLeaderboardQuery,
  type XpLeaderboardResponse,
  xpToTopTen,
} from './xpLeaderboard';

type XpPeriod = XpLeaderboardQuery['type'];

const TITLE_KEYS = {
  weekly: 'native.title.xpWeekly',
  all: 'native.title.xpAll',
  event: 'native.title.xpEvent',
} as const;

/** Whoever earned the most XP. */
export function XpBoard({ shell }: { shell: BoardShell }) {
  const { t } = useTranslation('leaderboard');
  const language = useDisplayLocale();
  const [period, setPeriod] = useState<XpPeriod>('weekly');
  const board = usePagedBoard<XpLeaderboardResponse, XpLeaderboardEntry>({
    resetKey: period,
    keepPrevious: () => true,
    load: (offset) => fetchXpLeaderboard({ type: period, limit: BOARD_PAGE_SIZE, offset }),
    entriesOf: ({ entries }) => entries,
  });
  // Texts belong to the rows on screen, also while the next ones are on their way.
  const loaded = (board.loadedKey as XpPeriod | null) ?? period;
  const place = placeOf(board.page);
  const periods: XpPeriod[] = useEventStatus() === 'active' ? ['weekly', 'all', 'event'] : ['weekly', 'all'];
  return (
    <BoardPage
      {...shell}
      testID="leaderboard-page"
      hero={<XpHero board={board} period={loaded} />}
      periodControl={
        <M3SegmentedControl
          value={period}
          onChange={setPeriod}
          options={periods.map((value) => ({
            value,
            label: t(`tabs.${value}`),
            testID: `leaderboard-period-${value}`,
          }))}
        />
      }
      sheetContent={
        board.page && board.entries.length === 0 ? null : (
          <BoardSheet
            board={board}
            entries={xpBoardEntryViews(board.entries)}
            footer={footerOf(loaded, language, t)}
          />
        )
      }
      dimmed={board.refreshing}
      pinned={
        place && (
          <BoardMeRow
            testID="leaderboard-me-row"
            name={t('me')}
            rank={place.rank}
            value={formatXp(place.totalXP)}
          />
        )
      }
    />
  );
}

type Translate = ReturnType<typeof useTranslation<'leaderboard'>>['t'];

function footerOf(period: XpPeriod, language: string, t: Translate): string {
  if (period === 'all') return t('native.reset.all');
  if (period === 'event') return t('resetInfo.event');
  return formatResetLine(t, language, 'weekly', nextResetAt('weekly'));
}

interface XpHeroProps {
  board: PagedBoard<XpLeaderboardResponse, XpLeaderboardEntry>;
  period: XpPeriod;
}

function XpHero({ board, period }: XpHeroProps) {
  const { t } = useTranslation('leaderboard');
  const { page, entries, loading } = board;
  if (loading) return <HeroSkeleton testID="leaderboard-hero-skeleton" />;
  if (!page) return null;
  if (entries.length === 0) {
    const text = `${t(`native.empty.xp.${period}`)} ${t('native.empty.xpHint')}`;
    return <BoardMessage title={t('native.empty.title')} text={text} />;
  }
  const place = placeOf(page);
  if (!place) {
    return <BoardMessage title={t(`native.notRanked.title.${period === 'weekly' ? 'weekly' : 'all'}`)} />;
  }
  const missing = period === 'weekly' ? xpToTopTen(entries, place.rank, place.totalXP) : null;
  return (
    <PlaceHero
      testID="leaderboard-hero"
      title={t(TITLE_KEYS[period])}
      rank={place.rank}
      secondary={[
        { value: GAME_SCORE_FORMAT.format(place.totalXP), label: t(`native.xp.${period}`) },
        ...(missing === null
          ? []
          : [{ value: GAME_SCORE_FORMAT.format(missing), label: t('native.xp.toTop10') }]),
      ]}
    />
  );
}
