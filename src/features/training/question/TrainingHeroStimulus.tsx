import type { ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';

import { hasNode } from '@/ui/hasNode';
import { type Size, useMeasuredSize } from '@/ui/layout/useMeasuredSize';

const ROW_GAP = 12;
const AUDIO_GAP = 16;
const NOT_MEASURED: Size = { width: 0, height: 0 };

interface TrainingHeroStimulusProps {
  /** What the question is about, mostly a Thai text. */
  before?: ReactNode;
  /** Below it: a transcription, or places for the answer. */
  after?: ReactNode;
  /** A play button. */
  audio: ReactNode;
  /** What the button stands beside. Without it, the button stands below the rows. */
  audioBeside?: 'all' | 'before' | 'after';
  testID?: string;
}

/** The middle of a question's hero: one or two rows, and the sound beside or below them. */
export function TrainingHeroStimulus({
  before,
  after,
  audio,
  audioBeside,
  testID,
}: TrainingHeroStimulusProps) {
  const block = useMeasuredSize();
  const beforeRow = useMeasuredSize();
  const afterRow = useMeasuredSize();
  const button = useMeasuredSize();
  const hasBefore = hasNode(before);
  const hasAfter = hasNode(after);
  const isAlone = !hasBefore && !hasAfter;
  const { width: buttonWidth, height: buttonHeight } = button.size ?? NOT_MEASURED;

  /** Keeps the button's place free, at the right end. */
  const room: ViewStyle = {
    paddingRight: buttonWidth + AUDIO_GAP,
    minHeight: buttonHeight,
    justifyContent: 'center',
  };
  const middleOf = ({ size }: { size: Size | null }) =>
    Math.max(0, ((size ?? NOT_MEASURED).height - buttonHeight) / 2);
  const places: Record<NonNullable<typeof audioBeside>, ViewStyle> = {
    all: { top: middleOf(block) },
    before: { top: middleOf(beforeRow) },
    after: { bottom: middleOf(afterRow) },
  };
  let buttonPlace: ViewStyle = { alignSelf: isAlone ? 'flex-start' : 'center' };
  if (!isAlone && audioBeside) buttonPlace = { position: 'absolute', right: 0, ...places[audioBeside] };

  return (
    <View
      testID={testID}
      onLayout={block.onLayout}
      style={[{ alignSelf: 'stretch', gap: ROW_GAP }, !isAlone && audioBeside === 'all' && room]}
    >
      {hasBefore && (
        <View
          testID="training-hero-before"
          onLayout={beforeRow.onLayout}
          style={audioBeside === 'before' && room}
        >
          {before}
        </View>
      )}
      {hasAfter && (
        <View
          testID="training-hero-after"
          onLayout={afterRow.onLayout}
          style={audioBeside === 'after' && room}
        >
          {after}
        </View>
      )}
      <View testID="training-hero-audio" onLayout={button.onLayout} style={buttonPlace}>
        {audio}
      </View>
    </View>
  );
}
