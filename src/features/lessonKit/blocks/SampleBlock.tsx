import { StyleSheet, View } from 'react-native';

import type { WordBreakdown, WordPart } from '@/features/courseContent/cardTypes';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3, SpokenTextV3 } from '@/features/courseContent/types';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { LevelColors } from '../frame/levelColors';
import { SectionLabel } from './sheetBlocks';
import { ThaiLines } from './ThaiLines';

interface SampleBlockProps {
  word: SpokenTextV3;
  locale: LocaleV3;
  levelTheme?: LevelColors;
  breakdown?: WordBreakdown;
}

/** An example word, and what it is made of. */
export function SampleBlock({ word, locale, levelTheme, breakdown }: SampleBlockProps) {
  const { isDark } = useAppTheme();
  return (
    <View testID="course-v3-sample-block">
      <SectionLabel>{chromeV3(locale).exampleWord}</SectionLabel>
      <ThaiLines
        tier="sample"
        align="left"
        thai={word.thai}
        ipa={word.ipa}
        translation={word.translations[locale]}
        levelTheme={levelTheme}
        thaiStyle={{ fontSize: 32, lineHeight: 48, fontWeight: isDark ? '400' : '500' }}
      />
      {breakdown && (
        <BreakdownInline
          breakdown={breakdown}
          sampleThai={word.thai}
          locale={locale}
          levelTheme={levelTheme}
        />
      )}
    </View>
  );
}

interface BreakdownInlineProps {
  breakdown: WordBreakdown;
  /** Named anew only when the breakdown is about another word. */
  sampleThai: string;
  locale: LocaleV3;
  levelTheme?: LevelColors;
}

export function BreakdownInline({ breakdown, sampleThai, locale, levelTheme }: BreakdownInlineProps) {
  const { surface } = useAppTheme();
  const { word, parts, note } = breakdown;
  const muted = { color: surface.mutedText };
  return (
    <View
      testID="course-v3-breakdown"
      style={{
        marginTop: 12,
        paddingTop: 12,
        borderTopWidth: StyleSheet.hairlineWidth,
        borderTopColor: surface.border,
      }}
    >
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 }}>
        {word.thai !== sampleThai && (
          <>
            <ThaiRNText style={{ fontSize: 14, color: surface.text }}>{word.thai}</ThaiRNText>
            <IpaText fontSize={12} color={surface.mutedText}>
              {word.ipa}
            </IpaText>
            <Text style={muted}>=</Text>
          </>
        )}
        {parts.map((part, index) => (
          <View key={index} style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
            {index > 0 && <Text style={muted}>+</Text>}
            <PartPill part={part} locale={locale} levelTheme={levelTheme} />
          </View>
        ))}
      </View>
      {note && (
        <Text style={[muted, { marginTop: 8, fontSize: 12, lineHeight: 20, textAlign: 'left' }]}>
          {note[locale]}
        </Text>
      )}
    </View>
  );
}

interface PartPillProps {
  part: WordPart;
  locale: LocaleV3;
  levelTheme?: LevelColors;
}

function PartPill({ part: { thai, ipa, translations }, locale, levelTheme }: PartPillProps) {
  const { surface } = useAppTheme();
  const color = levelTheme?.accentText ?? surface.primaryAccent;
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 4,
        paddingHorizontal: 10,
        borderRadius: 999,
        backgroundColor: surface.muted,
      }}
    >
      <ThaiRNText style={{ fontSize: 16, color: surface.text }}>{thai}</ThaiRNText>
      {ipa ? (
        <IpaText fontSize={12} color={color}>
          {ipa}
        </IpaText>
      ) : (
        <Text style={{ fontSize: 12, color }}>{translations?.[locale]}</Text>
      )}
    </View>
  );
}

interface WordBreakdownListProps {
  words: WordPart[];
  locale: LocaleV3;
  levelTheme?: LevelColors;
  testID?: string;
}

export function WordBreakdownList({ words, locale, levelTheme, testID }: WordBreakdownListProps) {
  const { surface, isDark } = useAppTheme();
  return (
    <View testID={testID}>
      {words.map(({ thai, ipa, translations }, index) => (
        <View
          key={index}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 16,
            paddingVertical: 12,
            borderTopWidth: index > 0 ? StyleSheet.hairlineWidth : 0,
            borderTopColor: surface.border,
          }}
        >
          {/* A long word widens its own row: broken in two it couldn't be read. */}
          <ThaiRNText
            style={{
              minWidth: 104,
              maxWidth: '60%',
              fontSize: 24,
              fontWeight: isDark ? '400' : '500',
              color: surface.text,
            }}
          >
            {thai}
          </ThaiRNText>
          <View style={{ flex: 1 }}>
            <IpaText textAlign="left" color={levelTheme?.accentText ?? surface.primaryAccent}>
              {ipa}
            </IpaText>
            {!!translations?.[locale] && (
              <Text style={{ fontSize: 16, color: surface.text }}>{translations[locale]}</Text>
            )}
          </View>
        </View>
      ))}
    </View>
  );
}
