import { Fragment } from 'react';
import { View, type ViewStyle } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { SpokenTextV3 } from '@/features/courseContent/types';
import { CardExplanation } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { HeroIpa, HeroThai } from '@/features/lessonKit/frame/HeroText';
import { useInCardSplit } from '@/features/lessonKit/frame/questionLayout';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { thaiDisplayForm, thaiLetterDisplayForm } from '@/ui/thai/glyphRules';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { FinishButton } from '../FinishButton';
import { derivePartsFromPosition, type VowelParts } from './vowelParts';
import { VowelSound } from './VowelSound';

const ANY_CONSONANT = 'อ';

/** Where a vowel is written around its consonant. */
export function VowelPositionCard(props: CourseV3CardProps<'vowel_position'>) {
  const { card, locale } = props;
  const { surface } = useAppTheme();
  const { vowel, position, sound, sample, explanation, anchorConsonant = ANY_CONSONANT } = card;
  const parts = card.parts ?? derivePartsFromPosition(vowel, position);
  return (
    <CardShell
      kind="vowel_position"
      locale={locale}
      hero={
        <View style={{ gap: 16 }}>
          {sample && <HeroSample sample={sample} translation={sample.translations[locale]} />}
          <HeroParts parts={parts} anchor={anchorConsonant} />
        </View>
      }
      heroBottom={<VowelSound vowel={vowel} sound={sound} locale={locale} />}
      footer={<FinishButton {...props} />}
    >
      <View style={{ flexDirection: 'row', gap: 16 }}>
        <PositionGrid parts={parts} anchor={anchorConsonant} />
        <View style={{ flex: 1, gap: 8 }}>
          <Text
            testID="course-v3-vowel-position-badge"
            style={{ fontSize: 14, fontWeight: '600', color: surface.text }}
          >
            {chromeV3(locale).vowelPositionBadge(thaiLetterDisplayForm(vowel), position)}
          </Text>
          <CardExplanation>{explanation?.[locale]}</CardExplanation>
        </View>
      </View>
    </CardShell>
  );
}

// On the hero

export function HeroSample({ sample, translation }: { sample: SpokenTextV3; translation?: string }) {
  const { on } = useTonal();
  const isSplit = useInCardSplit();
  return (
    <View style={{ gap: 4 }}>
      <HeroThai text={sample.thai} size={isSplit ? 'xl' : 'lg'} fit />
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
        <HeroIpa>{sample.ipa}</HeroIpa>
        {!!translation && (
          <Text
            numberOfLines={1}
            style={{ flexShrink: 1, fontSize: 16, color: hexToRgba(on, ON_ALPHA.secondary) }}
          >
            {`· ${translation}`}
          </Text>
        )}
      </View>
    </View>
  );
}

export function HeroParts({ parts, anchor }: { parts: VowelParts; anchor: string }) {
  const { on } = useTonal();
  const { left, above, below, right } = parts;
  const chips = [
    { place: 'left', text: left },
    { place: 'anchor', text: anchor },
    { place: 'above', text: above && thaiDisplayForm(above) },
    { place: 'below', text: below && thaiDisplayForm(below) },
    { place: 'right', text: right },
  ].filter(({ text }) => !!text);
  return (
    <View
      testID="course-v3-vowel-position-parts"
      style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 }}
    >
      {chips.map(({ place, text }, index) => (
        <Fragment key={place}>
          {index > 0 && <Text style={{ fontSize: 14, color: hexToRgba(on, ON_ALPHA.label) }}>+</Text>}
          <PartChip text={text!} isAnchor={place === 'anchor'} />
        </Fragment>
      ))}
    </View>
  );
}

function PartChip({ text, isAnchor }: { text: string; isAnchor: boolean }) {
  const { isDark } = useAppTheme();
  const { on } = useTonal();
  const isSplit = useInCardSplit();
  const padding: ViewStyle = isSplit
    ? { paddingHorizontal: 16, paddingVertical: isAnchor ? 14.5 : 16 }
    : { paddingHorizontal: 12, paddingVertical: isAnchor ? 2 : 4 };
  return (
    <View
      style={[
        { borderRadius: 12 },
        padding,
        isAnchor ? { borderWidth: 1.5, borderColor: on } : { backgroundColor: hexToRgba(on, ON_ALPHA.track) },
      ]}
    >
      <ThaiRNText style={{ fontSize: isSplit ? 32 : 24, fontWeight: isDark ? '400' : '500', color: on }}>
        {text}
      </ThaiRNText>
    </View>
  );
}

// On the sheet

const CELL: ViewStyle = { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 12 };

function PositionGrid({ parts, anchor }: { parts: VowelParts; anchor: string }) {
  const part = (text: string | undefined) => (text ? <VowelCell content={text} /> : <EmptyCell />);
  const row: ViewStyle = { flex: 1, flexDirection: 'row', gap: 8 };
  return (
    <View testID="course-v3-vowel-position-grid" style={{ width: 144, height: 144, gap: 8 }}>
      <View style={row}>
        <EmptyCell />
        {part(parts.above)}
        <EmptyCell />
      </View>
      <View style={row}>
        {part(parts.left)}
        <AnchorCell anchor={anchor} />
        {part(parts.right)}
      </View>
      <View style={row}>
        <EmptyCell />
        {part(parts.below)}
        <EmptyCell />
      </View>
    </View>
  );
}

export function VowelCell({ content }: { content: string }) {
  const { surface } = useAppTheme();
  return (
    <View
      style={[
        CELL,
        {
          borderWidth: 1.5,
          borderStyle: 'dashed',
          borderColor: surface.text,
          backgroundColor: surface.muted,
        },
      ]}
    >
      <ThaiRNText style={{ fontSize: 24, color: surface.text }}>{thaiDisplayForm(content)}</ThaiRNText>
    </View>
  );
}

export function AnchorCell({ anchor }: { anchor: string }) {
  const { surface } = useAppTheme();
  return (
    <View style={[CELL, { backgroundColor: surface.appBackground }]}>
      <ThaiRNText style={{ fontSize: 24, color: surface.text }}>{anchor}</ThaiRNText>
    </View>
  );
}

export function EmptyCell() {
  const { surface } = useAppTheme();
  return <View style={[CELL, { borderWidth: 1, borderStyle: 'dashed', borderColor: surface.border }]} />;
}
