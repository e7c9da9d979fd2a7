import { StyleSheet, View } from 'react-native';

import { requireEntity } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseV3GrammarPoint, LocaleV3 } from '@/features/courseContent/types';
import { SelectableProse } from '@/features/lessonKit/blocks/SelectableProse';
import { SectionLabel, SheetDivider } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { useCardSplitFrame } from '@/features/lessonKit/frame/questionLayout';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { FinishButton } from '../FinishButton';
import { unitName } from '../unitName';
import { splitFormulaCards, splitRulePoints } from './grammarText';
import { SpokenExample } from './SpokenExample';
import { ThaiHighlight } from './ThaiHighlight';

/** A grammar point: its formulas and rules, and sentences that follow them. */
export function GrammarCard(props: CourseV3CardProps<'grammar'>) {
  const { card, unit, locale, levelTheme } = props;
  const { grammarPointId } = card;
  const { surface } = useAppTheme();
  const isSplit = useCardSplitFrame() !== null;
  const point = requireEntity(
    unit.grammarPoints?.find(({ id }) => id === grammarPointId),
    'grammar card grammarPointId 未命中语法点池',
    { grammarPointId, unit: unitName(unit) },
  );
  const lead = <GrammarLead point={point} locale={locale} accentColor={levelTheme.accentText} />;
  return (
    <CardShell
      kind="grammar"
      locale={locale}
      heroTitle={point.titles[locale]}
      splitLead={isSplit && lead}
      footer={<FinishButton {...props} />}
    >
      {!isSplit && lead}
      {point.examples.length > 0 && (
        <View>
          {point.examples.map((example, index) => (
            <View
              key={index}
              style={{
                paddingVertical: 12,
                borderTopWidth: isSplit && index === 0 ? 0 : StyleSheet.hairlineWidth,
                borderTopColor: surface.border,
              }}
            >
              <SpokenExample example={example} locale={locale} levelTheme={levelTheme} thaiSize={18} />
            </View>
          ))}
        </View>
      )}
    </CardShell>
  );
}

interface GrammarLeadProps {
  point: CourseV3GrammarPoint;
  locale: LocaleV3;
  accentColor: string;
}

function GrammarLead({ point, locale, accentColor }: GrammarLeadProps) {
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  const formulas = splitFormulaCards(point.formulas?.[locale] ?? '');
  const rules = splitRulePoints(point.rules[locale] ?? '');
  return (
    <>
      {formulas.length > 0 && (
        <View style={{ gap: 8 }}>
          {formulas.map((formula, index) => (
            <View
              key={index}
              testID={index === 0 ? 'course-v3-grammar-formula-main' : undefined}
              style={{
                flexDirection: 'row',
                alignItems: 'center',
                gap: 8,
                paddingHorizontal: 14,
                paddingVertical: 12,
                borderRadius: 16,
                backgroundColor: surface.muted,
              }}
            >
              {index === 0 && <StatusBadge surface="card" label={texts.mainFormula} />}
              <ThaiHighlight
                text={formula}
                accentColor={accentColor}
                style={{ flex: 1, fontSize: 15, lineHeight: 22, color: surface.text }}
              />
            </View>
          ))}
        </View>
      )}
      {rules.length > 0 && (
        <View>
          {rules.map((rule, index) => (
            <View
              key={index}
              style={{
                flexDirection: 'row',
                gap: 12,
                paddingVertical: 12,
                borderTopWidth: index > 0 ? StyleSheet.hairlineWidth : 0,
                borderTopColor: surface.border,
              }}
            >
              <Text
                style={{ fontSize: 14, lineHeight: 24, fontWeight: '600', color: surface.mutedForeground }}
              >
                {index + 1}
              </Text>
              <ThaiHighlight
                text={rule}
                accentColor={accentColor}
                style={{ flex: 1, fontSize: 16, lineHeight: 24, color: surface.text }}
              />
            </View>
          ))}
        </View>
      )}
      {!!point.contrasts?.[locale] && (
        <>
          <SheetDivider />
          <View style={{ gap: 4 }}>
            <SectionLabel>{texts.contrast}</SectionLabel>
            <SelectableProse
              text={point.contrasts[locale]}
              fontSize={14}
              lineHeight={24}
              color={surface.text}
              textAlign="left"
            />
          </View>
        </>
      )}
    </>
  );
}
