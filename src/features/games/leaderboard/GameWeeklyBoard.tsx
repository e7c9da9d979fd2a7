import { useEffect } from 'react';

import { getGameMeta } from '@/features/gameKit/gameRegistry';
import { GAME_IDS, type GameId } from '@/features/gameKit/vocabulary';
import { useTranslation } from '@/locales/i18n';
import { appLogger } from '@/services/telemetry';
import { useApi } from '@/services/useApi';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { fetchGameLeaderboard } from '../api';
import { fetchXpLeaderboard } from './xpLeaderboard';

export type BoardScope = 'xp' | GameId;

export const BOARD_SCOPES: readonly BoardScope[] = ['xp', ...GAME_IDS];

async function fetchWeeklyRank(scope: BoardScope): Promise<number | null> {
  if (scope === 'xp') return (await fetchXpLeaderboard({ type: 'weekly', limit: 1 })).myRank ?? null;
  const reply = await fetchGameLeaderboard({ gameId: scope, type: 'weekly', limit: 1, offset: 0 });
  if (!reply.ok) throw new Error(reply.error.kind);
  return reply.data.myRank;
}

interface GameWeeklyBoardProps {
  scope: BoardScope;
  onSelect: (scope: BoardScope) => void;
}

/** Beside a board: the learner's place on all of them. */
export function GameWeeklyBoard({ scope, onSelect }: GameWeeklyBoardProps) {
  const { t } = useTranslation(['leaderboard', 'games']);
  const { surface } = useAppTheme();
  return (
    <PageSheet testID="leaderboard-side">
      <Text
        accessibilityRole="header"
        aria-level={2}
        style={{
          paddingHorizontal: 12,
          paddingVertical: 12,
          fontSize: 16,
          fontWeight: '600',
          color: surface.text,
        }}
      >
        {t('native.side.title')}
      </Text>
      {BOARD_SCOPES.map((item) => (
        <SideRow
          key={item}
          scope={item}
          label={item === 'xp' ? t('native.scopeXp') : t(`games:${getGameMeta(item).i18nKey}`)}
          isSelected={item === scope}
          onPress={() => onSelect(item)}
        />
      ))}
    </PageSheet>
  );
}

interface SideRowProps {
  scope: BoardScope;
  label: string;
  isSelected: boolean;
  onPress: () => void;
}

function SideRow({ scope, label, isSelected, onPress }: SideRowProps) {
  const { surface } = useAppTheme();
  const testID = `leaderboard-side-${scope}`;
  return (
    <PointerRowPressable
      testID={testID}
      accessibilityRole="button"
      selected={isSelected}
      onPress={onPress}
      style={{ minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12 }}
    >
      <Text
        numberOfLines={1}
        style={{ flex: 1, fontSize: 15, fontWeight: isSelected ? '600' : '400', color: surface.text }}
      >
        {label}
      </Text>
      <WeeklyRank scope={scope} testID={`${testID}-rank`} />
      <VelmarionIcon name="chevron_right" size={18} color={surface.mutedText} accessibilityLabel="" />
    </PointerRowPressable>
  );
}

function WeeklyRank({ scope, testID }: { scope: BoardScope; testID: string }) {
  const { t } = useTranslation('leaderboard');
  const { surface } = useAppTheme();
  const { data: rank, isLoading, error } = useApi(() => fetchWeeklyRank(scope));
  useEffect(() => {
    if (error !== null) appLogger.warn('排行榜次栏本周名次拉取失败', { testID, error: error.slice(0, 120) });
  }, [error, testID]);
  if (isLoading) return null;
  const known = rank === null ? t('native.side.none') : t('native.side.rank', { rank });
  return (
    <Text testID={testID} style={{ fontSize: 13, color: surface.mutedText }}>
      {error === null ? known : '—'}
    </Text>
  );
}
