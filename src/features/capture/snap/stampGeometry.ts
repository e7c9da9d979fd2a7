/** The shape of a postage stamp: a rectangle whose edges are bitten by half-round holes. */
import type { StampAspect } from '../types';

export const STAMP_DEFAULT_ASPECT: StampAspect = 'portrait';
export const STAMP_ASPECTS: readonly StampAspect[] = ['portrait', 'square', 'landscape'];

/** All lengths are in units of the drawing, which is scaled to the stamp's width. */
export interface StampGeometry {
  aspect: StampAspect;
  width: number;
  height: number;
  /** Height divided by width. */
  aspectRatio: number;
  /** The rectangle without its holes. */
  outerPath: string;
  topBottomPerforations: number;
  leftRightPerforations: number;
}

export const STAMP_PERFORATION_RADIUS = 2.5;
const CORNER_RADIUS = 3;

const SHORT_EDGE = { length: 111, perforations: 12 };
const LONG_EDGE = { length: 155, perforations: 18 };
const EDGES: Record<StampAspect, [across: typeof SHORT_EDGE, down: typeof SHORT_EDGE]> = {
  portrait: [SHORT_EDGE, LONG_EDGE],
  square: [SHORT_EDGE, SHORT_EDGE],
  landscape: [LONG_EDGE, SHORT_EDGE],
};

function roundedRectangle(w: number, h: number): string {
  const r = CORNER_RADIUS;
  return [
    `M${r} 0 H${w - r} Q${w} 0 ${w} ${r}`,
    `V${h - r} Q${w} ${h} ${w - r} ${h}`,
    `H${r} Q0 ${h} 0 ${h - r}`,
    `V${r} Q0 0 ${r} 0 Z`,
  ].join(' ');
}

export function getStampGeometry(aspect: StampAspect = STAMP_DEFAULT_ASPECT): StampGeometry {
  const [across, down] = EDGES[aspect];
  return {
    aspect,
    width: across.length,
    height: down.length,
    aspectRatio: down.length / across.length,
    outerPath: roundedRectangle(across.length, down.length),
    topBottomPerforations: across.perforations,
    leftRightPerforations: down.perforations,
  };
}

/** Evenly spaced, with none on a corner. */
export function edgeCenters(count: number, length: number): number[] {
  return Array.from({ length: count }, (_, index) => (length / (count + 1)) * (index + 1));
}

/** The outline with its holes, to be filled by the even-odd rule. */
export function perforatedPath(geometry: StampGeometry): string {
  const { width, height, outerPath, topBottomPerforations, leftRightPerforations } = geometry;
  const r = STAMP_PERFORATION_RADIUS;
  const arc = (sweep: 0 | 1, x: number, y: number) => `a${r} ${r} 0 0 ${sweep} ${x} ${y} Z`;
  const across = edgeCenters(topBottomPerforations, width).flatMap((x) => [
    `M${x - r} 0 ${arc(0, 2 * r, 0)}`,
    `M${x - r} ${height} ${arc(1, 2 * r, 0)}`,
  ]);
  const down = edgeCenters(leftRightPerforations, height).flatMap((y) => [
    `M0 ${y - r} ${arc(1, 0, 2 * r)}`,
    `M${width} ${y - r} ${arc(0, 0, 2 * r)}`,
  ]);
  return [outerPath, ...across, ...down].join(' ');
}

/** The stamp that stands above a result. */
export const RESULT_STAMP_WIDTH = 232;
/** From the top of the capture view to the stamp's middle, whatever its shape. */
export const RESULT_STAMP_CENTER_Y = 236;

export function getResultStampTop(aspect: StampAspect): number {
  return RESULT_STAMP_CENTER_Y - (RESULT_STAMP_WIDTH * getStampGeometry(aspect).aspectRatio) / 2;
}

interface Frame {
  width: number;
  height: number;
}

/** How far the viewfinder's middle lies below the frame's: the buttons below need more room than the header. */
export const VIEWFINDER_OFFSET = -60;
const VIEWFINDER_SHARE = 0.78;
/** Reached only in frames that are squatter than a phone: the stamp leaves room for the buttons. */
const VIEWFINDER_SHARE_OF_HEIGHT = 0.44;

export const viewfinderWidth = (frame: Frame) =>
  Math.min(frame.width * VIEWFINDER_SHARE, frame.height * VIEWFINDER_SHARE_OF_HEIGHT);

/** What of the camera's view is photographed, in points of the frame. */
export function viewfinderRect(frame: Frame, aspect: StampAspect) {
  const width = viewfinderWidth(frame);
  const height = width * getStampGeometry(aspect).aspectRatio;
  return {
    x: (frame.width - width) / 2,
    y: (frame.height - height) / 2 + VIEWFINDER_OFFSET,
    width,
    height,
  };
}
