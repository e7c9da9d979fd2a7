import { type ComponentProps, type ReactNode, useRef, useState } from 'react';
import { Animated, View, type ViewProps } from 'react-native';
import { Path, Polyline, Svg } from 'react-native-svg';

import { useQuestionAnswerSpace } from '@/features/lessonKit/frame/questionLayout';
import type { Point } from '@/platform/gestures/types';
import { useHeldTouch } from '@/platform/gestures/useHeldTouch';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useScrollLockWhile } from '../useScrollLockWhile';
import type { ParsedStrokeSvg } from './strokeSvg';
import type { StrokeAttempt } from './useWritingAttempts';
import { parseViewBox, toViewBox } from './writingValidation';

const LARGEST_SIDE = 280;
const SMALLEST_SIDE = 96;

interface WritingCanvasBoxProps {
  hasFailed: boolean;
  shakeStyle: ComponentProps<typeof Animated.View>['style'];
  children: ReactNode;
}

/** A square as large as what the answer pane has left once everything else in it has its room. */
export function WritingCanvasBox({ hasFailed, shakeStyle, children }: WritingCanvasBoxProps) {
  const { surface } = useAppTheme();
  const space = useQuestionAnswerSpace();
  const [height, setHeight] = useState(0);
  const available = space?.available ?? null;
  const side =
    !space || available === null || height === 0
      ? LARGEST_SIDE
      : Math.max(SMALLEST_SIDE, Math.min(LARGEST_SIDE, available - (space.used - height)));
  return (
    <Animated.View
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[
        {
          width: side,
          height: side,
          alignSelf: 'center',
          overflow: 'hidden',
          borderRadius: 24,
          borderWidth: 1.5,
          borderColor: hasFailed ? surface.destructive : surface.border,
          backgroundColor: surface.cardBackground,
        },
        shakeStyle,
      ]}
    >
      {children}
    </Animated.View>
  );
}

interface WritingCanvasProps {
  strokes: ParsedStrokeSvg;
  letter: string;
  attempts: (StrokeAttempt | null)[];
  activeIndex: number;
  inkColor: string;
  /** Whether a stroke may begin. */
  isOpen: boolean;
  onStroke: (points: Point[]) => void;
  shakeStyle: WritingCanvasBoxProps['shakeStyle'];
  canvasProps: ViewProps;
}

/** The learner writes over a faint picture of the letter. */
export function WritingCanvas({
  strokes,
  letter,
  attempts,
  activeIndex,
  inkColor,
  isOpen,
  onStroke,
  shakeStyle,
  canvasProps,
}: WritingCanvasProps) {
  const { surface } = useAppTheme();
  const [size, setSize] = useState({ width: LARGEST_SIDE, height: LARGEST_SIDE });
  // Points arrive faster than the canvas is drawn.
  const stroke = useRef<Point[] | null>(null);
  const [live, setLive] = useState<Point[] | null>(null);
  useScrollLockWhile(live !== null);

  const box = parseViewBox(strokes.viewBox);
  const show = (points: Point[] | null) => {
    stroke.current = points;
    setLive(points);
  };
  const abortStroke = () => show(null);
  const finishStroke = () => {
    const points = stroke.current;
    show(null);
    if (points) onStroke(points);
  };
  const touch = useHeldTouch({
    accepts: () => true,
    onStart(at) {
      if (isOpen) show([toViewBox(at, size, box)]);
    },
    onMove(at) {
      if (isOpen && stroke.current) show([...stroke.current, toViewBox(at, size, box)]);
    },
    onEnd: (taken) => (taken ? abortStroke() : finishStroke()),
  });

  const hasFailed = attempts[activeIndex]?.result === 'failed';
  const templateColor = (index: number) => {
    if (attempts[index]?.result === 'passed') return inkColor;
    return hexToRgba(surface.text, index === activeIndex ? 0.28 : 0.1);
  };
  return (
    <WritingCanvasBox hasFailed={hasFailed} shakeStyle={shakeStyle}>
      <View
        {...touch}
        {...canvasProps}
        testID="course-v3-writing-canvas"
        accessibilityLabel={letter}
        role="img"
        onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
        style={[touch.style, { flex: 1 }]}
      >
        <Svg
          width="100%"
          height="100%"
          viewBox={`${box.x} ${box.y} ${box.width} ${box.height}`}
          // So that the ink stays under the finger in any view box.
          preserveAspectRatio="none"
          pointerEvents="none"
        >
          {strokes.paths.map((path, index) => (
            <Path key={index} d={path} strokeWidth={3.5} stroke={templateColor(index)} {...PEN} />
          ))}
          {attempts.map(
            (attempt, index) =>
              attempt && (
                <Ink
                  key={index}
                  points={attempt.ink}
                  color={attempt.result === 'failed' ? surface.destructive : inkColor}
                  opacity={0.7}
                />
              ),
          )}
          {live && <Ink points={live} color={surface.text} />}
        </Svg>
      </View>
    </WritingCanvasBox>
  );
}

const PEN = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

interface InkProps {
  points: Point[];
  color: string;
  opacity?: number;
}

function Ink({ points, color, opacity }: InkProps) {
  if (points.length < 2) return null;
  return (
    <Polyline
      points={points.map(({ x, y }) => `${x},${y}`).join(' ')}
      strokeWidth={3}
      stroke={color}
      strokeOpacity={opacity}
      {...PEN}
    />
  );
}
