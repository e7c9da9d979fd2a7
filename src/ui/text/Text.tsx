import { createContext, useContext, type Ref } from 'react';
import {
  StyleSheet,
  Text as PlatformText,
  type StyleProp,
  type TextProps,
  type TextStyle,
} from 'react-native';

import { SYSTEM_FONT } from '@/platform/fonts/systemFont';
import { markThai } from '@/platform/textLanguage/textLanguage';

const SIZES = {
  '2xs': 'text-2xs',
  xs: 'text-xs',
  sm: 'text-sm',
  md: 'text-md',
  lg: 'text-lg',
  xl: 'text-xl',
  '2xl': 'text-2xl',
  '3xl': 'text-3xl',
  '4xl': 'text-4xl',
  '5xl': 'text-5xl',
  '6xl': 'text-6xl',
};

const OWN_FONT = SYSTEM_FONT !== undefined && { fontFamily: SYSTEM_FONT };

/** A text within a text keeps its parent's colour and size unless it has its own. */
const InsideText = createContext(false);

interface Look {
  bold?: boolean;
  underline?: boolean;
  strikeThrough?: boolean;
  size?: keyof typeof SIZES;
  sub?: boolean;
  italic?: boolean;
  highlight?: boolean;
}

interface AppTextProps extends TextProps, Look {
  className?: string;
  /** One line, the rest as an ellipsis. */
  isTruncated?: boolean;
  ref?: Ref<PlatformText>;
}

const ALIGNMENTS = ['left', 'center', 'right', 'justify', 'start', 'end'];

/** Which of the base classes the caller's own replace: among utility classes the order of names decides nothing. */
function replacedBy(className: string): { size: boolean; color: boolean } {
  const own = className.split(/\s+/).flatMap((name) => (name.startsWith('text-') ? name.slice(5) : []));
  const isSize = (name: string) => Object.hasOwn(SIZES, name) || name === 'base' || /^\[\d/.test(name);
  return {
    size: own.some(isSize),
    color: own.some((name) => !isSize(name) && !ALIGNMENTS.includes(name)),
  };
}

function textClasses(look: Look, nested: boolean, className = ''): string {
  const replaced = replacedBy(className);
  const size = look.sub ? 'xs' : (look.size ?? (nested ? undefined : 'md'));
  return [
    !nested && !replaced.color && 'text-typography-900',
    size && !replaced.size && SIZES[size],
    look.bold && 'font-bold',
    look.underline && 'underline',
    look.strikeThrough && 'line-through',
    look.italic && 'italic',
    look.highlight && 'bg-warning-100',
    className,
  ]
    .filter(Boolean)
    .join(' ');
}

/** Above size 20 the platform's own line height cuts tall glyphs, so large text gets a wider one unless it sets one. */
export function fitLineHeight(style: StyleProp<TextStyle>): StyleProp<TextStyle> {
  const { fontSize, lineHeight } = StyleSheet.flatten(style) ?? {};
  if (!fontSize || fontSize <= 20 || lineHeight !== undefined) return style;
  return [style, { lineHeight: Math.ceil((fontSize * 4) / 3) }];
}

/** The app's interface text. Thai words have their own renderer. */
export function Text({
  className,
  isTruncated,
  bold,
  underline,
  strikeThrough,
  size,
  sub,
  italic,
  highlight,
  style,
  numberOfLines,
  children,
  ...rest
}: AppTextProps) {
  const nested = useContext(InsideText);
  const look = { bold, underline, strikeThrough, size, sub, italic, highlight };
  return (
    <InsideText value={true}>
      <PlatformText
        {...rest}
        numberOfLines={isTruncated ? 1 : numberOfLines}
        className={textClasses(look, nested, className)}
        style={nested ? fitLineHeight(style) : [OWN_FONT, fitLineHeight(style)]}
      >
        {markThai(children)}
      </PlatformText>
    </InsideText>
  );
}

// Bundled code loses the function's own name.
Text.displayName = 'Text';
