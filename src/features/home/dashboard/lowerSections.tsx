/** What stands at the end of the home tab: it comes after the rest, into a place that is kept free for it. */
import { type ComponentType, lazy, Suspense } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { downloadPart } from '@/platform/downloadPart';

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

/** `height` is what the section usually takes, without padding. */
function lowerSection(Section: ComponentType<{ style?: StyleProp<ViewStyle> }>, height: number) {
  return function LowerSection({ paddingVertical, style }: LowerSectionProps) {
    const room = {
      paddingHorizontal: 16,
      paddingVertical,
      minHeight: height + 2 * paddingVertical,
      borderWidth: 0,
    };
    return (
      <Suspense fallback={<View style={[style, room]} />}>
        <Section style={[style, room]} />
      </Suspense>
    );
  };
}

export const Leaderboard = lowerSection(LeaderboardPreview, 227);
export const LatestCaptures = lowerSection(MyCapPhotosSection, 134);
