import { View, type ViewStyle } from 'react-native';
import { Line, Path, Svg } from 'react-native-svg';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type { ThaiToneName } from '@/features/courseContent/cardTypes';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { HeroPill } from '@/features/lessonKit/blocks/heroBlocks';
import { SampleBlock } from '@/features/lessonKit/blocks/SampleBlock';
import { CardExplanation } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { useInCardSplit } from '@/features/lessonKit/frame/questionLayout';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { hexToRgba, mixHex } from '@/ui/theme/strictColors';

import { FinishButton } from '../FinishButton';

/** The voice from left to right, the highest pitch on top, in a field of 200 by 100. */
const CONTOURS: Record<ThaiToneName, { path: string; mark: string; markTop: `${number}%` }> = {
  mid: { path: 'M 20,50 L 180,50', mark: 'a', markTop: '50%' },
  low: { path: 'M 20,50 Q 100,70 180,90', mark: 'à', markTop: '78%' },
  falling: { path: 'M 20,50 Q 100,-50 180,90', mark: 'â', markTop: '78%' },
  high: { path: 'M 20,50 Q 100,30 180,10', mark: 'á', markTop: '22%' },
  rising: { path: 'M 20,50 Q 100,150 180,10', mark: 'ǎ', markTop: '22%' },
};

/** One of the five tones. */
export function ToneCardV3(props: CourseV3CardProps<'tone'>) {
  const { card, locale, levelTheme } = props;
  const { tone, label, sample, explanation } = card;
  const texts = chromeV3(locale);
  return (
    <CardShell
      kind="tone"
      locale={locale}
      heroTop={<HeroPill testID="course-v3-tone-label">{label[locale]}</HeroPill>}
      hero={
        <TonePitchBox
          tone={tone}
          labels={[texts.tonePitchHigh, texts.tonePitchMid, texts.tonePitchLow]}
          ariaLabel={texts.toneCurveAria}
        />
      }
      heroBottom={
        <AudioButton size="lg" autoPlay path={courseAudioAssetPath.tone(tone, sample.thai)} locale={locale} />
      }
      footer={<FinishButton {...props} />}
    >
      <SampleBlock word={sample} locale={locale} levelTheme={levelTheme} />
      <CardExplanation>{explanation?.[locale]}</CardExplanation>
    </CardShell>
  );
}

interface TonePitchBoxProps {
  tone: ThaiToneName;
  /** From the highest pitch to the lowest. */
  labels: string[];
  ariaLabel: string;
}

export function TonePitchBox({ tone, labels, ariaLabel }: TonePitchBoxProps) {
  const { on } = useTonal();
  const fill = useInCardSplit();
  return (
    <View
      style={[
        {
          paddingHorizontal: 16,
          paddingVertical: 8,
          borderRadius: 12,
          backgroundColor: hexToRgba(on, ON_ALPHA.cell),
        },
        fill && { flexGrow: 1 },
      ]}
    >
      <View style={[{ paddingLeft: 24 }, fill && { flexGrow: 1 }]}>
        <ToneCurve tone={tone} ariaLabel={ariaLabel} fill={fill} />
      </View>
      <View style={PITCH_LABELS}>
        {labels.map((label) => (
          <Text key={label} style={{ fontSize: 12, color: hexToRgba(on, ON_ALPHA.label) }}>
            {label}
          </Text>
        ))}
      </View>
    </View>
  );
}

const PITCH_LABELS: ViewStyle = {
  position: 'absolute',
  top: 8,
  bottom: 8,
  left: 8,
  paddingVertical: 12,
  justifyContent: 'space-between',
  pointerEvents: 'none',
};

interface ToneCurveProps {
  tone: ThaiToneName;
  ariaLabel: string;
  /** Takes the height around it. */
  fill: boolean;
}

export function ToneCurve({ tone, ariaLabel, fill }: ToneCurveProps) {
  const { on, container } = useTonal();
  const { path, mark, markTop } = CONTOURS[tone];
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={ariaLabel}
      style={fill ? { flexGrow: 1, minHeight: 128 } : { height: 128 }}
    >
      <View style={{ position: 'absolute', inset: 0 }}>
        <Svg width="100%" height="100%" viewBox="0 0 200 100" preserveAspectRatio="none">
          {[25, 50, 75].map((y) => (
            <Line
              key={y}
              x1={10}
              x2={190}
              y1={y}
              y2={y}
              stroke={hexToRgba(on, ON_ALPHA.divider)}
              strokeWidth={1}
              strokeDasharray="4 4"
              vectorEffect="non-scaling-stroke"
            />
          ))}
          <Path
            testID="tone-curve"
            d={path}
            fill="none"
            stroke={on}
            strokeWidth={4}
            strokeLinecap="round"
            strokeDasharray="6 4"
            vectorEffect="non-scaling-stroke"
          />
        </Svg>
      </View>
      <View testID="tone-mark" style={[TONE_MARK, { top: markTop }]}>
        <View style={[LINE_END, { backgroundColor: mixHex(container, on, ON_ALPHA.cell) }]}>
          <IpaText fontSize={30} weight="700" color={on} style={{ lineHeight: 30 }}>
            {mark}
          </IpaText>
        </View>
      </View>
    </View>
  );
}

const TONE_MARK: ViewStyle = {
  position: 'absolute',
  right: '10%',
  width: 60,
  transform: [{ translateX: 30 }, { translateY: -15 }],
  pointerEvents: 'none',
};

/** The line stops short of the mark, which stands a little above or below its end. */
const LINE_END: ViewStyle = {
  alignSelf: 'center',
  paddingHorizontal: 5,
  paddingVertical: 8,
  marginVertical: -8,
  borderRadius: 8,
};
