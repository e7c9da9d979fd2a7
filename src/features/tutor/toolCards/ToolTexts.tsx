import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

import { NativeSelectableTextView } from '@/platform/selectableText/selectableText';
import { Text } from '@/ui/text/Text';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { useTextMenuAction, useTextMenuLabels } from '@/ui/thai/textActions';
import { THAI_FONT_FAMILY, thaiWeightOf, useThaiFontStore } from '@/ui/thai/thaiFontStore';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const DEFAULT_FONT_SIZE = 14;

interface ToolTextProps {
  style?: StyleProp<TextStyle>;
  /** 0 for no limit */
  numberOfLines?: number;
}

/** Thai that can be looked up and handed to Tiko as a question. */
export function ToolThaiText({ text, style, numberOfLines = 0 }: ToolTextProps & { text: string }) {
  const { surface } = useAppTheme();
  const { fontSize = DEFAULT_FONT_SIZE, color, fontWeight } = StyleSheet.flatten(style) ?? {};
  return (
    <SelectableThaiText
      text={text}
      fontSize={fontSize}
      color={typeof color === 'string' ? color : surface.text}
      weight={thaiWeightOf(fontWeight)}
      numberOfLines={numberOfLines}
    />
  );
}

/** Text in the learner's language, which may quote Thai. */
export function ToolCopyableText({
  children,
  style,
  numberOfLines = 0,
}: ToolTextProps & { children: string }) {
  const { surface } = useAppTheme();
  const fontStyle = useThaiFontStore((state) => state.fontStyle);
  const { copy, dictionary, cancel } = useTextMenuLabels();
  const onMenuAction = useTextMenuAction(children);
  const { fontSize = DEFAULT_FONT_SIZE, ...given } = StyleSheet.flatten(style) ?? {};
  const {
    lineHeight = Math.ceil(fontSize * 1.5),
    color = surface.text,
    fontWeight,
    fontStyle: slant,
  } = given;
  if (!NativeSelectableTextView) {
    return (
      <Text
        selectable
        numberOfLines={numberOfLines || undefined}
        style={{ ...given, fontSize, lineHeight, color }}
      >
        {children}
      </Text>
    );
  }
  return (
    <NativeSelectableTextView
      text={children}
      fontFamily={THAI_FONT_FAMILY[fontStyle].regular}
      fontSize={fontSize}
      lineHeight={lineHeight}
      fontWeight={fontWeight}
      fontStyle={slant}
      color={color}
      numberOfLines={numberOfLines}
      style={[given, numberOfLines === 1 ? { alignSelf: 'flex-start' } : { width: '100%' }]}
      menuLabels={{ copy, dictionary, cancel }}
      onMenuAction={onMenuAction}
    />
  );
}
