/** Large type for heroes. Takes its colour from the block around it. */
import { type ReactNode, use } from 'react';
import { type TextStyle, View } from 'react-native';

import { partTestID } from '@/ui/layout/testIds';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { DISPLAY_NUMBER_MAX_FONT_SCALE, displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { fitSingleLine, ThaiSingleLineMeasure, useFitSingleLineFontSize } from '@/ui/thai/fitSingleLine';
import { IpaText } from '@/ui/thai/IpaText';
import { SELECTABLE_THAI_MAX_FONT_SCALE, SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { HeroThaiInlineContext, useHeroCompactType, useReportInlineOverflow } from './heroContexts';
import { useAnswersBeside } from './questionLayout';

interface TypeSize {
  fontSize: number;
  lineHeight: number;
}

const HERO_THAI_SIZES = {
  letterSplit: { fontSize: 180, lineHeight: 225 },
  letter: { fontSize: 128, lineHeight: 160 },
  xl: displayTypography.thaiXl,
  lg: displayTypography.thaiLg,
  md: displayTypography.thaiMd,
  sm: displayTypography.thaiSm,
  sentence: { fontSize: 34, lineHeight: 42.5 },
} satisfies Record<string, TypeSize>;

export type HeroThaiSize = keyof typeof HERO_THAI_SIZES;

const COMPACT_SIZE: Partial<Record<HeroThaiSize, HeroThaiSize>> = { xl: 'lg', lg: 'md', md: 'sm' };

/** Beside the answers. */
const SIZE_BESIDE: typeof COMPACT_SIZE = { xl: 'md', lg: 'sm', md: 'sm' };

/** How many times the room beside the audio buttons a text may take before they move below it. */
const THAI_WIDTH_LIMIT = 1.6;
const TITLE_WIDTH_LIMIT = 1.8;

interface HeroThaiProps {
  text: string;
  size: HeroThaiSize;
  /** Shrinks to stay on one line. */
  fit?: boolean;
  /** How small it may get. */
  minFontSize?: number;
  testID?: string;
}

export function HeroThai({
  text,
  size,
  fit = false,
  minFontSize = displayTypography.thaiSm.fontSize,
  testID,
}: HeroThaiProps) {
  const { isDark } = useAppTheme();
  const { on } = useTonal();
  const inline = use(HeroThaiInlineContext);
  const isCompact = useHeroCompactType();
  const smaller = useAnswersBeside() ? SIZE_BESIDE : COMPACT_SIZE;
  const base: TypeSize = HERO_THAI_SIZES[(isCompact && smaller[size]) || size];
  const smallest = Math.min(minFontSize, base.fontSize);
  const line = useFitSingleLineFontSize(text, base.fontSize, smallest);

  const { naturalWidth } = line;
  const inlineWidth = inline?.inlineWidth ?? 0;
  const isTooWide = fit
    ? naturalWidth > 0 && fitSingleLine(inlineWidth, naturalWidth, base.fontSize, smallest).overflowsAtMin
    : inline?.limitLines === true && naturalWidth > (inline.oneLine ? 1 : THAI_WIDTH_LIMIT) * inlineWidth;
  useReportInlineOverflow(inlineWidth > 0 && isTooWide);

  const fontSize = fit ? line.fontSize : base.fontSize;
  const thai = (
    <SelectableThaiText
      text={text}
      testID={testID}
      color={on}
      weight={isDark ? 'medium' : 'semibold'}
      textAlign="left"
      numberOfLines={0}
      style={{ fontSize, lineHeight: (base.lineHeight * fontSize) / base.fontSize }}
    />
  );
  const measure = (
    <ThaiSingleLineMeasure
      text={text}
      testID={partTestID(testID, '-measure')}
      maxFontSizeMultiplier={SELECTABLE_THAI_MAX_FONT_SCALE}
      onLayout={line.onNaturalLayout}
      style={{ fontSize: base.fontSize, fontWeight: isDark ? '500' : '600' }}
    />
  );
  if (fit) {
    return (
      <View
        testID={partTestID(testID, '-fit')}
        onLayout={line.onAvailableLayout}
        style={{ alignSelf: 'stretch' }}
      >
        {measure}
        {thai}
      </View>
    );
  }
  return (
    <>
      {inline?.limitLines && measure}
      {thai}
    </>
  );
}

interface HeroTitleProps {
  children: string;
  testID?: string;
}

export function HeroTitle({ children, testID }: HeroTitleProps) {
  const { on } = useTonal();
  const inline = use(HeroThaiInlineContext);
  const type = useHeroCompactType() ? displayTypography.titleCompact : displayTypography.title;
  const { naturalWidth, onNaturalLayout } = useFitSingleLineFontSize(children, type.fontSize, type.fontSize);
  const inlineWidth = inline?.inlineWidth ?? 0;
  const limitLines = inline?.limitLines === true;
  useReportInlineOverflow(
    limitLines && inlineWidth > 0 && naturalWidth > (inline.oneLine ? 1 : TITLE_WIDTH_LIMIT) * inlineWidth,
  );
  const style = type as TextStyle;
  return (
    <>
      {limitLines && (
        <ThaiSingleLineMeasure
          plain
          text={children}
          testID={partTestID(testID, '-measure')}
          maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
          onLayout={onNaturalLayout}
          style={style}
        />
      )}
      <Text
        testID={testID}
        accessibilityRole="header"
        maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
        style={[style, { color: on }]}
      >
        {children}
      </Text>
    </>
  );
}

export function HeroIpa({ children, testID }: { children?: string | null; testID?: string }) {
  const { on } = useTonal();
  return (
    <IpaText testID={testID} fontSize={16} textAlign="left" color={hexToRgba(on, ON_ALPHA.secondary)}>
      {children}
    </IpaText>
  );
}

export function HeroCaption({ children }: { children?: ReactNode }) {
  const { on } = useTonal();
  return (
    <Text style={{ fontSize: 14, lineHeight: 20, color: hexToRgba(on, ON_ALPHA.secondary) }}>{children}</Text>
  );
}
