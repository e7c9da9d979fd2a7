import { lazy, Suspense } from 'react';
import { View } from 'react-native';

import { downloadPart } from '@/platform/downloadPart';
import { featureLinkSlot, homeSectionSlot } from '@/shell/slots';

const LeaderboardPreview = lazy(async () => ({
  default: (await downloadPart(() => import('./leaderboard/LeaderboardPreview'))).LeaderboardPreview,
}));

/** Kept free for the preview, so that what follows stays in its place. */
const PREVIEW_HEIGHT = 200;

const HomeLeaderboard = () => (
  <Suspense fallback={<View style={{ height: PREVIEW_HEIGHT }} />}>
    <LeaderboardPreview />
  </Suspense>
);

export function registerGames(): void {
  featureLinkSlot.add({
    name: 'games',
    titleKey: 'games:native.hub.pageTitle',
    href: '/games',
    icon: 'sports_esports',
    tabs: ['explore'],
  });
  featureLinkSlot.add({
    name: 'leaderboard',
    titleKey: 'leaderboard:native.pageTitle',
    href: '/leaderboard',
    icon: 'emoji_events',
    tabs: ['explore'],
  });
  homeSectionSlot.add({ name: 'Leaderboard', Component: HomeLeaderboard });
}
