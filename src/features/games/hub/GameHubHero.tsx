import { router } from 'expo-router';
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { TextLink } from '@/ui/buttons/TextLink';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { GAME_SCORE_FORMAT } from '../leaderboard/boardEntries';
import { HeroSkeleton } from '../leaderboard/boardSkeletons';
import { PlaceHero } from '../leaderboard/PlaceHero';
import { placeOf, type XpLeaderboardResponse, type XpPlace, xpToTopTen } from '../leaderboard/xpLeaderboard';

interface GameHubHeroProps {
  loading: boolean;
  failed: boolean;
  board: XpLeaderboardResponse | null;
  /** The figures stand side by side. */
  split: boolean;
  onRetry: () => void;
}

/** The learner's place of the week. */
export function GameHubHero({ loading, failed, board, split, onRetry }: GameHubHeroProps) {
  const { t } = useTranslation(['games', 'common', 'leaderboard']);
  const { surface } = useAppTheme();
  if (loading) return <HeroSkeleton testID="game-hub-hero-skeleton" />;
  if (failed) {
    return (
      <View style={{ gap: 8 }}>
        <NumberHero titleLevel={2} testID="game-hub-hero" title={t('native.hub.pageTitle')} />
        <View
          testID="game-hub-failed"
          style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' }}
        >
          <Text style={{ fontSize: 14, color: surface.mutedText }}>
            {`${t('native.hub.overviewFailed')} · `}
          </Text>
          <TextLink size="xs" testID="game-hub-retry" onPress={() => onRetry()}>
            {t('common:retry')}
          </TextLink>
        </View>
      </View>
    );
  }
  const place = placeOf(board);
  return (
    <View style={{ gap: 12 }}>
      {board && place ? (
        <HeroLink>
          <RankedHero board={board} place={place} split={split} />
        </HeroLink>
      ) : (
        <>
          <NumberHero titleLevel={2} testID="game-hub-hero" title={t('native.hub.pageTitle')} />
          <HeroLink>
            <Text style={{ fontSize: 15, fontWeight: '600', color: surface.text }}>
              {t('native.hub.rankLink')}
            </Text>
            <Text testID="game-hub-unranked" style={{ fontSize: 14, color: surface.mutedText }}>
              {t('leaderboard:native.notRanked.title.weekly')}
            </Text>
          </HeroLink>
        </>
      )}
      <Text testID="game-hub-subtitle" style={{ fontSize: 14, color: surface.mutedText }}>
        {t('native.hub.subtitle')}
      </Text>
    </View>
  );
}

function HeroLink({ children }: { children: ReactNode }) {
  return (
    <BareButton testID="game-hub-hero-link" onPress={() => router.push('/leaderboard')}>
      {children}
    </BareButton>
  );
}

interface RankedHeroProps {
  board: XpLeaderboardResponse;
  place: XpPlace;
  split: boolean;
}

function RankedHero({ board, place, split }: RankedHeroProps) {
  const { t } = useTranslation(['games', 'leaderboard']);
  const missing = xpToTopTen(board.entries, place.rank, place.totalXP);
  const figure = (value: number, label: string) => ({ value: GAME_SCORE_FORMAT.format(value), label });
  return (
    <PlaceHero
      testID="game-hub-hero"
      title={t('native.hub.rankLink')}
      rank={place.rank}
      secondary={[
        figure(place.totalXP, t('leaderboard:native.xp.weekly')),
        ...(missing === null ? [] : [figure(missing, t('leaderboard:native.xp.toTop10'))]),
      ]}
      secondaryRow={split}
    />
  );
}
