import { View } from 'react-native';

import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { LinearProgressIndicator } from '@/ui/numbers/LinearProgressIndicator';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { hexToRgba } from '@/ui/theme/strictColors';

export const LEVEL_PROGRESS_BAR_HEIGHT = 4;

interface LevelProgressBarProps {
  /** Per cent. */
  progress: number;
  color: string;
  trackColor: string;
}

export function LevelProgressBar({ progress, color, trackColor }: LevelProgressBarProps) {
  return (
    <LinearProgressIndicator
      testID="course-v3-level-progress-bar"
      progress={progress}
      color={color}
      trackColor={trackColor}
      height={LEVEL_PROGRESS_BAR_HEIGHT}
    />
  );
}

/** On a tinted card. */
export function TonalLevelProgress({ progress, percentTestID }: { progress: number; percentTestID: string }) {
  const { on } = useTonal();
  return (
    <View style={{ gap: 12 }}>
      <DisplayNumber value={progress} size="md" percent color={on} testID={percentTestID} />
      <LevelProgressBar progress={progress} color={on} trackColor={hexToRgba(on, ON_ALPHA.track)} />
    </View>
  );
}
