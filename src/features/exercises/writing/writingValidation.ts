import type { Point } from '@/platform/gestures/types';

import { scoreStroke, type StrokeScore, type StrokeScoreOptions } from './strokeScore';
import { samplePath } from './strokeSvg';

/** Of each stroke's latest attempt; nothing before the first. */
export type StrokeResult = 'passed' | 'failed' | null | undefined;

const SAMPLE_STEP = 3;

/** The template of each stroke, as points. */
export function sampleWritingCharacter({ strokePaths }: { strokePaths: readonly string[] }): Point[][] {
  return strokePaths.map((path) => samplePath(path, SAMPLE_STEP));
}

export function validateWritingStroke(
  drawn: readonly Point[],
  template: readonly Point[] | undefined,
  strokeIndex: number,
  options?: StrokeScoreOptions,
): { strokeIndex: number; score: StrokeScore } {
  return { strokeIndex, score: scoreStroke(drawn, template ?? [], options) };
}

/** How exactly strokes must begin and end. Letters of many strokes are drawn in more of a hurry. */
export const writingEndpointMinRadius = (strokeCount: number) => (strokeCount >= 3 ? 12 : 8);

export function isWritingCharacterComplete(results: readonly StrokeResult[], strokeCount: number): boolean {
  if (strokeCount <= 0) return false;
  return Array.from({ length: strokeCount }, (_, index) => results[index]).every(
    (result) => result === 'passed',
  );
}

interface ViewBox {
  x: number;
  y: number;
  width: number;
  height: number;
}

const FALLBACK_SIDE = 109;

export function parseViewBox(text: string): ViewBox {
  const [x, y, width, height] = text
    .trim()
    .split(/[\s,]+/)
    .map(Number);
  const placeOf = (value: number) => (Number.isFinite(value) ? value : 0);
  const sizeOf = (value: number) => (Number.isFinite(value) && value > 0 ? value : FALLBACK_SIDE);
  return { x: placeOf(x), y: placeOf(y), width: sizeOf(width), height: sizeOf(height) };
}

/** From points of the canvas to those of the template. */
export function toViewBox(point: Point, canvas: { width: number; height: number }, box: ViewBox): Point {
  if (canvas.width === 0 || canvas.height === 0) return point;
  return {
    x: box.x + (point.x / canvas.width) * box.width,
    y: box.y + (point.y / canvas.height) * box.height,
  };
}
