import type { ReactNode } from 'react';
import type { TextStyle } from 'react-native';

import { courseV3LevelTonalKey } from '@/features/courseContent/levelTheme';
import { type Tonal, TonalSurface, useTonal } from '@/ui/surfaces/TonalSurface';
import { displayTypography } from '@/ui/text/displayTypography';
import { hexToRgba } from '@/ui/theme/strictColors';

export const SOLID_LEVEL_CARD_PADDING = 24;

interface SolidLevelCardProps {
  levelKey: string;
  testIDSuffix?: string;
  children: (colors: Tonal) => ReactNode;
}

/** A card in the level's colour. */
export function SolidLevelCard({ levelKey, testIDSuffix, children }: SolidLevelCardProps) {
  const tonal = courseV3LevelTonalKey(levelKey);
  return (
    <TonalSurface
      {...(tonal ? { tonal } : { neutral: true })}
      testID={['course-v3-solid-level-card', testIDSuffix].filter(Boolean).join('-')}
      style={{ borderRadius: 24, padding: SOLID_LEVEL_CARD_PADDING }}
    >
      <CardContent draw={children} />
    </TonalSurface>
  );
}

/** Below the surface, where its colours can be read. */
function CardContent({ draw }: { draw: SolidLevelCardProps['children'] }) {
  return draw(useTonal());
}

/** For a hex colour. */
export function solidLevelCardEyebrowStyle(color: string): TextStyle {
  return {
    fontSize: 12,
    fontWeight: '600',
    letterSpacing: 0.6,
    textTransform: 'uppercase',
    color: hexToRgba(color, 0.85),
  };
}

export function solidLevelCardTitleStyle(color: string): TextStyle {
  return { ...displayTypography.title, color };
}
