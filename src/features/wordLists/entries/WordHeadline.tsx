import type { ReactNode } from 'react';
import { View } from 'react-native';

import { displayTypography } from '@/ui/text/displayTypography';
import { ThaiSingleLineMeasure, useFitSingleLineFontSize } from '@/ui/thai/fitSingleLine';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { trimThaiLine } from '@/ui/thai/trimThaiLine';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const LARGEST = displayTypography.thaiLg.fontSize;
const SMALLEST = displayTypography.thaiSm.fontSize;

interface WordHeadlineProps {
  thai: string;
  ipa?: string | null;
  testID: string;
  /** Below the word, such as its meaning. */
  children?: ReactNode;
}

/** The word that a detail pane is about, as large as fits on one line. */
export function WordHeadline({ thai, ipa, testID, children }: WordHeadlineProps) {
  const { surface } = useAppTheme();
  const fit = useFitSingleLineFontSize(thai, LARGEST, SMALLEST);
  const look = { fontWeight: '500', color: surface.text } as const;
  return (
    <View onLayout={fit.onAvailableLayout} style={{ flex: 1, minWidth: 0 }}>
      <ThaiSingleLineMeasure
        text={thai}
        style={{ ...look, fontSize: LARGEST }}
        onLayout={fit.onNaturalLayout}
      />
      <ThaiRNText
        testID={`${testID}-thai`}
        accessibilityRole="header"
        numberOfLines={1}
        style={{ ...look, fontSize: fit.fontSize, ...trimThaiLine(fit.fontSize) }}
      >
        {thai}
      </ThaiRNText>
      <View style={{ marginTop: -4, paddingLeft: 6 }}>
        <IpaText testID={`${testID}-ipa`} textAlign="left" color={surface.mutedText}>
          {ipa}
        </IpaText>
        {children}
      </View>
    </View>
  );
}
