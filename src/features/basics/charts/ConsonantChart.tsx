import { type Ref, type RefObject, useEffect, useImperativeHandle, useState } from 'react';
import { View } from 'react-native';

import { consonantClassColor, letterColor } from '@/features/words/scriptColors';
import { useTranslation } from '@/locales/i18n';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { focusControl } from '@/platform/focusInside/focusControl';
import { useStableCallback } from '@/platform/useStableCallback';
import { BareButton } from '@/ui/buttons/BareButton';
import { Text } from '@/ui/text/Text';
import type { ConsonantClass, InitialSound } from '@/ui/thai/script/initialConsonants';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import {
  CONSONANT_CHART,
  type ChartLetter,
  type ConsonantChartColumn,
  type ConsonantChartRow,
} from '../consonantCharts';
import { getLetterInfo } from '../letterInfo';
import { ToneContour } from '../ToneContour';
import { useRevealWhen } from '../widgets/revealing';

export interface ConsonantChartHandle {
  /** Gives keyboards and screen readers the letter's cell. */
  focusLetter: (letter: string) => void;
}

interface ConsonantChartProps {
  ref?: Ref<ConsonantChartHandle>;
  selectedLetter: string | null;
  highlightSound: InitialSound | null;
  onPressLetter: (letter: string) => void;
}

const GAP = 6;

/** The consonants by class and by the sound that they begin a syllable with. */
export function ConsonantChart({ ref, ...chart }: ConsonantChartProps) {
  const [cells] = useState(() => new Map<string, RefObject<View | null>>());
  useImperativeHandle(ref, () => ({
    focusLetter(letter) {
      const cell = cells.get(letter)?.current;
      if (!cell) throw new Error(`ConsonantChart: ${letter} 没有对应的格子`);
      focusControl(cell);
    },
  }));
  const keepCell = useStableCallback((letter: string, cell: RefObject<View | null>) => {
    cells.set(letter, cell);
    return () => void cells.delete(letter);
  });
  return (
    <View style={{ gap: 20 }}>
      {CONSONANT_CHART.map((row) => (
        <View key={row.class} testID={`basics-row-${row.class}`} style={{ gap: 8 }}>
          <RowHeader row={row} />
          <View style={{ flexDirection: 'row', gap: GAP }}>
            {row.columns.map((column) => (
              <Column key={column.sound} {...chart} row={row} column={column} keepCell={keepCell} />
            ))}
          </View>
        </View>
      ))}
      <ToneLegend />
    </View>
  );
}

function RowHeader({ row }: { row: ConsonantChartRow }) {
  const { t } = useTranslation('basics');
  const { surface, isDark } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
      <View
        style={{
          width: 8,
          height: 8,
          borderRadius: 4,
          backgroundColor: consonantClassColor(row.class, isDark),
        }}
      />
      <Text
        accessibilityRole="header"
        aria-level={2}
        style={{ flexShrink: 1, fontSize: 14, fontWeight: '600', color: surface.text }}
      >
        {t(`classes.${row.class}`)}
      </Text>
      <ToneContour isNamed tone={row.baseTone} size={22} color={surface.mutedText} />
      <Text style={{ marginLeft: 'auto', fontSize: 12, color: surface.mutedText }}>
        {t('classes.count', { count: row.count })}
      </Text>
    </View>
  );
}

interface ColumnProps extends Omit<ConsonantChartProps, 'ref'> {
  row: ConsonantChartRow;
  column: ConsonantChartColumn;
  keepCell: (letter: string, cell: RefObject<View | null>) => () => void;
}

function Column({ row, column, selectedLetter, highlightSound, onPressLetter, keepCell }: ColumnProps) {
  const { surface } = useAppTheme();
  const isHighlighted = column.sound === highlightSound;
  const target = useRevealWhen(isHighlighted, 'sight');
  return (
    <View
      ref={target}
      testID={`basics-col-${row.class}-${column.sound}`}
      style={{
        flex: 1,
        minWidth: 0,
        gap: GAP,
        borderRadius: 12,
        backgroundColor: isHighlighted ? surface.pressedBackground : undefined,
      }}
    >
      <Text numberOfLines={1} style={{ fontSize: 12, textAlign: 'center', color: surface.mutedText }}>
        {`/${column.sound}/`}
      </Text>
      {column.letters.map((letter) => (
        <LetterCell
          key={letter.letter}
          {...letter}
          consonantClass={row.class}
          isSelected={letter.letter === selectedLetter}
          onPress={() => onPressLetter(letter.letter)}
          keepCell={keepCell}
        />
      ))}
    </View>
  );
}

interface LetterCellProps extends ChartLetter {
  consonantClass: ConsonantClass;
  isSelected: boolean;
  onPress: () => void;
  keepCell: ColumnProps['keepCell'];
}

function LetterCell({ letter, obsolete, consonantClass, isSelected, onPress, keepCell }: LetterCellProps) {
  const { t } = useTranslation('basics');
  const { surface, isDark } = useAppTheme();
  const unselectedBorder = obsolete ? surface.border : 'transparent';
  const target = useRevealWhen(isSelected, 'sight');
  useEffect(() => keepCell(letter, target), [letter, target, keepCell]);
  return (
    <BareButton
      ref={target}
      testID={`basics-letter-${letter}`}
      accessibilityLabel={t('a11y.letterCell', {
        letter,
        name: getLetterInfo(letter).name,
        class: t(`classes.short.${consonantClass}`),
      })}
      {...chosenProps(isSelected)}
      hitSlop={{ top: 2, bottom: 2, left: 3, right: 3 }}
      onPress={onPress}
      style={{
        minHeight: 44,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 12,
        borderWidth: 1.5,
        borderStyle: obsolete && !isSelected ? 'dashed' : 'solid',
        borderColor: isSelected ? surface.text : unselectedBorder,
        backgroundColor: obsolete ? undefined : surface.muted,
      }}
    >
      <ThaiRNText
        style={{ fontSize: 24, fontWeight: '600', color: letterColor(consonantClass, isDark, obsolete) }}
      >
        {letter}
      </ThaiRNText>
    </BareButton>
  );
}

const LEGEND_TONES = [...new Set(CONSONANT_CHART.map(({ baseTone }) => baseTone))];

function ToneLegend() {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  return (
    <View style={{ gap: 8 }}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 16 }}>
        {LEGEND_TONES.map((tone) => (
          <View key={tone} style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
            <ToneContour tone={tone} size={22} color={surface.mutedText} />
            <Text style={{ fontSize: 13, color: surface.text }}>{t(`tones.${tone}`)}</Text>
          </View>
        ))}
      </View>
      <Text style={{ fontSize: 13, lineHeight: 19, color: surface.mutedText }}>
        {t('classes.toneLegend')}
      </Text>
    </View>
  );
}
