import { router } from 'expo-router';
import { View } from 'react-native';

import { getGameMeta } from '@/features/gameKit/gameRegistry';
import type { GameId } from '@/features/gameKit/vocabulary';
import type { GameOverview, OverviewResponse } from '@/features/gameKit/wireSchemas';
import { useTranslation } from '@/locales/i18n';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { RowIconTile } from '@/ui/rows/RowIconTile';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { Skeleton, SkeletonBlock } from '@/ui/states/Skeleton';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { GAME_SCORE_FORMAT } from '../leaderboard/boardEntries';

export const HUB_GAME_ORDER: readonly GameId[] = [
  'wordle',
  'crossword',
  'word-pair-match',
  'syllable-match',
  'word-triple-match',
  'memory-match',
  'consonant-2048',
];

interface GameHubListProps {
  overview: OverviewResponse | null;
  loading: boolean;
}

export function GameHubList({ overview, loading }: GameHubListProps) {
  return (
    <PageSheet testID="game-hub-list" style={{ flexGrow: 1 }}>
      {HUB_GAME_ORDER.map((gameId, index) => (
        <GameRow
          key={gameId}
          gameId={gameId}
          result={overview?.games.find((game) => game.gameId === gameId)}
          loading={loading}
          last={index === HUB_GAME_ORDER.length - 1}
        />
      ))}
    </PageSheet>
  );
}

interface GameRowProps {
  gameId: GameId;
  result?: GameOverview;
  loading: boolean;
  last: boolean;
}

function GameRow({ gameId, result, loading, last }: GameRowProps) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const { icon, i18nKey } = getGameMeta(gameId);
  return (
    <PointerRowPressable
      testID={`game-hub-row-${gameId}`}
      accessibilityRole="button"
      onPress={() => router.push({ pathname: '/games/[gameId]', params: { gameId } })}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        paddingHorizontal: 12,
        paddingVertical: 12,
      }}
    >
      <RowIconTile icon={icon} />
      <View style={{ flex: 1, minWidth: 0, gap: 2 }}>
        <Text numberOfLines={1} style={{ fontSize: 16, fontWeight: '600', color: surface.text }}>
          {t(i18nKey)}
        </Text>
        <Text numberOfLines={1} style={{ fontSize: 13, color: surface.mutedText }}>
          {t(`native.hub.desc.${gameId}`)}
        </Text>
      </View>
      {loading && (
        <Skeleton testID="game-hub-tail-skeleton" style={{ alignItems: 'flex-end', gap: 6 }}>
          <SkeletonBlock width={72} height={14} />
          <SkeletonBlock width={40} height={12} />
        </Skeleton>
      )}
      {!loading && result && <WeekInGame {...result} />}
      {!last && (
        <View
          style={{
            position: 'absolute',
            left: 68,
            right: 12,
            bottom: 0,
            height: 1,
            backgroundColor: surface.border,
          }}
        />
      )}
    </PointerRowPressable>
  );
}

function WeekInGame({ weeklyBest, weeklyRank }: GameOverview) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const isPlayed = weeklyBest !== null;
  const score = isPlayed ? GAME_SCORE_FORMAT.format(weeklyBest) : '';
  const ranked =
    typeof weeklyRank === 'number'
      ? t('native.hub.scoreRank', { score, rank: weeklyRank })
      : t('native.hub.score', { score });
  return (
    <View testID="game-hub-tail" style={{ maxWidth: '50%', alignItems: 'flex-end', gap: 2 }}>
      <Text
        numberOfLines={1}
        style={{ fontSize: 14, fontWeight: '500', fontVariant: ['tabular-nums'], color: surface.text }}
      >
        {isPlayed ? ranked : t('native.hub.notPlayed')}
      </Text>
      <Text numberOfLines={1} style={{ fontSize: 12, color: surface.mutedText }}>
        {t(isPlayed ? 'native.hub.weeklyBest' : 'native.hub.thisWeek')}
      </Text>
    </View>
  );
}
