import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useApi } from '@/services/useApi';
import { navigateTo } from '@/shell/routing/navigateTo';
import { TextLink } from '@/ui/buttons/TextLink';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useOnReturn } from '@/ui/layout/useOnReturn';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { Skeleton, SkeletonBlock } from '@/ui/states/Skeleton';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { BoardAvatar, BoardPodium, PODIUM_N } from './BoardRows';
import {
  fetchXpLeaderboard,
  formatXp,
  placeOf,
  XP_TOP_N,
  xpBoardEntryViews,
  type XpLeaderboardResponse,
  type XpPlace,
  xpToTopTen,
} from './xpLeaderboard';

/** The week's ranking, on the home tab. */
export function LeaderboardPreview({ style }: { style?: StyleProp<ViewStyle> }) {
  const { t } = useTranslation(['dashboard', 'common']);
  const { surface } = useAppTheme();
  const board = useApi(() => fetchXpLeaderboard({ type: 'weekly', limit: XP_TOP_N }));
  const { data, isLoading, error, refetch } = board;
  useOnReturn(() => {
    if (!isLoading) void refetch();
  });
  const retry = (testID: string) => (
    <TextLink size="xs" testID={testID} onPress={() => void refetch()}>
      {t('common:retry')}
    </TextLink>
  );
  return (
    <PointerRowPressable
      testID="leaderboard-preview"
      accessibilityRole="button"
      accessibilityLabel={t('leaderboardPreview.weeklyRankTitle')}
      // To a phone's screen reader the row is one button, and the link in it isn't there.
      accessibilityActions={error ? [{ name: 'retry', label: t('common:retry') }] : undefined}
      onAccessibilityAction={() => void refetch()}
      onPress={() => navigateTo('/leaderboard')}
      style={[{ gap: 12, padding: 16 }, style]}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center' }}>
        <Text numberOfLines={1} style={{ flex: 1, fontSize: 16, fontWeight: '600', color: surface.text }}>
          {t('leaderboardPreview.weeklyRankTitle')}
        </Text>
        <VelmarionIcon name="chevron_right" size={20} color={surface.icon} accessibilityLabel="" />
      </View>
      {isLoading && (
        <Skeleton testID="leaderboard-preview-loading" style={{ gap: 12 }}>
          <SkeletonBlock height={96} radius={12} />
          <SkeletonBlock width={96} height={16} />
        </Skeleton>
      )}
      {!isLoading && !data && (
        <View testID="leaderboard-preview-error" style={{ gap: 8 }}>
          <Text numberOfLines={2} style={{ fontSize: 14, color: surface.mutedText }}>
            {t('common:error')}
          </Text>
          {retry('leaderboard-preview-retry')}
        </View>
      )}
      {data && <PreviewBody board={data} />}
      {data && data.entries.length > 0 && error !== null && (
        <View
          testID="leaderboard-preview-refresh-failed"
          style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}
        >
          <Text style={{ fontSize: 12, color: surface.mutedText }}>
            {t('leaderboardPreview.refreshFailed')}
          </Text>
          {retry('leaderboard-preview-refresh-retry')}
        </View>
      )}
    </PointerRowPressable>
  );
}

function PreviewBody({ board }: { board: XpLeaderboardResponse }) {
  const { t } = useTranslation('dashboard');
  const { surface } = useAppTheme();
  const { entries } = board;
  if (entries.length === 0) {
    return (
      <View style={{ gap: 4 }}>
        <Text style={{ fontSize: 15, color: surface.text }}>{t('leaderboardPreview.noData')}</Text>
        <Text style={{ fontSize: 13, color: surface.mutedText }}>
          {t('leaderboardPreview.encouragement')}
        </Text>
      </View>
    );
  }
  const podium = xpBoardEntryViews(entries.slice(0, PODIUM_N));
  const place = placeOf(board);
  const footer = (
    <Text
      testID="leaderboard-preview-footer"
      numberOfLines={2}
      style={{ fontSize: 13, color: surface.mutedText }}
    >
      {footerText(place, entries, t)}
    </Text>
  );
  return (
    <>
      <BoardPodium entries={podium} testIDPrefix="leaderboard-preview" />
      {place && !podium.some(({ isMe }) => isMe) ? (
        <>
          <View testID="leaderboard-preview-divider" style={{ height: 1, backgroundColor: surface.border }} />
          <MyRow place={place}>{footer}</MyRow>
        </>
      ) : (
        footer
      )}
    </>
  );
}

type Translate = ReturnType<typeof useTranslation<'dashboard'>>['t'];

function footerText(place: XpPlace | null, entries: XpLeaderboardResponse['entries'], t: Translate): string {
  if (!place) return t('leaderboardPreview.encouragement');
  const points = xpToTopTen(entries, place.rank, place.totalXP);
  return points === null
    ? t('leaderboardPreview.inTop10')
    : t('leaderboardPreview.pointsToTop10', { points });
}

function MyRow({ place, children }: { place: XpPlace; children: ReactNode }) {
  const { t } = useTranslation('dashboard');
  const { surface } = useAppTheme();
  const me = t('leaderboardPreview.me');
  return (
    <View testID="leaderboard-preview-me-row" style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <DisplayNumber testID="leaderboard-preview-me-rank" size="title" value={place.rank} />
      <BoardAvatar label={me} size={36} ringed surface={surface} />
      <View style={{ flex: 1, minWidth: 0 }}>
        <Text numberOfLines={1} style={{ fontSize: 15, fontWeight: '600', color: surface.text }}>
          {me}
        </Text>
        {children}
      </View>
      <Text style={{ fontSize: 14, fontVariant: ['tabular-nums'], color: surface.text }}>
        {formatXp(place.totalXP)}
      </Text>
    </View>
  );
}
