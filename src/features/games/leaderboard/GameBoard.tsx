import { useState } from 'react';

import { getGameMeta } from '@/features/gameKit/gameRegistry';
import type { GameId } from '@/features/gameKit/vocabulary';
import type { GameLeaderboardResponse, LeaderboardPeriod } from '@/features/gameKit/wireSchemas';
import { useTranslation } from '@/locales/i18n';
import { useDisplayLocale } from '@/locales/localeStore';
import { TextLink } from '@/ui/buttons/TextLink';
import { FilterChips } from '@/ui/controls/FilterChips';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';

import { fetchGameLeaderboard } from '../api';
import { openGame } from '../gameNavigation';
import { formatResetLine, nextResetAt } from './boardDates';
import { GAME_SCORE_FORMAT, gameBoardEntryViews } from './boardEntries';
import { BoardPage, type BoardShell } from './BoardPage';
import { BoardMeRow } from './BoardRows';
import { BoardMessage, BoardSheet } from './BoardSheet';
import { HeroSkeleton } from './boardSkeletons';
import { PlaceHero } from './PlaceHero';
import { BOARD_PAGE_SIZE, type PagedBoard, usePagedBoard } from './usePagedBoard';
import { parseVariant, variantOf } from './variants';

const PERIODS: LeaderboardPeriod[] = ['daily', 'weekly', 'all'];
const TITLE_KEYS = {
  daily: 'native.title.gameDaily',
  weekly: 'native.title.gameWeekly',
  all: 'native.title.gameAll',
} as const;

type GamePage = GameLeaderboardResponse;
type GameRows = PagedBoard<GamePage, GamePage['entries'][number]>;

interface GameBoardProps {
  gameId: GameId;
  shell: BoardShell;
  initialPeriod?: LeaderboardPeriod;
  initialVariant?: string;
}

const boardKey = (period: LeaderboardPeriod, variant: string | null) => `${period}|${variant ?? ''}`;
const periodOf = (key: string) => key.slice(0, key.indexOf('|')) as LeaderboardPeriod;
const variantPartOf = (key: string) => key.slice(key.indexOf('|') + 1);

/** The best scores of one game. */
export function GameBoard({ gameId, shell, initialPeriod, initialVariant }: GameBoardProps) {
  const { t } = useTranslation(['leaderboard', 'games']);
  const meta = getGameMeta(gameId);
  const language = useDisplayLocale();
  const [period, setPeriod] = useState(initialPeriod ?? meta.defaultLeaderboardPeriod);
  /** null: the server chooses, and says what it chose. */
  const [variant, setVariant] = useState(initialVariant ?? null);

  const board: GameRows = usePagedBoard({
    resetKey: boardKey(period, variant),
    // Another period keeps the rows for a moment; another variant is another board.
    keepPrevious: (loadedKey) => loadedKey !== null && variantPartOf(loadedKey) === (variant ?? ''),
    load: async (offset, previous: GamePage | null) => {
      const reply = await fetchGameLeaderboard({
        gameId,
        type: period,
        variant: previous?.variant ?? variant ?? undefined,
        limit: BOARD_PAGE_SIZE,
        offset,
      });
      if (!reply.ok) throw new Error(reply.error.kind);
      return reply.data;
    },
    entriesOf: ({ entries }) => entries,
  });
  const { page } = board;
  const loaded = board.loadedKey === null ? period : periodOf(board.loadedKey);
  const shownVariant = variant ?? page?.variant ?? null;
  const play = () => openGame(gameId);
  return (
    <BoardPage
      {...shell}
      testID="leaderboard-page"
      hero={<GameHero board={board} period={loaded} game={t(`games:${meta.i18nKey}`)} onPlay={play} />}
      periodControl={
        <M3SegmentedControl
          value={period}
          onChange={setPeriod}
          options={PERIODS.map((value) => ({
            value,
            label: t(`tabs.${value}`),
            testID: `leaderboard-period-${value}`,
          }))}
        />
      }
      sheetContent={
        <BoardSheet
          board={board}
          entries={gameBoardEntryViews(board.entries, t('native.anonymous'))}
          chips={
            shownVariant !== null && (
              <VariantChips gameId={gameId} variant={shownVariant} onSelect={setVariant} />
            )
          }
          footer={page ? footerOf(page, loaded, language, t) : ''}
        />
      }
      dimmed={board.refreshing}
      pinned={page && page.totalPlayers > 0 && <MyPlace page={page} period={loaded} onPlay={play} />}
    />
  );
}

type Translate = ReturnType<typeof useTranslation<'leaderboard'>>['t'];

function footerOf(
  { totalPlayers, periodStart }: GamePage,
  period: LeaderboardPeriod,
  language: string,
  t: Translate,
): string {
  const reset =
    period === 'all'
      ? t('native.reset.all')
      : formatResetLine(t, language, period, nextResetAt(period, periodStart ?? undefined));
  return `${t('native.game.totalPlayers', { count: totalPlayers })} · ${reset}`;
}

interface VariantChipsProps {
  gameId: GameId;
  variant: string;
  onSelect: (variant: string) => void;
}

function VariantChips({ gameId, variant, onSelect }: VariantChipsProps) {
  const { t } = useTranslation(['leaderboard', 'games']);
  const { difficulties, hasInfinite } = getGameMeta(gameId);
  const shown = parseVariant(gameId, variant);
  if (difficulties.length === 0 && !hasInfinite) return null;

  const standard = { key: 'std', label: t('native.variant.standard') };
  const items = [
    ...(difficulties.length > 0
      ? difficulties.map((key) => ({ key, label: t(`games:difficulty.${key}`) }))
      : [standard]),
    ...(hasInfinite ? [{ key: 'infinite', label: t('native.variant.infinite') }] : []),
  ];
  const select = (key: string) => {
    const difficulty =
      key === 'infinite' ? (shown.difficulty ?? difficulties[0]) : difficulties.find((d) => d === key);
    onSelect(variantOf(gameId, { difficulty, infiniteUsed: key === 'infinite' }));
  };
  return (
    <FilterChips
      testID="leaderboard-variant-chips"
      items={items.map((item) => ({ ...item, testID: `leaderboard-variant-${item.key}` }))}
      selectedKey={shown.infiniteUsed ? 'infinite' : (shown.difficulty ?? 'std')}
      onSelect={select}
    />
  );
}

interface GameHeroProps {
  board: GameRows;
  period: LeaderboardPeriod;
  game: string;
  onPlay: () => void;
}

function GameHero({ board, period, game, onPlay }: GameHeroProps) {
  const { t } = useTranslation('leaderboard');
  const { page, loading } = board;
  if (loading) return <HeroSkeleton testID="leaderboard-hero-skeleton" />;
  if (!page) return null;
  const { totalPlayers, myRank, myBestScore } = page;
  if (totalPlayers === 0) {
    return (
      <BoardMessage title={t('native.empty.title')} text={t(`native.empty.game.${period}`, { game })}>
        <TextLink testID="leaderboard-play-one" onPress={() => onPlay()}>
          {t('native.playOne')}
        </TextLink>
      </BoardMessage>
    );
  }
  if (myRank === null || myBestScore === null) {
    const text = t('native.notRanked.desc', { game, period: t(`tabs.${period}`), count: totalPlayers });
    return <BoardMessage title={t(`native.notRanked.title.${period}`)} text={text} />;
  }
  return (
    <PlaceHero
      testID="leaderboard-hero"
      title={t(TITLE_KEYS[period], { game })}
      rank={myRank}
      secondary={[
        { value: GAME_SCORE_FORMAT.format(myBestScore), label: t('native.game.bestScore') },
        {
          value: GAME_SCORE_FORMAT.format(totalPlayers),
          unit: t('native.game.playersUnit', { count: totalPlayers }),
          label: t('native.game.players'),
        },
      ]}
    />
  );
}

interface MyPlaceProps {
  page: GamePage;
  period: LeaderboardPeriod;
  onPlay: () => void;
}

function MyPlace({ page: { myRank, myBestScore }, period, onPlay }: MyPlaceProps) {
  const { t } = useTranslation('leaderboard');
  const row = { testID: 'leaderboard-me-row', name: t('me') };
  if (myRank === null || myBestScore === null) {
    const action = { label: t('native.playOne'), onPress: onPlay };
    return <BoardMeRow {...row} note={t(`native.notRanked.noScore.${period}`)} action={action} />;
  }
  return <BoardMeRow {...row} rank={myRank} value={GAME_SCORE_FORMAT.format(myBestScore)} />;
}
