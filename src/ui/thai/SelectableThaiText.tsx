import { useState } from 'react';
import {
  processColor,
  type StyleProp,
  StyleSheet,
  Text,
  type TextProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { NativeSelectableTextView } from '@/platform/selectableText/selectableText';
import { TextMenu } from '@/platform/selectableText/TextMenu';
import {
  cutText,
  isInside,
  normalizeRanges,
  occurrencesOf,
  type TextRange,
  type TextSpan,
} from '@/platform/selectableText/textRanges';
import type { SelectableTextMenuEvent, TextMenuLabels } from '@/platform/selectableText/types';

import { DOTTED_CIRCLE } from './glyphRules';
import { useTextMenuAction, useTextMenuLabels } from './textActions';
import { THAI_FONT_FAMILY, type ThaiFontWeight, useThaiFontStore } from './thaiFontStore';
import { thaiLineHeight, ThaiRNText } from './ThaiRNText';

export { normalizeRanges, type TextRange, type TextSpan };

/** The native view draws at the plain size whatever the system's font size; measures of its text must do the same. */
export const SELECTABLE_THAI_MAX_FONT_SCALE: number | undefined = NativeSelectableTextView ? 1 : undefined;

const WEIGHT_NUMBERS = { regular: '400', medium: '500', semibold: '600', bold: '700' } as const;

type TextAlign = 'left' | 'center' | 'right';

/** Where a text narrower than its room stands; the start needs nothing. */
const TEXT_POSITIONS = { left: undefined, center: 'center', right: 'flex-end' } as const;

interface SelectableThaiTextProps {
  text: string;
  style?: StyleProp<TextStyle>;
  fontSize?: number;
  color?: string;
  weight?: ThaiFontWeight;
  fontFamily?: string;
  textAlign?: TextAlign;
  /** 0 for no limit */
  numberOfLines?: number;
  /** Every occurrence is highlighted, unless there are ranges. */
  highlightTarget?: string;
  highlightRanges?: TextRange[];
  highlightColor?: string;
  highlightBackground?: string;
  spans?: TextSpan[];
  underlineRanges?: TextRange[];
  testID?: string;
}

function knownAlign(align: TextStyle['textAlign']): TextAlign | undefined {
  return align === 'left' || align === 'center' || align === 'right' ? align : undefined;
}

function numericColor(color: string | undefined): number | null {
  const processed = processColor(color);
  return typeof processed === 'number' ? processed : null;
}

/** Thai text with a menu for the selected words: copy, look up, ask the tutor. */
export function SelectableThaiText(props: SelectableThaiTextProps) {
  const { text, weight = 'regular', numberOfLines, testID, spans, underlineRanges } = props;
  const { lineHeight: _, fontWeight, ...style } = StyleSheet.flatten(props.style) ?? {};
  const fontStyle = useThaiFontStore((state) => state.fontStyle);
  const labels = useTextMenuLabels();
  const onMenuAction = useTextMenuAction(text);

  const fontSize = props.fontSize ?? style.fontSize ?? 16;
  const color = props.color ?? (typeof style.color === 'string' ? style.color : undefined);
  const textAlign = props.textAlign ?? knownAlign(style.textAlign);
  const lineHeight = thaiLineHeight(fontSize);

  const givenRanges = normalizeRanges(text, props.highlightRanges);
  const match = givenRanges.length > 0 ? '' : (props.highlightTarget ?? '');

  const position = textAlign && TEXT_POSITIONS[textAlign];
  const isMultiLine = numberOfLines !== undefined && numberOfLines !== 1;
  const ownPlace: ViewStyle = {};
  if (isMultiLine) {
    ownPlace.alignSelf = style.maxWidth === undefined ? 'stretch' : (position ?? 'flex-start');
  }

  const content = NativeSelectableTextView ? (
    <NativeSelectableTextView
      text={text}
      testID={testID}
      style={[style, ownPlace]}
      fontFamily={
        props.fontFamily ?? THAI_FONT_FAMILY[text.includes(DOTTED_CIRCLE) ? 'standard' : fontStyle][weight]
      }
      fontSize={fontSize}
      lineHeight={lineHeight}
      fontStyle={style.fontStyle}
      color={color}
      textAlign={textAlign}
      numberOfLines={numberOfLines}
      highlight={
        givenRanges.length > 0 || match !== ''
          ? { match, fg: numericColor(props.highlightColor), bg: numericColor(props.highlightBackground) }
          : undefined
      }
      highlightRanges={givenRanges}
      spans={
        underlineRanges?.length
          ? [...(spans ?? []), ...underlineRanges.map(({ start, end }) => ({ start, end, underline: true }))]
          : spans
      }
      menuLabels={labels}
      onMenuAction={onMenuAction}
    />
  ) : (
    <PressableThaiText
      text={text}
      testID={testID}
      numberOfLines={numberOfLines}
      style={[
        style,
        { fontSize, lineHeight, fontWeight: fontWeight ?? WEIGHT_NUMBERS[weight] },
        color !== undefined && { color },
        textAlign && { textAlign },
        ownPlace,
      ]}
      highlighted={givenRanges.length > 0 ? givenRanges : occurrencesOf(match, text)}
      highlightStyle={{ color: props.highlightColor, backgroundColor: props.highlightBackground }}
      underlined={normalizeRanges(text, underlineRanges)}
      menuLabels={labels}
      onMenuAction={onMenuAction}
    />
  );

  if (isMultiLine || !position) return content;
  return <View style={{ width: '100%', alignItems: position }}>{content}</View>;
}

interface PressableThaiTextProps extends TextProps {
  text: string;
  highlighted: TextRange[];
  highlightStyle: TextStyle;
  underlined: TextRange[];
  menuLabels: TextMenuLabels;
  onMenuAction: (event: SelectableTextMenuEvent) => void;
}

/** For devices without the native view: nothing can be selected, and a long press offers the menu for the whole text. */
function PressableThaiText({
  text,
  highlighted,
  highlightStyle,
  underlined,
  menuLabels,
  onMenuAction,
  ...rest
}: PressableThaiTextProps) {
  const [menuAt, setMenuAt] = useState<{ x: number; y: number } | null>(null);
  const isPlain = highlighted.length === 0 && underlined.length === 0;
  return (
    <>
      <ThaiRNText
        {...rest}
        // A text that can be pressed is a link by default.
        accessibilityRole="text"
        onLongPress={({ nativeEvent }) => setMenuAt({ x: nativeEvent.pageX, y: nativeEvent.pageY })}
      >
        {isPlain
          ? text
          : cutText(text, [...highlighted, ...underlined]).map((piece) => {
              const shown = text.slice(piece.start, piece.end);
              const isHighlighted = highlighted.some((range) => isInside(piece, range));
              const isUnderlined = underlined.some((range) => isInside(piece, range));
              if (!isHighlighted && !isUnderlined) return shown;
              return (
                <Text
                  key={piece.start}
                  style={[
                    isHighlighted && highlightStyle,
                    isUnderlined && { textDecorationLine: 'underline' },
                  ]}
                >
                  {shown}
                </Text>
              );
            })}
      </ThaiRNText>
      {menuAt && (
        <TextMenu
          at={menuAt}
          selectedText=""
          wholeText={text}
          labels={menuLabels}
          onAction={onMenuAction}
          onClose={() => setMenuAt(null)}
        />
      )}
    </>
  );
}
