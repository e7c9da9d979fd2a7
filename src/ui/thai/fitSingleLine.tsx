/** Finds the largest size at which a headword fits on one line, by measuring it once at the maximum size. */
import { useState } from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  Text,
  type TextProps,
  type TextStyle,
  View,
} from 'react-native';

import { ThaiRNText } from './ThaiRNText';

interface SingleLineFit {
  fontSize: number;
  overflowsAtMin: boolean;
}

interface SingleLineFitState extends SingleLineFit {
  /** Both widths are known for the text of now. */
  measured: boolean;
  availableWidth: number;
  naturalWidth: number;
  /** The fit for any other width. */
  fitTo: (width: number) => SingleLineFit;
  onAvailableLayout: (event: LayoutChangeEvent) => void;
  onNaturalLayout: (event: LayoutChangeEvent) => void;
}

export function fitSingleLine(
  width: number,
  naturalWidth: number,
  maxSize: number,
  minSize: number,
): SingleLineFit {
  return {
    fontSize: Math.max(minSize, Math.min(maxSize, Math.floor((maxSize * width) / naturalWidth))),
    overflowsAtMin: (naturalWidth * minSize) / maxSize > width,
  };
}

export function useFitSingleLineFontSize(text: string, maxSize: number, minSize: number): SingleLineFitState {
  const [availableWidth, setAvailableWidth] = useState(0);
  const [natural, setNatural] = useState({ text: '', width: 0 });
  const naturalWidth = natural.text === text ? natural.width : 0;
  const measured = availableWidth > 0 && naturalWidth > 0;
  const fitTo = (width: number): SingleLineFit =>
    measured
      ? fitSingleLine(width, naturalWidth, maxSize, minSize)
      : { fontSize: maxSize, overflowsAtMin: false };
  return {
    ...fitTo(availableWidth),
    measured,
    availableWidth,
    naturalWidth,
    fitTo,
    onAvailableLayout: ({ nativeEvent }) => setAvailableWidth(nativeEvent.layout.width),
    onNaturalLayout: ({ nativeEvent }) => {
      // One more than measured, so that rounding never breaks the line.
      const width = nativeEvent.layout.width + 1;
      setNatural((last) => (last.text === text && last.width === width ? last : { text, width }));
    },
  };
}

interface ThaiSingleLineMeasureProps {
  text: string;
  /** As the text is drawn, at the maximum size. */
  style?: StyleProp<TextStyle>;
  onLayout: (event: LayoutChangeEvent) => void;
  testID?: string;
  /** For texts that aren't drawn with `ThaiRNText`. */
  plain?: boolean;
  maxFontSizeMultiplier?: TextProps['maxFontSizeMultiplier'];
}

/** Unseen, with practically endless room. */
export function ThaiSingleLineMeasure({
  text,
  style,
  onLayout,
  testID,
  plain = false,
  maxFontSizeMultiplier,
}: ThaiSingleLineMeasureProps) {
  const MeasuredText = plain ? Text : ThaiRNText;
  return (
    <View aria-hidden style={styles.holder}>
      <View style={styles.row}>
        <MeasuredText
          key={text}
          testID={testID}
          numberOfLines={1}
          maxFontSizeMultiplier={maxFontSizeMultiplier}
          onLayout={onLayout}
          style={[style, styles.text]}
        >
          {text}
        </MeasuredText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  holder: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: 0,
    height: 0,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  row: { width: 10_000, flexDirection: 'row', alignItems: 'flex-start' },
  text: { flexShrink: 0 },
});
