import { StyleSheet, View } from 'react-native';

import type { TeachDiagram } from '@/features/courseContent/cardTypes';
import { i18nPick } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { CardTip } from '@/features/lessonKit/blocks/sheetBlocks';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { CONSONANT_CLASS_COLORS } from '@/ui/theme/thaiColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { classifyConsonantClass, displayLetterChip } from './cardSamples';
import { CardsBlock } from './CardsBlock';

interface BlockProps {
  locale: LocaleV3;
  levelTheme: LevelColors;
}

/** Whatever a step shows beside its text. */
export function DiagramBlock({ diagram, ...block }: BlockProps & { diagram: TeachDiagram }) {
  const { matrix, sections, cards, note } = diagram;
  const { locale } = block;
  return (
    <View style={{ gap: 16 }}>
      {matrix && <MatrixBlock matrix={matrix} {...block} />}
      {!!sections?.length && <SectionsBlock sections={sections} locale={locale} />}
      {!!cards?.length && <CardsBlock cards={cards} {...block} />}
      {!!note && (
        <CardTip kind="warning" title={chromeV3(locale).teachNoteTitle} testID="course-v3-teach-note">
          {i18nPick(note, locale)}
        </CardTip>
      )}
    </View>
  );
}

type Matrix = NonNullable<TeachDiagram['matrix']>;

const MATRIX_GAP = 6;
const ROW_LABEL_WIDTH = 52;

/** Tones by the consonant's class and the kind of syllable. */
export function MatrixBlock({ matrix, locale, levelTheme }: BlockProps & { matrix: Matrix }) {
  const { surface, isDark } = useAppTheme();
  const { columns, rows } = matrix;
  const classColor = (label: string, letters?: string) => {
    const name = classifyConsonantClass(label, letters);
    return name ? CONSONANT_CLASS_COLORS[name][isDark ? 'darkHex' : 'hex'] : surface.mutedText;
  };
  return (
    <View testID="course-v3-teach-matrix" style={{ gap: MATRIX_GAP }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: MATRIX_GAP }}>
        <View style={{ width: ROW_LABEL_WIDTH }} />
        {columns.map(({ label, letters }, index) => (
          <View key={index} style={{ flex: 1, alignItems: 'center' }}>
            <Text
              style={{
                fontSize: 12,
                fontWeight: '600',
                textAlign: 'center',
                color: classColor(i18nPick(label, locale), letters),
              }}
            >
              {i18nPick(label, locale)}
            </Text>
            {!!letters && (
              <ThaiRNText style={{ fontSize: 12, textAlign: 'center', color: surface.mutedText }}>
                {letters}
              </ThaiRNText>
            )}
          </View>
        ))}
      </View>
      {rows.map(({ label, cells }, row) => (
        <View key={row} style={{ flexDirection: 'row', gap: MATRIX_GAP }}>
          <View style={{ width: ROW_LABEL_WIDTH, justifyContent: 'center' }}>
            <Text style={{ fontSize: 12, fontWeight: '600', textAlign: 'center', color: surface.mutedText }}>
              {i18nPick(label, locale)}
            </Text>
          </View>
          {cells.slice(0, columns.length).map((cell, column) => (
            <MatrixCell key={column} cell={cell} locale={locale} levelTheme={levelTheme} />
          ))}
        </View>
      ))}
    </View>
  );
}

function MatrixCell({
  cell,
  locale,
  levelTheme,
}: BlockProps & { cell: Matrix['rows'][number]['cells'][number] }) {
  const { surface } = useAppTheme();
  const { tone, toneName, example, highlight } = cell;
  const small = { fontSize: 12, textAlign: 'center', color: surface.mutedText } as const;
  return (
    <View
      testID={highlight ? 'course-v3-teach-matrix-current' : undefined}
      style={{
        flex: 1,
        alignItems: 'center',
        paddingHorizontal: 4,
        paddingVertical: 8,
        borderRadius: 12,
        borderWidth: 1.5,
        borderColor: highlight ? surface.text : 'transparent',
        backgroundColor: surface.muted,
      }}
    >
      <IpaText fontSize={20} weight="600" color={surface.text}>
        {tone}
      </IpaText>
      <Text style={small}>{i18nPick(toneName, locale)}</Text>
      {example && (
        <>
          <ThaiRNText style={{ fontSize: 18, fontWeight: '600', color: surface.text }}>
            {example.thai}
          </ThaiRNText>
          <IpaText fontSize={12} color={levelTheme.accentText}>
            {example.ipa}
          </IpaText>
          {!!example.meaning && <Text style={small}>{i18nPick(example.meaning, locale)}</Text>}
        </>
      )}
    </View>
  );
}

interface SectionsBlockProps {
  sections: NonNullable<TeachDiagram['sections']>;
  locale: LocaleV3;
}

/** Letters by the sound that they have. */
export function SectionsBlock({ sections, locale }: SectionsBlockProps) {
  const { surface } = useAppTheme();
  return (
    <View testID="course-v3-teach-sections" style={{ gap: 16 }}>
      {sections.map(({ title, groups }, section) => (
        <View key={section} style={{ gap: 8 }}>
          <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>
            {i18nPick(title, locale)}
          </Text>
          {groups.map(({ label, items }, group) => (
            <View key={group}>
              <Text style={{ fontSize: 12, fontWeight: '600', color: surface.mutedText }}>
                {i18nPick(label, locale)}
              </Text>
              {items.map(({ sound, letters }, item) => (
                <View
                  key={item}
                  style={{
                    flexDirection: 'row',
                    alignItems: 'center',
                    gap: 12,
                    paddingVertical: 8,
                    borderTopWidth: item > 0 ? StyleSheet.hairlineWidth : 0,
                    borderTopColor: surface.border,
                  }}
                >
                  <Text style={{ minWidth: 44, fontSize: 15, fontWeight: '600', color: surface.text }}>
                    {`-${i18nPick(sound, locale)}`}
                  </Text>
                  <View style={{ flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 6 }}>
                    {letters.map((letter, index) => (
                      <LetterChip key={index} letter={letter} />
                    ))}
                  </View>
                </View>
              ))}
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

function LetterChip({ letter }: { letter: string }) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        minWidth: 32,
        minHeight: 32,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 999,
        backgroundColor: surface.muted,
      }}
    >
      <ThaiRNText style={{ fontSize: 16, color: surface.text }}>{displayLetterChip(letter)}</ThaiRNText>
    </View>
  );
}
