import { useState } from 'react';

import { fitFontSize } from '@/features/gameKit/tileText';
import { fitSingleLine, ThaiSingleLineMeasure } from '@/ui/thai/fitSingleLine';
import { IpaText, ipaLineHeight } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';

const SMALLEST_THAI = 11;
const SMALLEST_READING = 8;
/** The font of readings is narrower than the fitting reckons. */
const READING_WIDTH_RATIO = 1.25;

/** In font sizes, its sides included. */
const WIDEST_LETTER = 0.75;

interface Measure {
  text: string;
  maxSize: number;
  width: number;
}

/**
 * How wide a word is. Whoever shows it from time to time keeps this, so that it is measured once. Null for a word that
 * surely fits this room: it needn't be measured.
 */
export function useThaiMeasure(text: string, maxSize: number, room = 0) {
  const [last, setLast] = useState<Measure | null>(null);
  const mayOverflow = text.length * maxSize * WIDEST_LETTER > room;
  if (!mayOverflow) return null;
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
  // The end of a long reading would be missing.
  const readingSize = fitFontSize(ipa ?? '', {
    width: width * READING_WIDTH_RATIO,
    height: Infinity,
    maxLines: 1,
    maxSize: ipaSize(thaiSize),
    minSize: SMALLEST_READING,
  });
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
