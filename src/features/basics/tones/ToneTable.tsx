import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { DOTTED_CIRCLE } from '@/ui/thai/glyphRules';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { TONE_TABLE_MARKED, TONE_TABLE_UNMARKED } from '../toneCharts';
import { SectionTitle } from '../widgets/SectionTitle';
import { Pill } from './Pill';
import { ToneCell } from './ToneCell';
import { markedRows, TABLE_CLASSES, TONE_MARKS, unmarkedCell } from './toneTableRows';

const LABEL_WIDTH = 64;
const HEADERS = {
  A: 'toneRules.headerHigh',
  B: 'toneRules.headerMid',
  low: 'toneRules.headerLow',
} as const;
/** The low classes have two tones in one cell. */
const UNMARKED_SHARES = { A: 1, B: 1, low: 1.4 };
const COLUMN = { flex: 1, minWidth: 0, alignItems: 'center', justifyContent: 'center' } as const;

/** The tones of syllables without a tone mark. */
export function UnmarkedTable() {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  return (
    <View testID="basics-tone-unmarked">
      <SectionTitle>{t('toneRules.unmarkedTitle')}</SectionTitle>
      <View role="table">
        <TableLine label={null}>
          {TABLE_CLASSES.map((column) => (
            <HeaderCell key={column} share={UNMARKED_SHARES[column]}>
              {t(HEADERS[column])}
            </HeaderCell>
          ))}
        </TableLine>
        {(['live', 'dead'] as const).map((row) => (
          <TableRow
            key={row}
            label={
              <Pill label={t(`toneRules.${row}`)} ink={row === 'dead'} plainBackground={surface.muted} />
            }
          >
            {TABLE_CLASSES.map((column) => (
              <View
                key={column}
                role="cell"
                style={{ ...COLUMN, flex: UNMARKED_SHARES[column], flexDirection: 'row', gap: 6 }}
              >
                {unmarkedCell(TONE_TABLE_UNMARKED, row, column).map(({ tone, caption }) => (
                  <View key={tone} style={{ flexShrink: 1, alignItems: 'center' }}>
                    <ToneCell tone={tone} />
                    {caption && (
                      <Text style={{ fontSize: 11, textAlign: 'center', color: surface.mutedText }}>
                        {t(`toneRules.${caption}Syllable`)}
                      </Text>
                    )}
                  </View>
                ))}
              </View>
            ))}
          </TableRow>
        ))}
      </View>
    </View>
  );
}

export function MarkedTable() {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  return (
    <View testID="basics-tone-marked">
      <SectionTitle>{t('toneRules.markedTitle')}</SectionTitle>
      <View role="table">
        <TableLine label={null}>
          {TONE_MARKS.map((mark) => (
            <View key={mark} role="columnheader" style={COLUMN}>
              <ThaiRNText style={{ fontSize: 26, fontWeight: '600', color: surface.text }}>
                {DOTTED_CIRCLE + mark}
              </ThaiRNText>
            </View>
          ))}
        </TableLine>
        {markedRows(TONE_TABLE_MARKED).map(({ key, byMark }) => (
          <TableRow
            key={key}
            label={
              <Text style={{ fontSize: 13, fontWeight: '600', color: surface.text }}>{t(HEADERS[key])}</Text>
            }
          >
            {TONE_MARKS.map((mark) => {
              const tone = byMark[mark];
              return (
                <View
                  key={mark}
                  role="cell"
                  testID={`basics-tone-marked-${key}-${mark}`}
                  style={{
                    ...COLUMN,
                    minHeight: 56,
                    borderRadius: 8,
                    backgroundColor: tone ? undefined : surface.muted,
                  }}
                >
                  {tone && <ToneCell tone={tone} />}
                </View>
              );
            })}
          </TableRow>
        ))}
      </View>
    </View>
  );
}

interface TableLineProps {
  label: ReactNode;
  children: ReactNode;
}

const TableLine = ({ label, children }: TableLineProps) => (
  <View role="row" style={{ flexDirection: 'row', alignItems: 'center', gap: 6, paddingVertical: 8 }}>
    <View role={label ? 'rowheader' : 'cell'} style={{ width: LABEL_WIDTH }}>
      {label}
    </View>
    {children}
  </View>
);

const TableRow = (line: TableLineProps) => (
  <>
    <Hairline />
    <TableLine {...line} />
  </>
);

function HeaderCell({ share, children }: { share: number; children: string }) {
  const { surface } = useAppTheme();
  return (
    <View role="columnheader" style={{ ...COLUMN, flex: share }}>
      <Text style={{ fontSize: 12, textAlign: 'center', color: surface.mutedText }}>{children}</Text>
    </View>
  );
}
