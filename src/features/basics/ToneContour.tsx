import { Polyline, Svg } from 'react-native-svg';

import { useTranslation } from '@/locales/i18n';
import type { ToneName } from '@/ui/thai/script/toneTable';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** How the voice goes, in a field of 32 by 20: a line with the head of an arrow at its end. */
const CONTOURS: Record<ToneName, [line: string, head: string]> = {
  mid: ['3,10 27,10', '22,5 28,10 22,15'],
  low: ['4,4 26,15', '22.1,9.2 26,15 19,15.4'],
  high: ['4,15 26,4', '19,3.6 26,4 22.1,9.8'],
  falling: ['4,13 14,4 26,15', '23.9,8.3 26,15 19.2,13.5'],
  rising: ['4,6 13,15 27,4', '20.1,5 27,4 24.4,10.5'],
};

interface ToneContourProps {
  tone: ToneName;
  /** Its width. */
  size?: number;
  color?: string;
  /** Where no word beside it says which tone it is. */
  isNamed?: boolean;
}

export function ToneContour({ tone, size = 28, color, isNamed = false }: ToneContourProps) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  return (
    <Svg
      testID={`tone-contour-${tone}`}
      {...(isNamed
        ? { accessibilityRole: 'image', accessibilityLabel: t(`tones.${tone}`) }
        : { 'aria-hidden': true })}
      width={size}
      height={(size * 20) / 32}
      viewBox="0 0 32 20"
      fill="none"
      stroke={color ?? surface.text}
      strokeWidth={2.2}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {CONTOURS[tone].map((points) => (
        <Polyline key={points} points={points} />
      ))}
    </Svg>
  );
}
