/** Reads how a letter is written out of its SVG text: one path a stroke, in the order of writing. */

import type { Point } from '@/platform/gestures/types';

export interface StrokeLabel extends Point {
  text: string;
}

export interface ParsedStrokeSvg {
  viewBox: string;
  /** At least one. */
  paths: string[];
  labels: StrokeLabel[];
}

export const DEFAULT_STROKE_VIEW_BOX = '0 0 109 109';

const attribute = (markup: string, name: string) =>
  new RegExp(`\\s${name}\\s*=\\s*"([^"]*)"`).exec(markup)?.[1];

/** null when there is nothing to draw. */
export function parseStrokeSvgNative(svg: string | null | undefined): ParsedStrokeSvg | null {
  if (!svg) return null;
  const paths = Array.from(
    svg.matchAll(/<path\b[^>]*>/g),
    ([tag]) => attribute(tag, 'd')?.trim() ?? '',
  ).filter(Boolean);
  if (paths.length === 0) return null;
  const labels = Array.from(svg.matchAll(/<text\b[^>]*>([\s\S]*?)<\/text>/g), ([element, content]) => ({
    x: Number(attribute(element, 'x')) || 0,
    y: Number(attribute(element, 'y')) || 0,
    text: content.replace(/<[^>]*>/g, '').trim(),
  }));
  return { viewBox: attribute(svg, 'viewBox') ?? DEFAULT_STROKE_VIEW_BOX, paths, labels };
}

/** Commands and numbers of path data, in order. */
const tokensOf = (path: string) => path.match(/[A-Za-z]|-?(?:\d+\.?\d*|\.\d+)(?:[eE][+-]?\d+)?/g) ?? [];
const isCommand = (token: string) => /^[A-Za-z]$/.test(token);

const ORIGIN: Point = { x: 0, y: 0 };
const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

/** The point at `t` of a Bézier curve with any number of control points. */
function curvePoint(points: readonly Point[], t: number): Point {
  if (points.length === 1) return points[0];
  const nearer = points.slice(1).map((end, index) => ({
    x: points[index].x + (end.x - points[index].x) * t,
    y: points[index].y + (end.y - points[index].y) * t,
  }));
  return curvePoint(nearer, t);
}

/** Points at equal steps of `t`, without the first. */
const curvePoints = (points: readonly Point[], count: number) =>
  Array.from({ length: count }, (_, index) => curvePoint(points, (index + 1) / count));

export function polylineLength(points: readonly Point[]): number {
  return points.slice(1).reduce((length, point, index) => length + distance(points[index], point), 0);
}

/** How many points a command reads. Others than these can't be measured. */
const MEASURED_POINTS: Readonly<Record<string, number | undefined>> = { M: 1, L: 1, Q: 2, C: 3, Z: 0 };
const MEASURED_CHORDS = 16;

/** The length of a stroke, or null when it has none or isn't made of moves, lines and Bézier curves. */
export function measurePathLength(path: string): number | null {
  const tokens = tokensOf(path);
  let position = 0;
  let command = '';
  let current = ORIGIN;
  let subpathStart = ORIGIN;
  let total = 0;

  while (position < tokens.length) {
    if (isCommand(tokens[position])) command = tokens[position++];
    else if (command.toUpperCase() === 'Z') {
      position++;
      continue;
    }
    const kind = command.toUpperCase();
    const pointCount = MEASURED_POINTS[kind];
    if (pointCount === undefined) return null;
    if (kind === 'Z') {
      total += distance(current, subpathStart);
      current = subpathStart;
      continue;
    }
    const base = command === kind ? ORIGIN : current;
    const points = Array.from({ length: pointCount }, () => ({
      x: base.x + Number(tokens[position++]),
      y: base.y + Number(tokens[position++]),
    }));
    if (!points.every(({ x, y }) => Number.isFinite(x) && Number.isFinite(y))) return null;
    const end = points.at(-1)!;
    if (kind === 'M') {
      subpathStart = end;
      command = command === 'M' ? 'L' : 'l';
    } else {
      const chords = kind === 'L' ? 1 : MEASURED_CHORDS;
      total += polylineLength([current, ...curvePoints([current, ...points], chords)]);
    }
    current = end;
  }
  return total > 0 ? total : null;
}

const DEFAULT_STEP = 3;
const MAX_SEGMENTS = 100_000;
/** How many numbers a command reads. Of any other the numbers are passed over one by one. */
const ARGUMENTS: Readonly<Record<string, number | undefined>> = {
  M: 2,
  L: 2,
  H: 1,
  V: 1,
  Q: 4,
  C: 6,
  S: 4,
  T: 2,
};
const FEWEST_CURVE_POINTS: Readonly<Record<string, number | undefined>> = { Q: 2, C: 3 };

/** Points along a stroke, about `step` apart. */
export function samplePath(path: string, step = DEFAULT_STEP): Point[] {
  const spacing = step > 0 ? step : DEFAULT_STEP;
  const tokens = tokensOf(path);
  const samples: Point[] = [];
  let position = 0;
  let command = '';
  let current = ORIGIN;
  let subpathStart = ORIGIN;

  /** Along a line or curve from the current point. */
  const run = (points: Point[], fewest = 1) => {
    const controls = [current, ...points];
    samples.push(...curvePoints(controls, Math.max(fewest, Math.ceil(polylineLength(controls) / spacing))));
    current = points.at(-1)!;
  };

  for (let segment = 0; segment < MAX_SEGMENTS && position < tokens.length; segment++) {
    const isNewCommand = isCommand(tokens[position]);
    if (isNewCommand) command = tokens[position++];
    const kind = command.toUpperCase();
    if (kind === 'Z' && isNewCommand) {
      run([subpathStart]);
      continue;
    }
    if (kind === 'Z' || kind === '') {
      position++;
      continue;
    }
    const count = ARGUMENTS[kind] ?? 1;
    const numbers = tokens.slice(position, position + count).map(Number);
    if (numbers.length < count) break;
    // A command without its numbers: whatever follows begins anew.
    if (numbers.some(Number.isNaN)) continue;
    position += count;

    const base = command === kind ? ORIGIN : current;
    const points: Point[] = [];
    for (let index = 0; index + 1 < numbers.length; index += 2) {
      points.push({ x: base.x + numbers[index], y: base.y + numbers[index + 1] });
    }
    if (kind === 'M') {
      [current] = points;
      subpathStart = current;
      samples.push(current);
      command = command === 'M' ? 'L' : 'l';
    } else if (kind === 'H') run([{ x: base.x + numbers[0], y: current.y }]);
    else if (kind === 'V') run([{ x: current.x, y: base.y + numbers[0] }]);
    else if (kind === 'L' || kind === 'Q' || kind === 'C') run(points, FEWEST_CURVE_POINTS[kind]);
  }
  return samples;
}
