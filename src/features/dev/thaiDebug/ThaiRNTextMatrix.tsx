import { useEffect } from 'react';
import { useWindowDimensions, View, type LayoutChangeEvent, type TextStyle } from 'react-native';

import { Text } from '@/ui/text/Text';
import { ALL_THAI_FONT_STYLES } from '@/ui/thai/thaiFontStore';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import type { SurfaceTokens } from '@/ui/theme/surfaceTokens';

import type { AddLog } from './addLog';
import { FONT_MATRIX_TEST_STRING } from './samples';

/** The page's and the card's padding on both sides, then that of a preset's card. */
const AROUND_CARD = 64;
const AROUND_TEXT = 24;

const ROWS: { style: TextStyle; preserveLineHeight?: boolean }[] = [
  { style: { fontSize: 24 } },
  { style: { fontSize: 24, fontWeight: '700', marginTop: 6 } },
  { style: { fontSize: 28, lineHeight: 42, fontWeight: '700', marginTop: 6 }, preserveLineHeight: true },
];

const sizeText = ({ nativeEvent }: LayoutChangeEvent) =>
  `w=${nativeEvent.layout.width.toFixed(1)} h=${nativeEvent.layout.height.toFixed(1)}`;

interface MatrixProps {
  surface: SurfaceTokens;
  addLog: AddLog;
}

/** The same text in each Thai font. */
export function ThaiRNTextMatrix({ surface, addLog }: MatrixProps) {
  const { width: screen } = useWindowDimensions();
  const cardMax = Math.max(0, screen - AROUND_CARD);
  const textMax = Math.max(0, cardMax - AROUND_TEXT);
  useEffect(() => {
    const [all, card, text] = [screen, cardMax, textMax].map((width) => width.toFixed(1));
    addLog(`T8v3 dim: screen=${all} cardMax=${card} textMax=${text}`);
  }, [screen]);
  return (
    <View
      onLayout={(event) => addLog(`T8 matrix ${sizeText(event)}`)}
      style={{ gap: 12, width: cardMax, maxWidth: '100%' }}
    >
      {[...ALL_THAI_FONT_STYLES].map((preset) => (
        <View
          key={preset}
          onLayout={(event) => addLog(`T8[${preset}] card ${sizeText(event)}`)}
          style={{
            padding: 12,
            borderRadius: 14,
            borderWidth: 1,
            borderColor: surface.border,
            backgroundColor: surface.secondary,
          }}
        >
          <Text style={{ fontSize: 11, lineHeight: 16, fontWeight: '700', color: surface.mutedText }}>
            {preset}
          </Text>
          {ROWS.map(({ style, preserveLineHeight }, index) => (
            <ThaiRNText
              key={index}
              fontStyleOverride={preset}
              preserveLineHeight={preserveLineHeight}
              onLayout={(event) => addLog(`T8[${preset}] row${index + 1} ${sizeText(event)}`)}
              style={[{ flexShrink: 1, color: surface.text }, style]}
            >
              {FONT_MATRIX_TEST_STRING}
            </ThaiRNText>
          ))}
        </View>
      ))}
    </View>
  );
}
