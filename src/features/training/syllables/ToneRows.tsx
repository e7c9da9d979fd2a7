import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { useWideQuestionPane } from '@/features/lessonKit/frame/questionLayout';
import { toneColor } from '@/features/words/scriptColors';
import { useTranslation } from '@/locales/i18n';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { FOCUS_RING_INSIDE } from '@/ui/rows/rowStyles';
import { appCardStateStyle, appCardStyle } from '@/ui/surfaces/appCardStyle';
import { Text } from '@/ui/text/Text';
import { ThaiSingleLineMeasure, useFitSingleLineFontSize } from '@/ui/thai/fitSingleLine';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { Slices } from './slices';
import { SYLLABLE_TONE_OPTIONS, type SyllableToneOption, toneOptionOf } from './toneOptions';
import type { SyllableToneType } from './types';

interface ToneRowsProps {
  /** The syllables. */
  rows: readonly string[];
  tones: Slices['tones'];
  toneCount: number;
  onChoose: (row: number, tone: SyllableToneType) => void;
}

/** Every syllable so far, to choose its tone. */
export function ToneRows({ rows, tones, toneCount, onChoose }: ToneRowsProps) {
  const { t } = useTranslation('training');
  const { surface } = useAppTheme();
  const isWide = useWideQuestionPane();
  if (rows.length === 0) return null;
  const Row = isWide ? WideToneRow : PhoneToneRow;
  return (
    <View style={{ gap: 12 }}>
      <Text style={{ fontSize: 13, color: surface.mutedText }}>
        {t('syllableSlicer.segmentPreview', { selected: toneCount, total: rows.length })}
      </Text>
      <View testID="syllable-tone-rows" style={{ gap: isWide ? 12 : 8 }}>
        {rows.map((segment, row) => (
          <Row
            key={row}
            segment={segment}
            tone={toneOptionOf(tones[row])}
            testID={`syllable-tone-row-${row}`}
          >
            {SYLLABLE_TONE_OPTIONS.map((option) => (
              <ToneButton
                key={option.key}
                option={option}
                testID={`syllable-tone-${row}-${option.key}`}
                isChosen={tones[row] === option.type}
                onPress={() => onChoose(row, option.type)}
              />
            ))}
          </Row>
        ))}
      </View>
    </View>
  );
}

interface ToneButtonProps {
  option: SyllableToneOption;
  isChosen: boolean;
  onPress: () => void;
  testID: string;
}

function ToneButton({ option: { key, symbol }, isChosen, onPress, testID }: ToneButtonProps) {
  const { t } = useTranslation('training');
  const { surface, isDark } = useAppTheme();
  const isWide = useWideQuestionPane();
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={t(`toneLabels.${key}Full`)}
      {...chosenProps(isChosen)}
      onPress={onPress}
      style={[
        appCardStyle(surface, isDark, 'default', 12),
        {
          height: isWide ? 48 : 44,
          alignItems: 'center',
          justifyContent: 'center',
          borderWidth: 1.5,
          borderColor: surface.border,
          ...FOCUS_RING_INSIDE,
        },
        isWide ? { minWidth: 56, paddingHorizontal: 8 } : { flex: 1 },
        isChosen && appCardStateStyle(surface, 'selected'),
      ]}
    >
      <Text
        maxFontSizeMultiplier={1.2}
        style={{
          fontSize: 17,
          lineHeight: 20,
          fontWeight: '600',
          color: isChosen ? toneColor(key, isDark) : surface.text,
        }}
      >
        {symbol}
      </Text>
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={1.2}
        style={{ fontSize: 11, lineHeight: 14, color: surface.mutedText }}
      >
        {t(`toneLabels.${key}`)}
      </Text>
    </BareButton>
  );
}

interface ToneRowProps {
  segment: string;
  tone?: SyllableToneOption;
  /** The buttons. */
  children: ReactNode;
  testID: string;
}

const SEGMENT_SIZE = { largest: 20, smallest: 16 };
/** The same in all rows, so that the buttons stand below each other. */
const SEGMENT_WIDTH = 72;

/** The syllable stands before the buttons; a long one above them. */
export function PhoneToneRow({ segment, children, testID }: ToneRowProps) {
  const { surface } = useAppTheme();
  const line = useFitSingleLineFontSize(segment, SEGMENT_SIZE.largest, SEGMENT_SIZE.smallest);
  const beside = line.fitTo(SEGMENT_WIDTH);
  const isAbove = beside.overflowsAtMin;
  const { fontSize } = isAbove ? line.fitTo(line.availableWidth - 16) : beside;
  return (
    <View
      testID={testID}
      onLayout={line.onAvailableLayout}
      style={isAbove ? { gap: 4 } : { flexDirection: 'row', alignItems: 'center', gap: 8 }}
    >
      <ThaiSingleLineMeasure
        testID={`${testID}-measure`}
        text={segment}
        onLayout={line.onNaturalLayout}
        style={{ fontSize: SEGMENT_SIZE.largest, fontWeight: '600' }}
      />
      <View style={isAbove ? { paddingHorizontal: 8 } : { width: SEGMENT_WIDTH, alignItems: 'center' }}>
        <ThaiRNText
          testID={`${testID}-word`}
          numberOfLines={1}
          style={{ fontSize, fontWeight: '600', color: surface.text }}
        >
          {segment}
        </ThaiRNText>
      </View>
      <View style={[{ flexDirection: 'row', gap: 6 }, !isAbove && { flex: 1 }]}>{children}</View>
    </View>
  );
}

function WideToneRow({ segment, tone, children, testID }: ToneRowProps) {
  const { surface, isDark } = useAppTheme();
  return (
    <View
      testID={testID}
      style={[
        appCardStyle(surface, isDark),
        { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 8, paddingHorizontal: 16 },
      ]}
    >
      <View style={{ flexGrow: 1, flexShrink: 1, alignItems: 'flex-start' }}>
        <ThaiRNText
          testID={`${testID}-word`}
          style={{ fontSize: 22, fontWeight: '600', color: surface.text }}
        >
          {segment}
        </ThaiRNText>
        <ChosenTone tone={tone} />
      </View>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={{ flexGrow: 0, flexShrink: 1 }}
        contentContainerStyle={{ gap: 8 }}
      >
        {children}
      </ScrollView>
    </View>
  );
}

function ChosenTone({ tone }: Pick<ToneRowProps, 'tone'>) {
  const { t } = useTranslation('training');
  const { surface, isDark } = useAppTheme();
  const color = tone && toneColor(tone.key, isDark);
  return (
    <View
      style={[
        { borderRadius: 999, paddingVertical: 2 },
        color !== undefined && { paddingHorizontal: 8, backgroundColor: hexToRgba(color, 0.12) },
      ]}
    >
      <Text style={{ fontSize: 12, fontWeight: '500', color: color ?? surface.mutedText }}>
        {tone ? `${tone.symbol} ${t(`toneLabels.${tone.key}`)}` : t('syllableSlicer.selectTone')}
      </Text>
    </View>
  );
}
