import { Children, type ReactNode, type Ref } from 'react';
import { Platform, Text, type StyleProp, type TextProps, type TextStyle } from 'react-native';

import { IN_THAI, markThai } from '@/platform/textLanguage/textLanguage';

import { DOTTED_CIRCLE } from './glyphRules';
import { THAI_FONT_FAMILY, type ThaiFontStyle, thaiWeightOf, useThaiFontStore } from './thaiFontStore';

export const ANDROID_THAI_LINE_HEIGHT_RATIO = 1.75;
export const THAI_LINE_HEIGHT_RATIO = 1.625;
const DEFAULT_FONT_SIZE = 16;
const MAX_FONT_SCALE = 1.2;

/** "text-lg" and its like, which set a size by themselves. */
const TEXT_SIZE_CLASS = /(?:^|\s)text-(?:xs|sm|base|lg|\d*xl|\[\d+(?:\.\d+)?(?:px|rem|em)\])(?=\s|$)/;

export interface ThaiRNTextProps extends TextProps {
  className?: string;
  /** Keep the style's line height where it is larger than the one that Thai needs. */
  preserveLineHeight?: boolean;
  /** Instead of the style that the user chose. */
  fontStyleOverride?: ThaiFontStyle;
  ref?: Ref<Text>;
}

export function thaiLineHeight(fontSize: number): number {
  return Math.ceil(fontSize * ANDROID_THAI_LINE_HEIGHT_RATIO);
}

/** Letters may reach out of their line's start and end. */
function sidePadding(fontSize: number): number {
  return Math.max(3, Math.round(fontSize * 0.1));
}

/** Lines a Thai text up with other texts above or below it. */
export function alignThaiStart(fontSize: number) {
  return { marginLeft: -sidePadding(fontSize) };
}

function verticalPadding(fontSize: number, heavy: boolean): number {
  return Math.max(2, Math.round(fontSize * (heavy ? 0.1 : 0.08)));
}

/** The height of one line of `ThaiRNText`, for layouts that are sized before anything is drawn. */
export function thaiLineBoxHeight(fontSize: number, heavy: boolean): number {
  return thaiLineHeight(fontSize) + 2 * verticalPadding(fontSize, heavy);
}

const someText = (children: ReactNode, test: (text: string) => boolean) =>
  Children.toArray(children).some((child) => typeof child === 'string' && test(child));

/** Titles and questions may hold Thai, but need not. Phones' engine takes `\P{L}` in brackets for any character. */
const OTHER_LETTER = /(?![\u0E00-\u0E7F])\p{L}/u;

type StyleEntry = TextStyle & { $$css?: true };

function styleEntries(style: StyleProp<TextStyle>): StyleEntry[] {
  if (Array.isArray(style)) return style.flatMap((entry) => styleEntries(entry as StyleProp<TextStyle>));
  return style && typeof style === 'object' ? [style as StyleEntry] : [];
}

/** The text that shows Thai: in the user's chosen face, with room for the marks above and below its letters. */
export function ThaiRNText({
  className,
  preserveLineHeight = false,
  fontStyleOverride,
  maxFontSizeMultiplier = MAX_FONT_SCALE,
  style,
  ...rest
}: ThaiRNTextProps) {
  const chosenStyle = useThaiFontStore((state) => state.fontStyle);
  const showsDottedCircle = someText(rest.children, (text) => text.includes(DOTTED_CIRCLE));
  const fontStyle = showsDottedCircle ? 'standard' : (fontStyleOverride ?? chosenStyle);
  const isMixed = someText(rest.children, (text) => OTHER_LETTER.test(text));

  // On the web, class names that a wrapper has resolved arrive as marked style entries and must stay whole.
  const entries = styleEntries(style);
  const classEntries = entries.filter((entry) => entry.$$css);
  const {
    fontWeight,
    fontFamily: _,
    lineHeight,
    ...ownStyle
  } = Object.assign({}, ...entries.filter((entry) => !entry.$$css)) as TextStyle;

  const hasSize = typeof ownStyle.fontSize === 'number';
  const fontSize = hasSize ? (ownStyle.fontSize as number) : DEFAULT_FONT_SIZE;
  const classes = [className, ...classEntries.flatMap((entry) => Object.values(entry))];
  const classSetsSize =
    !hasSize && classes.some((value) => typeof value === 'string' && TEXT_SIZE_CLASS.test(value));

  const slot = thaiWeightOf(fontWeight);
  const side = sidePadding(fontSize);
  const vertical = verticalPadding(fontSize, slot !== 'regular');
  const needed = thaiLineHeight(fontSize);
  const keepsOwn = preserveLineHeight && typeof lineHeight === 'number' && lineHeight > fontSize;

  const thaiStyle: TextStyle = {
    fontFamily: THAI_FONT_FAMILY[fontStyle][slot],
    lineHeight: keepsOwn ? Math.max(lineHeight, needed) : needed,
    paddingLeft: side,
    paddingRight: side,
    paddingTop: vertical,
    paddingBottom: vertical,
    includeFontPadding: true,
  };
  if (!classSetsSize) thaiStyle.fontSize = fontSize;
  // A browser cuts surplus lines off only where what sticks out is hidden.
  if (Platform.OS !== 'web' || !rest.numberOfLines) thaiStyle.overflow = 'visible';

  return (
    <Text
      {...(isMixed ? undefined : IN_THAI)}
      {...rest}
      className={className}
      allowFontScaling
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      style={[classEntries, ownStyle, thaiStyle]}
    >
      {isMixed ? markThai(rest.children) : rest.children}
    </Text>
  );
}
