/** What stands at the end of the home tab: it comes after the rest, into a place that is kept free for it. */
import { type ComponentType, lazy, Suspense } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { downloadPart } from '@/platform/downloadPart';
import { ErrorBoundary } from '@/ui/layout/ErrorBoundary';

const LeaderboardPreview = lazy(async () => ({
  default: (await downloadPart(() => import('@/features/games/leaderboard/LeaderboardPreview')))
    .LeaderboardPreview,
}));

const MyCapPhotosSection = lazy(async () => ({
  default: (await downloadPart(() => import('@/features/capture/MyCapPhotosSection'))).MyCapPhotosSection,
}));

interface LowerSectionProps {
  paddingVertical: number;
  style?: ViewStyle;
}

/** `height` is what the section takes at most, as a rule, without padding. */
function lowerSection(Section: ComponentType<{ style?: StyleProp<ViewStyle> }>, height: number) {
  return function LowerSection({ paddingVertical, style }: LowerSectionProps) {
    const room = {
      paddingHorizontal: 16,
      paddingVertical,
      minHeight: height + 2 * paddingVertical,
      justifyContent: 'space-between',
      borderWidth: 0,
    } as const;
    return (
      // The day's work above stays, whatever happens here.
      <ErrorBoundary renderFailure={() => null}>
        <Suspense fallback={<View style={[style, room]} />}>
          <Section style={[style, room]} />
        </Suspense>
      </ErrorBoundary>
    );
  };
}

export const Leaderboard = lowerSection(LeaderboardPreview, 262);
export const LatestCaptures = lowerSection(MyCapPhotosSection, 134);
