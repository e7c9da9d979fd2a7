import { type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, View, type ViewStyle } from 'react-native';

import { hasNode } from '@/ui/hasNode';

const ROW_GAP = 12;
const AUDIO_GAP = 16;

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

interface Size {
  width: number;
  height: number;
}

function useSize() {
  const [size, setSize] = useState<Size>({ width: 0, height: 0 });
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width, height } = nativeEvent.layout;
    setSize((last) => (last.width === width && last.height === height ? last : { width, height }));
  };
  return { size, onLayout };
}

/** The middle of a question's hero: one or two rows, and the sound beside or below them. */
export function TrainingHeroStimulus({
  before,
  after,
  audio,
  audioBeside,
  testID,
}: TrainingHeroStimulusProps) {
  const block = useSize();
  const beforeRow = useSize();
  const afterRow = useSize();
  const button = useSize();
  const hasBefore = hasNode(before);
  const hasAfter = hasNode(after);
  const isAlone = !hasBefore && !hasAfter;

  /** Keeps the button's place free, at the right end. */
  const room: ViewStyle = {
    paddingRight: button.size.width + AUDIO_GAP,
    minHeight: button.size.height,
    justifyContent: 'center',
  };
  const middleOf = ({ size }: { size: Size }) => Math.max(0, (size.height - button.size.height) / 2);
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
