import { useState } from 'react';

import { fitSingleLine, ThaiSingleLineMeasure } from '@/ui/thai/fitSingleLine';
import { IpaText, ipaLineHeight } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';

const SMALLEST_THAI = 11;

interface Measure {
  text: string;
  maxSize: number;
  width: number;
}

/** How wide a word is. Whoever shows it from time to time keeps this, so that it is measured once. */
export function useThaiMeasure(text: string, maxSize: number) {
  const [last, setLast] = useState<Measure | null>(null);
  const isCurrent = last?.text === text && last.maxSize === maxSize;
  return {
    naturalWidth: isCurrent ? last.width : null,
    // One more, so that rounding never breaks the line.
    onMeasured: (width: number) => setLast({ text, maxSize, width: width + 1 }),
  };
}

interface FittedThaiProps {
  text: string;
  ipa?: string;
  color: string;
  /** Of the room. */
  width: number;
  maxSize: number;
  ipaSize: (thaiSize: number) => number;
  /** null for a word that surely fits, which needn't be measured. */
  measure: ReturnType<typeof useThaiMeasure> | null;
  smallest?: number;
  measureTestID?: string;
}

/** A word on one line as large as it fits, with its reading below. */
export function FittedThai(props: FittedThaiProps) {
  const { text, ipa, color, width, maxSize, ipaSize, measure, smallest = SMALLEST_THAI } = props;
  const naturalWidth = measure?.naturalWidth ?? null;
  const thaiSize =
    naturalWidth === null ? maxSize : fitSingleLine(width, naturalWidth, maxSize, smallest).fontSize;
  const readingSize = ipaSize(thaiSize);
  return (
    <>
      {measure && (
        <ThaiSingleLineMeasure
          text={text}
          style={{ fontSize: maxSize, fontWeight: '600' }}
          maxFontSizeMultiplier={1}
          onLayout={({ nativeEvent }) => measure.onMeasured(nativeEvent.layout.width)}
          testID={props.measureTestID}
        />
      )}
      <ThaiRNText
        numberOfLines={1}
        maxFontSizeMultiplier={1}
        style={{
          fontSize: thaiSize,
          fontWeight: '600',
          color,
          // A long word would jump to its size.
          opacity: measure && naturalWidth === null ? 0 : 1,
        }}
      >
        {text}
      </ThaiRNText>
      {ipa && (
        <IpaText
          fontSize={readingSize}
          color={color}
          numberOfLines={1}
          style={{ lineHeight: ipaLineHeight(readingSize) }}
        >
          {ipa}
        </IpaText>
      )}
    </>
  );
}
