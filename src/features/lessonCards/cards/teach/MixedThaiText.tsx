import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';

import { Text } from '@/ui/text/Text';
import { THAI_FONT_FAMILY, type ThaiFontWeight, useThaiFontStore } from '@/ui/thai/thaiFontStore';
import { THAI_LINE_HEIGHT_RATIO } from '@/ui/thai/ThaiRNText';

import { segmentThaiRuns } from './cardSamples';

interface MixedThaiTextProps {
  text: string;
  /** Of the Thai. */
  weight: ThaiFontWeight;
  style: StyleProp<TextStyle>;
  numberOfLines?: number;
}

/** A text with Thai words in it, which get the learner's Thai face and room for their marks. */
export function MixedThaiText({ text, weight, style, numberOfLines }: MixedThaiTextProps) {
  const fontStyle = useThaiFontStore((state) => state.fontStyle);
  const runs = segmentThaiRuns(text);
  if (!runs.some(({ thai }) => thai)) {
    return (
      <Text numberOfLines={numberOfLines} style={style}>
        {text}
      </Text>
    );
  }
  const { fontSize = 16 } = StyleSheet.flatten(style);
  return (
    <Text
      numberOfLines={numberOfLines}
      style={[style, { lineHeight: Math.ceil(fontSize * THAI_LINE_HEIGHT_RATIO) }]}
    >
      {runs.map((run, index) =>
        run.thai ? (
          <Text key={index} style={{ fontFamily: THAI_FONT_FAMILY[fontStyle][weight], fontWeight: 'normal' }}>
            {run.text}
          </Text>
        ) : (
          run.text
        ),
      )}
    </Text>
  );
}
