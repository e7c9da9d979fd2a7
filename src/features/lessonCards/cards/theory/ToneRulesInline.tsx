import { StyleSheet, View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { TONE_ROWS, toneRowCopy } from '@/features/courseContent/texts/toneRows';
import { CardExplanation } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { HeroThai, type HeroThaiSize } from '@/features/lessonKit/frame/HeroText';
import { SplitHeroFit } from '@/features/lessonKit/frame/SplitHeroFit';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { thaiDisplayForm } from '@/ui/thai/glyphRules';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { FinishButton } from '../FinishButton';

type TheoryProps = Pick<CourseV3CardProps, 'locale' | 'levelTheme' | 'onComplete'>;

/** The five tones on one syllable. */
export function ToneRulesInline(props: TheoryProps) {
  const { locale, levelTheme } = props;
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  return (
    <CardShell
      kind="theory"
      locale={locale}
      heroTitle={texts.theoryToneTitle}
      hero={<ToneRulesHero />}
      heroSplitOnly
      footer={<FinishButton {...props} />}
    >
      <CardExplanation>{texts.theoryToneIntro}</CardExplanation>
      <View>
        {TONE_ROWS.map((row, index) => (
          <ToneRow
            key={row.toneKey}
            row={row}
            isFirst={index === 0}
            locale={locale}
            ipaColor={levelTheme.primary}
          />
        ))}
      </View>
      <Text style={{ fontSize: 12, lineHeight: 18, color: surface.mutedText }}>
        {texts.theoryToneFootnote}
      </Text>
    </CardShell>
  );
}

interface ToneRowProps {
  row: (typeof TONE_ROWS)[number];
  isFirst: boolean;
  locale: TheoryProps['locale'];
  ipaColor: string;
}

function ToneRow({ row, isFirst, locale, ipaColor }: ToneRowProps) {
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  const { toneKey, mark, markName, syllable, ipa } = row;
  const { tone, hint } = toneRowCopy(texts, toneKey);
  const small = { fontSize: 12, color: surface.mutedText };
  return (
    <View
      testID={`course-v3-theory-tone-${toneKey}`}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        paddingVertical: 4,
        borderTopWidth: isFirst ? 0 : StyleSheet.hairlineWidth,
        borderTopColor: surface.border,
      }}
    >
      <ThaiRNText style={{ width: 96, fontSize: 30, color: surface.text }}>{syllable}</ThaiRNText>
      <IpaText textAlign="left" color={ipaColor} style={{ width: 64 }}>
        {ipa}
      </IpaText>
      <View style={{ flex: 1 }}>
        <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>
          {tone}
          <Text style={{ fontWeight: '400', color: surface.mutedText }}>{`  ${hint}`}</Text>
        </Text>
        {markName === '' ? (
          <Text style={small}>{texts.theoryToneNone}</Text>
        ) : (
          <ThaiRNText style={[small, { marginLeft: -3 }]}>
            {`${markName} ( ${thaiDisplayForm(mark)} )`}
          </ThaiRNText>
        )}
      </View>
    </View>
  );
}

const HERO_TIERS = {
  full: { size: 'letterSplit', cellHeight: 80 },
  letter: { size: 'letter', cellHeight: 80 },
  compact: { size: 'letter', cellHeight: 64 },
  min: { size: 'xl', cellHeight: 64 },
} satisfies Record<string, { size: HeroThaiSize; cellHeight: number }>;

type HeroTier = keyof typeof HERO_TIERS;

export function ToneRulesHero() {
  return (
    <SplitHeroFit<HeroTier>
      testID="course-v3-theory-tone-hero"
      tiers={['full', 'letter', 'compact', 'min']}
      unsplit="full"
      render={(tier) => <ToneRulesHeroBody tier={tier} />}
    />
  );
}

export function ToneRulesHeroBody({ tier }: { tier: HeroTier }) {
  const { isDark } = useAppTheme();
  const { on } = useTonal();
  const { size, cellHeight } = HERO_TIERS[tier];
  const [base, ...marked] = TONE_ROWS;
  return (
    <View style={{ gap: 16 }}>
      <HeroThai text={base.syllable} size={size} />
      <View testID="course-v3-theory-tone-marks" style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
        {marked.map(({ toneKey, mark }) => (
          <View
            key={toneKey}
            style={{
              minWidth: 64,
              height: cellHeight,
              alignItems: 'center',
              justifyContent: 'center',
              borderRadius: 12,
              backgroundColor: hexToRgba(on, ON_ALPHA.track),
            }}
          >
            <ThaiRNText style={{ fontSize: 32, fontWeight: isDark ? '400' : '500', color: on }}>
              {thaiDisplayForm(mark)}
            </ThaiRNText>
          </View>
        ))}
      </View>
    </View>
  );
}
