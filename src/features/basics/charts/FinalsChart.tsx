import type { ReactNode } from 'react';
import { View } from 'react-native';

import { consonantClassColor, letterColor } from '@/features/words/scriptColors';
import { useTranslation } from '@/locales/i18n';
import { Text } from '@/ui/text/Text';
import { INITIAL_DATA_BY_LETTER, type ConsonantClass } from '@/ui/thai/script/initialConsonants';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { FINALS_CHART, type FinalsChartRow } from '../consonantCharts';

const CLASSES: ConsonantClass[] = ['C1', 'C2', 'B', 'A'];
const LABEL_WIDTH = 40;
const GAP = 6;
const LINE = { flexDirection: 'row', gap: GAP } as const;

/** How consonants sound at the end of a syllable. */
export function FinalsChart() {
  const { t } = useTranslation('basics');
  return (
    <View style={{ gap: 20 }}>
      <FinalsTable testID="basics-finals-live" title={t('finals.liveTitle')} rows={FINALS_CHART.live} />
      <FinalsTable testID="basics-finals-dead" title={t('finals.deadTitle')} rows={FINALS_CHART.dead} />
      <Legend />
      <NeverFinal />
    </View>
  );
}

interface FinalsTableProps {
  title: string;
  rows: readonly FinalsChartRow[];
  testID: string;
}

function FinalsTable({ title, rows, testID }: FinalsTableProps) {
  const { surface, isDark } = useAppTheme();
  return (
    <View testID={testID} style={{ gap: GAP }}>
      <Text accessibilityRole="header" aria-level={2} style={{ fontSize: 13, color: surface.mutedText }}>
        {title}
      </Text>
      <View role="table" style={{ gap: GAP }}>
        <View role="row" style={LINE}>
          <View role="cell" style={{ width: LABEL_WIDTH }} />
          {CLASSES.map((one) => (
            <Text
              key={one}
              role="columnheader"
              style={{
                flex: 1,
                fontSize: 13,
                fontWeight: '700',
                textAlign: 'center',
                color: consonantClassColor(one, isDark),
              }}
            >
              {one}
            </Text>
          ))}
        </View>
        {rows.map((row) => (
          <View key={row.sound} role="row" style={LINE}>
            <View role="rowheader" style={{ width: LABEL_WIDTH, justifyContent: 'center' }}>
              <Text style={{ fontSize: 15, fontWeight: '600', color: surface.text }}>{`-${row.sound}`}</Text>
            </View>
            {CLASSES.map((one) => (
              // A cell with margins inside would take more than its share.
              <View key={one} role="cell" style={{ flex: 1, minWidth: 0 }}>
                <FinalsCell row={row} consonantClass={one} />
              </View>
            ))}
          </View>
        ))}
      </View>
    </View>
  );
}

function FinalsCell({ row, consonantClass }: { row: FinalsChartRow; consonantClass: ConsonantClass }) {
  const { t } = useTranslation('basics');
  const { surface, isDark } = useAppTheme();
  const { letters, representative, weak } = row.cells[consonantClass];
  const box = { flexGrow: 1, minHeight: 48, borderRadius: 12 } as const;
  if (letters.length === 0) {
    return (
      <View
        accessible
        role="img"
        testID={`basics-final-na-${row.sound}-${consonantClass}`}
        accessibilityLabel={t('finals.naLabel', { final: `-${row.sound}`, class: consonantClass })}
        style={{ ...box, backgroundColor: surface.muted }}
      />
    );
  }
  return (
    <View
      testID={`basics-final-${row.sound}-${consonantClass}`}
      style={{
        ...box,
        flexDirection: 'row',
        flexWrap: 'wrap',
        alignItems: 'center',
        alignContent: 'center',
        justifyContent: 'center',
        gap: 4,
        padding: 6,
        borderWidth: 1,
        borderColor: surface.border,
        backgroundColor: surface.cardBackground,
      }}
    >
      {letters.map((letter) =>
        letter === representative ? (
          <CircledLetter key={letter} color={consonantClassColor(consonantClass, isDark)}>
            {letter}
          </CircledLetter>
        ) : (
          <ThaiRNText
            key={letter}
            testID={`basics-final-letter-${letter}`}
            style={{
              fontSize: 18,
              fontWeight: '600',
              color: letterColor(consonantClass, isDark, weak.includes(letter)),
            }}
          >
            {letter}
          </ThaiRNText>
        ),
      )}
    </View>
  );
}

function CircledLetter({ color, children }: { color: string; children: ReactNode }) {
  return (
    <View
      style={{
        width: 28,
        height: 28,
        borderRadius: 14,
        borderWidth: 1,
        borderColor: color,
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      <ThaiRNText style={{ fontSize: 16, fontWeight: '600', color }}>{children}</ThaiRNText>
    </View>
  );
}

function Legend() {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  return (
    <View testID="basics-finals-legend" style={{ flexDirection: 'row', alignItems: 'center', gap: 10 }}>
      <CircledLetter color={surface.mutedText}>ก</CircledLetter>
      <Text style={{ flex: 1, fontSize: 13, lineHeight: 19, color: surface.mutedText }}>
        {t('finals.legend')}
      </Text>
    </View>
  );
}

function NeverFinal() {
  const { t } = useTranslation('basics');
  const { surface, isDark } = useAppTheme();
  return (
    <View style={{ gap: 8, padding: 16, borderRadius: 16, backgroundColor: surface.muted }}>
      <Text style={{ fontSize: 13, color: surface.mutedText }}>{t('finals.notAllowed')}</Text>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 14 }}>
        {FINALS_CHART.cannotBeFinal.map((letter) => (
          <ThaiRNText
            key={letter}
            testID={`basics-final-cannot-${letter}`}
            style={{
              fontSize: 20,
              fontWeight: '600',
              color: consonantClassColor(INITIAL_DATA_BY_LETTER.get(letter)!.class, isDark),
            }}
          >
            {letter}
          </ThaiRNText>
        ))}
      </View>
    </View>
  );
}
