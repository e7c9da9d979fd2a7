/** Judges a drawn stroke against its template: shape, place, direction and length. */
import type { Point } from '@/platform/gestures/types';

import { polylineLength } from './strokeSvg';

export interface StrokeScoreOptions {
  /** Fewer points aren't scored. */
  minUserPoints?: number;
  /** How near counts as covered, as a share of the template's extent. */
  coverageRadiusFraction?: number;
  /** Whether the place counts, or the shape alone. */
  positionSensitive?: boolean;
  endpointRadiusFraction?: number;
  minDirectionSimilarity?: number;
  endpointMinRadius?: number;
}

export interface StrokeScore {
  /** From 0 to 1. */
  similarity: number;
  pass: boolean;
  metrics: {
    dtw: number;
    coverageUserToTemplate: number;
    coverageTemplateToUser: number;
    angle: number;
    curvature: number;
    lengthRatio: number;
    startDistance: number;
    endDistance: number;
    endpointThreshold: number;
    /** The similarity that passes. */
    threshold: number;
  };
}

const RESAMPLED_POINTS = 32;
/** The distance at which two shapes have nothing in common. */
const DTW_LIMIT = 0.25;
const MIN_COVERAGE_RADIUS = 4;
const MIN_COVERAGE = 0.45;
const WEIGHTS = { shape: 0.3, coverage: 0.18, angle: 0.15, curvature: 0.1, length: 0.09 };
/** A value that equals its bound passes, though sums of fractions come out a little less. */
const TOLERANCE = 1e-9;

const UNSCORED: StrokeScore = {
  similarity: 0,
  pass: false,
  metrics: {
    dtw: Infinity,
    coverageUserToTemplate: 0,
    coverageTemplateToUser: 0,
    angle: 0,
    curvature: 0,
    lengthRatio: 0,
    startDistance: Infinity,
    endDistance: Infinity,
    endpointThreshold: 0,
    threshold: 1,
  },
};

export const dist = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);
export const clamp01 = (value: number) => Math.min(1, Math.max(0, value));
const atLeast = (value: number, bound: number) => value >= bound - TOLERANCE;
const atMost = (value: number, bound: number) => value <= bound + TOLERANCE;

interface Box {
  minX: number;
  minY: number;
  width: number;
  height: number;
}

function boundingBox(points: readonly Point[]): Box {
  const xs = points.map(({ x }) => x);
  const ys = points.map(({ y }) => y);
  const [minX, minY] = [Math.min(...xs), Math.min(...ys)];
  return { minX, minY, width: Math.max(...xs) - minX, height: Math.max(...ys) - minY };
}

export function extent(points: readonly Point[]): number {
  if (points.length === 0) return 0;
  const { width, height } = boundingBox(points);
  return Math.max(width, height);
}

/** The share of points that have a point of the other stroke nearby. */
export function coverage(from: readonly Point[], to: readonly Point[], radius: number): number {
  if (from.length === 0) return 0;
  return from.filter((point) => to.some((other) => atMost(dist(point, other), radius))).length / from.length;
}

/** The same line with its points evenly spaced. */
export function resample(points: readonly Point[], count = RESAMPLED_POINTS): Point[] {
  if (points.length === 0) return [];
  const lengths = [0];
  for (let index = 1; index < points.length; index++) {
    lengths.push(lengths[index - 1] + dist(points[index - 1], points[index]));
  }
  const total = lengths.at(-1)!;
  if (total === 0) return Array.from({ length: count }, () => ({ ...points[0] }));

  let index = 1;
  return Array.from({ length: count }, (_, place) => {
    const target = (place / (count - 1)) * total;
    while (lengths[index] < target && index < points.length - 1) index++;
    const [from, to] = [points[index - 1], points[index]];
    const share = (target - lengths[index - 1]) / (lengths[index] - lengths[index - 1] || 1);
    return { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share };
  });
}

/** Scaled into the unit square, in its middle. */
export function normalizeToUnit(points: readonly Point[]): Point[] {
  if (points.length === 0) return [];
  const { minX, minY, width, height } = boundingBox(points);
  const side = Math.max(width, height) || 1;
  return points.map(({ x, y }) => ({
    x: (x - minX + (side - width) / 2) / side,
    y: (y - minY + (side - height) / 2) / side,
  }));
}

/** Dynamic time warping: how far two lines lie apart when each may be walked at its own pace. */
export function dtwDistance(a: readonly Point[], b: readonly Point[]): number {
  if (a.length === 0 || b.length === 0) return Infinity;
  let previous = [0, ...b.map(() => Infinity)];
  for (const point of a) {
    const row = [Infinity];
    b.forEach((other, index) => {
      row.push(dist(point, other) + Math.min(previous[index + 1], row[index], previous[index]));
    });
    previous = row;
  }
  return previous.at(-1)! / (a.length + b.length);
}

export const segmentAngles = (points: readonly Point[]) =>
  points.slice(1).map(({ x, y }, index) => Math.atan2(y - points[index].y, x - points[index].x));

export function angleDelta(a: number, b: number): number {
  const difference = Math.abs(a - b);
  return difference > Math.PI ? 2 * Math.PI - difference : difference;
}

export function curvatureProfile(points: readonly Point[]): number[] {
  const angles = segmentAngles(points);
  return angles.slice(1).map((angle, index) => {
    const turn = angle - angles[index];
    if (turn > Math.PI) return turn - 2 * Math.PI;
    return turn < -Math.PI ? turn + 2 * Math.PI : turn;
  });
}

function meanSimilarity(a: readonly number[], b: readonly number[], whenEmpty: number): number {
  const length = Math.min(a.length, b.length);
  if (length === 0) return whenEmpty;
  const sum = a
    .slice(0, length)
    .reduce((all, angle, index) => all + 1 - angleDelta(angle, b[index]) / Math.PI, 0);
  return sum / length;
}

export const angleProfileSimilarity = (a: readonly Point[], b: readonly Point[]) =>
  meanSimilarity(segmentAngles(a), segmentAngles(b), 0);

export const curvatureProfileSimilarity = (a: readonly Point[], b: readonly Point[]) =>
  meanSimilarity(curvatureProfile(a), curvatureProfile(b), 1);

/** Short strokes must be drawn more exactly. */
function passThreshold(templateLength: number): number {
  if (templateLength < 50) return 0.66;
  return templateLength > 130 ? 0.55 : 0.6;
}

export function scoreStroke(
  drawn: readonly Point[],
  template: readonly Point[],
  {
    minUserPoints = 4,
    coverageRadiusFraction = 0.18,
    positionSensitive = true,
    endpointRadiusFraction = 0.22,
    minDirectionSimilarity = 0.35,
    endpointMinRadius = 8,
  }: StrokeScoreOptions = {},
): StrokeScore {
  if (template.length < 2 || drawn.length < minUserPoints) return UNSCORED;
  const even = { drawn: resample(drawn), template: resample(template) };
  const shape = { drawn: normalizeToUnit(even.drawn), template: normalizeToUnit(even.template) };
  const size = extent(even.template);

  const compared = positionSensitive ? even : shape;
  const coverageRadius = positionSensitive
    ? Math.max(size * coverageRadiusFraction, MIN_COVERAGE_RADIUS)
    : coverageRadiusFraction;
  const endpointThreshold = positionSensitive
    ? Math.max(size * endpointRadiusFraction, endpointMinRadius)
    : endpointRadiusFraction;
  const ends = positionSensitive ? { drawn, template } : shape;

  const drawnLength = polylineLength(drawn);
  const templateLength = polylineLength(template);
  const [shorter, longer] = [Math.min(drawnLength, templateLength), Math.max(drawnLength, templateLength)];
  const metrics: StrokeScore['metrics'] = {
    dtw: dtwDistance(shape.drawn, shape.template),
    coverageUserToTemplate: coverage(compared.drawn, compared.template, coverageRadius),
    coverageTemplateToUser: coverage(compared.template, compared.drawn, coverageRadius),
    angle: angleProfileSimilarity(shape.drawn, shape.template),
    curvature: curvatureProfileSimilarity(shape.drawn, shape.template),
    lengthRatio: shorter > 0 ? shorter / longer : 0,
    startDistance: dist(ends.drawn[0], ends.template[0]),
    endDistance: dist(ends.drawn.at(-1)!, ends.template.at(-1)!),
    endpointThreshold,
    threshold: passThreshold(templateLength),
  };
  const { coverageUserToTemplate, coverageTemplateToUser, angle, curvature, lengthRatio } = metrics;
  const similarity =
    WEIGHTS.shape * clamp01(1 - metrics.dtw / DTW_LIMIT) +
    WEIGHTS.coverage * (coverageUserToTemplate + coverageTemplateToUser) +
    WEIGHTS.angle * angle +
    WEIGHTS.curvature * curvature +
    WEIGHTS.length * lengthRatio;
  const pass =
    atLeast(similarity, metrics.threshold) &&
    atLeast(Math.min(coverageUserToTemplate, coverageTemplateToUser), MIN_COVERAGE) &&
    atMost(Math.max(metrics.startDistance, metrics.endDistance), endpointThreshold) &&
    atLeast(angle, minDirectionSimilarity);
  return { similarity, pass, metrics };
}
