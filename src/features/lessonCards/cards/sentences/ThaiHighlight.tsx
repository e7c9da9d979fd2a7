import type { StyleProp, TextStyle } from 'react-native';

import { Text } from '@/ui/text/Text';

import { segmentThaiKeywords } from './grammarText';

interface ThaiHighlightProps {
  text: string;
  accentColor: string;
  style?: StyleProp<TextStyle>;
}

/** A text in which the Thai words stand out. */
export function ThaiHighlight({ text, accentColor, style }: ThaiHighlightProps) {
  return (
    <Text style={style}>
      {segmentThaiKeywords(text).map((segment, index) =>
        segment.kind === 'plain' ? (
          segment.text
        ) : (
          <Text key={index} style={{ color: accentColor, fontWeight: '600' }}>
            {segment.text}
          </Text>
        ),
      )}
    </Text>
  );
}
