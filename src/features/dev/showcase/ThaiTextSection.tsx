import { View } from 'react-native';

import { Text } from '@/ui/text/Text';
import { useFitSingleLineFontSize, ThaiSingleLineMeasure } from '@/ui/thai/fitSingleLine';
import { IpaText } from '@/ui/thai/IpaText';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { Section } from './Section';

const STACKED_MARKS = 'ที่ น้ำ ปี๋ กตัญญู ผู้ใหญ่';
const SIZES = [12, 16, 20, 28, 40, 56];
const SENTENCE = 'พรุ่งนี้เช้าฉันอยากไปตลาดน้ำกับเพื่อนที่ทำงาน';

export function ThaiTextSection() {
  const { surface } = useAppTheme();
  return (
    <Section title="Thai text · long press a word for its menu">
      <SelectableThaiText
        testID="v3-showcase-thai-sentence"
        text={SENTENCE}
        fontSize={24}
        color={surface.text}
        numberOfLines={0}
        highlightTarget="ตลาดน้ำ"
        highlightColor={surface.successText}
        highlightBackground={surface.successBackground}
      />
      <IpaText fontSize={16} color={surface.mutedText} textAlign="left">
        phrûŋ-níi-cháaw chǎn yàak pay ta-làat-náam
      </IpaText>
      <View testID="v3-showcase-thai-sizes">
        {SIZES.map((fontSize) => (
          <ThaiRNText key={fontSize} style={{ fontSize, color: surface.text }}>
            {STACKED_MARKS}
          </ThaiRNText>
        ))}
        <ThaiRNText style={{ fontSize: 28, fontWeight: '700', color: surface.text }}>
          {`${STACKED_MARKS} ◌่ ◌้`}
        </ThaiRNText>
      </View>
      <FittedLine text={SENTENCE} />
    </Section>
  );
}

function FittedLine({ text }: { text: string }) {
  const { surface } = useAppTheme();
  const fit = useFitSingleLineFontSize(text, 40, 14);
  return (
    <View onLayout={fit.onAvailableLayout}>
      <Text style={{ fontSize: 12, color: surface.mutedText }}>As large as fits on one line</Text>
      <ThaiSingleLineMeasure text={text} style={{ fontSize: 40 }} onLayout={fit.onNaturalLayout} />
      <ThaiRNText
        testID="v3-showcase-thai-fitted"
        numberOfLines={1}
        style={{ fontSize: fit.fontSize, color: surface.text }}
      >
        {text}
      </ThaiRNText>
    </View>
  );
}
