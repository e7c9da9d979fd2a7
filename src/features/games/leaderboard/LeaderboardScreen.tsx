import { router, useLocalSearchParams } from 'expo-router';
import { useRef } from 'react';
import { View } from 'react-native';

import { getGameMeta } from '@/features/gameKit/gameRegistry';
import type { LeaderboardPeriod } from '@/features/gameKit/wireSchemas';
import { useTranslation } from '@/locales/i18n';
import { useNearestFocus } from '@/platform/focusInside/useNearestFocus';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { firstParam } from '@/shell/routing/routeQuery';
import { FilterChips } from '@/ui/controls/FilterChips';
import { useTabWideLayout } from '@/ui/layout/wideLayouts';
import { useWindowSize } from '@/ui/layout/windowTiers';

import type { BoardShell } from './BoardPage';
import { GameBoard } from './GameBoard';
import { BOARD_SCOPES, type BoardScope, GameWeeklyBoard } from './GameWeeklyBoard';
import { XpBoard } from './XpBoard';

const isPeriod = (value: string | undefined): value is LeaderboardPeriod =>
  value === 'daily' || value === 'weekly' || value === 'all';

/** One board at a time: that of all XP, or a game's. */
export function LeaderboardScreen() {
  const { t } = useTranslation(['leaderboard', 'games']);
  const params = useLocalSearchParams();
  const scopeParam = firstParam(params.scope);
  const scope = BOARD_SCOPES.find((known) => known === scopeParam) ?? 'xp';
  const period = firstParam(params.type);

  const { tier } = useWindowSize();
  const wideLayout = useTabWideLayout() ?? 'single';
  const layout = tier === 'compact' ? null : wideLayout;

  const select = (next: BoardScope) => router.setParams({ scope: next, type: undefined, variant: undefined });
  const shell: BoardShell = {
    layout,
    topBar: <SubpageTopBar mode="detail" title={t('native.pageTitle')} testID="leaderboard-header" />,
    scopeChips: layout !== 'split' && (
      <FilterChips
        testID="leaderboard-scope-chips"
        edgePadding={layout === null ? 16 : 0}
        items={BOARD_SCOPES.map((key) => ({
          key,
          label: key === 'xp' ? t('native.scopeXp') : t(`games:${getGameMeta(key).i18nKey}`),
          testID: `leaderboard-scope-${key}`,
        }))}
        selectedKey={scope}
        onSelect={(key) => select(key as BoardScope)}
      />
    ),
    secondary: <GameWeeklyBoard scope={scope} onSelect={select} />,
  };
  // Each board draws the chips anew.
  const page = useRef<View>(null);
  useNearestFocus(page);
  return (
    <View ref={page} style={{ flex: 1 }}>
      {scope === 'xp' ? (
        <XpBoard shell={shell} />
      ) : (
        <GameBoard
          key={scope}
          gameId={scope}
          shell={shell}
          initialPeriod={isPeriod(period) ? period : undefined}
          initialVariant={firstParam(params.variant)}
        />
      )}
    </View>
  );
}
