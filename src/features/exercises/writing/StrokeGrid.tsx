import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, View, type ViewStyle } from 'react-native';
import { Path, Svg, Text as SvgText } from 'react-native-svg';

import { useShortWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { hexToRgba } from '@/ui/theme/strictColors';

import { measurePathLength, type ParsedStrokeSvg } from './strokeSvg';
import { STROKE_MS, useStrokeDemo } from './useStrokeDemo';

const GRID_SIDE = { usual: 264, short: 160 };
const GUIDE_INSET = 16;
const DRAWING_INSET = 12;
const STROKE_WIDTH = 3.5;

/** The square on which letters are practised. */
export function StrokeGrid({ size, children }: { size?: number; children?: ReactNode }) {
  const { on } = useTonal();
  const isShortWide = useShortWideQuestion();
  const side = size ?? (isShortWide ? GRID_SIDE.short : GRID_SIDE.usual);
  const guide: ViewStyle = {
    position: 'absolute',
    backgroundColor: hexToRgba(on, ON_ALPHA.divider),
    pointerEvents: 'none',
  };
  const middle = (side - 1) / 2;
  return (
    <View
      testID="course-v3-writing-grid"
      style={{
        width: side,
        height: side,
        alignSelf: 'center',
        alignItems: 'center',
        justifyContent: 'center',
        padding: DRAWING_INSET,
        borderRadius: 16,
        backgroundColor: hexToRgba(on, ON_ALPHA.cell),
      }}
    >
      <View style={[guide, { left: GUIDE_INSET, right: GUIDE_INSET, top: middle, height: 1 }]} />
      <View style={[guide, { top: GUIDE_INSET, bottom: GUIDE_INSET, left: middle, width: 1 }]} />
      {children}
    </View>
  );
}

interface StrokeDemoProps {
  strokes: ParsedStrokeSvg;
  label: string;
  /** The letter has been written to its end. */
  onFinished: () => void;
}

/** Writes a letter on the grid. Another `key` begins anew. */
export function StrokeDemo({ strokes, label, onFinished }: StrokeDemoProps) {
  const { on } = useTonal();
  const { viewBox, paths, labels } = strokes;
  const lengths = paths.map(measurePathLength);
  // A stroke that can't be measured can't grow: then all stand there from the start.
  const isStatic = lengths.includes(null);
  const { activeStroke, isFinished } = useStrokeDemo({ strokeCount: paths.length, isStatic, onFinished });
  return (
    <Svg width="100%" height="100%" viewBox={viewBox} role="img" accessibilityLabel={label}>
      {paths.map((path, index) => (
        <Stroke
          key={index}
          d={path}
          length={lengths[index]}
          revealed={isStatic || index <= activeStroke}
          animating={!isStatic && index === activeStroke}
          color={on}
        />
      ))}
      {isFinished &&
        labels.map(({ x, y, text }, index) => (
          <SvgText key={index} x={x} y={y} fontSize={8} fontWeight="bold" fill={on}>
            {text}
          </SvgText>
        ))}
    </Svg>
  );
}

const PEN = {
  fill: 'none',
  strokeWidth: STROKE_WIDTH,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;

interface StrokeProps {
  d: string;
  /** Null when it can't be measured. */
  length: number | null;
  revealed: boolean;
  animating: boolean;
  color: string;
}

export function Stroke({ d, length, revealed, animating, color }: StrokeProps) {
  if (!revealed) return null;
  if (animating && length !== null) return <GrowingStroke d={d} length={length} color={color} />;
  return <Path d={d} stroke={color} {...PEN} />;
}

function GrowingStroke({ d, length, color }: { d: string; length: number; color: string }) {
  const drawn = useGrowth();
  return (
    <Path
      d={d}
      stroke={color}
      {...PEN}
      strokeDasharray={`${length} ${length}`}
      strokeDashoffset={length * (1 - drawn)}
    />
  );
}

/** From 0 to 1, slower towards the end. */
function useGrowth(): number {
  const [share, setShare] = useState(0);
  useEffect(() => {
    const value = new Animated.Value(0);
    value.addListener((state) => setShare(state.value));
    const growth = Animated.timing(value, {
      toValue: 1,
      duration: STROKE_MS,
      easing: Easing.out(Easing.quad),
      useNativeDriver: false,
    });
    growth.start();
    return () => {
      growth.stop();
      value.removeAllListeners();
    };
  }, []);
  return share;
}
