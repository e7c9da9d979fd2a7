import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Defs, G, Mask, Path, Rect } from 'react-native-svg';

import { useSafeAreaFrame } from '@/platform/safeArea/safeArea';
import { CAMERA_COLORS } from '@/ui/theme/palette';

import type { StampAspect } from '../types';
import { edgeCenters, getStampGeometry, STAMP_PERFORATION_RADIUS, viewfinderWidth } from './stampGeometry';

interface ScanningFrameProps {
  aspect: StampAspect;
  /** How far the window's middle lies below the frame's. */
  verticalOffset: number;
}

const CUTOUT = 'cap-scanning-stamp-cutout';

/** The window in points, with the middles of its holes. */
function scanningWindow(
  frame: { width: number; height: number },
  { aspect, verticalOffset }: ScanningFrameProps,
) {
  const geometry = getStampGeometry(aspect);
  const width = Math.round(viewfinderWidth(frame));
  const height = width * geometry.aspectRatio;
  const unit = width / geometry.width;
  const left = (frame.width - width) / 2;
  const top = (frame.height - height) / 2 + verticalOffset;
  return {
    left,
    top,
    right: left + width,
    bottom: top + height,
    width,
    height,
    cornerRadius: 3 * unit,
    holeRadius: STAMP_PERFORATION_RADIUS * unit,
    across: edgeCenters(geometry.topBottomPerforations, geometry.width).map((x) => left + x * unit),
    down: edgeCenters(geometry.leftRightPerforations, geometry.height).map((y) => top + y * unit),
  };
}

type Window = ReturnType<typeof scanningWindow>;

/** The stamp's edge in one line, clockwise from its top left corner. */
export function buildSilhouettePath(window: Window): string {
  const { left, top, right, bottom, cornerRadius: r, holeRadius: p, across, down } = window;
  const corner = (x: number, y: number) => `A${r} ${r} 0 0 1 ${x} ${y}`;
  const bite = (fromX: number, fromY: number, toX: number, toY: number) =>
    `L${fromX} ${fromY} A${p} ${p} 0 0 0 ${toX} ${toY}`;
  return [
    `M${left + r} ${top}`,
    ...across.map((x) => bite(x - p, top, x + p, top)),
    `L${right - r} ${top}`,
    corner(right, top + r),
    ...down.map((y) => bite(right, y - p, right, y + p)),
    `L${right} ${bottom - r}`,
    corner(right - r, bottom),
    ...across.toReversed().map((x) => bite(x + p, bottom, x - p, bottom)),
    `L${left + r} ${bottom}`,
    corner(left, bottom - r),
    ...down.toReversed().map((y) => bite(left, y + p, left, y - p)),
    `L${left} ${top + r}`,
    corner(left + r, top),
    'Z',
  ].join(' ');
}

/** Dims everything but a window in the shape of the stamp. */
export function ScanningFrame(props: ScanningFrameProps) {
  const frame = useSafeAreaFrame();
  const window = scanningWindow(frame, props);
  const { left, top, right, bottom, width, height, cornerRadius, holeRadius, across, down } = window;
  const holes = [
    ...across.flatMap((x) => [
      [x, top],
      [x, bottom],
    ]),
    ...down.flatMap((y) => [
      [left, y],
      [right, y],
    ]),
  ];
  const whole = { x: 0, y: 0, width: frame.width, height: frame.height };
  return (
    <View testID="cap-camera-scanning-frame" style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}>
      <Svg width={frame.width} height={frame.height}>
        <Defs>
          <Mask id={CUTOUT} maskUnits="userSpaceOnUse" {...whole}>
            <Rect {...whole} fill="white" />
            <Rect x={left} y={top} width={width} height={height} rx={cornerRadius} fill="black" />
            <G fill="white">
              {holes.map(([x, y], index) => (
                <Circle key={index} cx={x} cy={y} r={holeRadius} />
              ))}
            </G>
          </Mask>
        </Defs>
        <Rect
          {...whole}
          fill={CAMERA_COLORS.black}
          fillOpacity={CAMERA_COLORS.scanScrimOpacity}
          mask={`url(#${CUTOUT})`}
        />
        <Path
          d={buildSilhouettePath(window)}
          fill="none"
          stroke={CAMERA_COLORS.white}
          strokeOpacity={CAMERA_COLORS.scanOutlineOpacity}
          strokeWidth={1.5}
          strokeLinejoin="round"
          strokeLinecap="round"
        />
      </Svg>
    </View>
  );
}
