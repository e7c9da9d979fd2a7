import { View } from 'react-native';

import { displayTypography } from '@/ui/text/displayTypography';
import { ThaiSingleLineMeasure, useFitSingleLineFontSize } from '@/ui/thai/fitSingleLine';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';

const LARGEST = displayTypography.thaiLg.fontSize;
const SMALLEST = displayTypography.thaiMd.fontSize;

/** A word as large as one line allows. What is too long even for the smallest size wraps. */
export function LensHeadword({ word, color }: { word: string; color: string }) {
  const fit = useFitSingleLineFontSize(word, LARGEST, SMALLEST);
  const look = { fontWeight: '600', color } as const;
  return (
    <View onLayout={fit.onAvailableLayout} style={{ alignSelf: 'stretch' }}>
      <ThaiSingleLineMeasure
        text={word}
        style={{ ...look, fontSize: LARGEST }}
        onLayout={fit.onNaturalLayout}
      />
      <ThaiRNText
        testID="lens-word-card-thai"
        accessibilityRole="header"
        numberOfLines={fit.measured && !fit.overflowsAtMin ? 1 : undefined}
        style={{ ...look, fontSize: fit.fontSize }}
      >
        {word}
      </ThaiRNText>
    </View>
  );
}
