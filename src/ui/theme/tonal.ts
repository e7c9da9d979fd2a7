/**
 * Pairs of a container colour and the colour of what stands on it, for both themes. They are made in OKLCH, so that
 * all containers are equally light and only hue and strength differ; a colour outside the screen's gamut gives up
 * chroma, never lightness or hue.
 */
import { COURSE_V3_LEVEL_COLORS } from './levelColors';

type TonalTier = 'level' | 'mode';

/** A six-digit hex colour, or a hue in degrees with a chroma that 0.055 leaves at full strength. */
export type TonalSource = string | { h: number; c: number; tier?: TonalTier };

interface TonalColors {
  container: string;
  on: string;
}

export interface TonalPair {
  light: TonalColors;
  dark: TonalColors;
}

interface Target {
  lightness: Record<TonalTier, number>;
  chroma: number;
}

const LIGHT_CONTAINER: Target = { lightness: { level: 0.885, mode: 0.93 }, chroma: 0.055 };
const LIGHT_ON: Target = { lightness: { level: 0.34, mode: 0.34 }, chroma: 0.1 };
const DARK_CONTAINER: Target = { lightness: { level: 0.255, mode: 0.185 }, chroma: 0.045 };
const DARK_ON: Target = { lightness: { level: 0.885, mode: 0.885 }, chroma: 0.07 };

type Triple = [number, number, number];

function toLinear(channel: number): number {
  return channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4;
}

function fromLinear(channel: number): number {
  return channel <= 0.0031308 ? channel * 12.92 : 1.055 * channel ** (1 / 2.4) - 0.055;
}

// The matrices are those of the published OKLab reference conversion.

export function hexToOklch(hex: string): { chroma: number; hue: number } {
  const [r, g, b] = [1, 3, 5].map((at) => toLinear(parseInt(hex.slice(at, at + 2), 16) / 255));
  const l = Math.cbrt(0.4122214708 * r + 0.5363325363 * g + 0.0514459929 * b);
  const m = Math.cbrt(0.2119034982 * r + 0.6806995451 * g + 0.1073969566 * b);
  const s = Math.cbrt(0.0883024619 * r + 0.2817188376 * g + 0.6299787005 * b);
  const greenRed = 1.9779984951 * l - 2.428592205 * m + 0.4505937099 * s;
  const blueYellow = 0.0259040371 * l + 0.7827717662 * m - 0.808675766 * s;
  return { chroma: Math.hypot(greenRed, blueYellow), hue: Math.atan2(blueYellow, greenRed) };
}

function oklchToLinearRgb(lightness: number, chroma: number, hue: number): Triple {
  const a = chroma * Math.cos(hue);
  const b = chroma * Math.sin(hue);
  const l = (lightness + 0.3963377774 * a + 0.2158037573 * b) ** 3;
  const m = (lightness - 0.1055613458 * a - 0.0638541728 * b) ** 3;
  const s = (lightness - 0.0894841775 * a - 1.291485548 * b) ** 3;
  return [
    4.0767416621 * l - 3.3077115913 * m + 0.2309699292 * s,
    -1.2684380046 * l + 2.6097574011 * m - 0.3413193965 * s,
    -0.0041960863 * l - 0.7034186147 * m + 1.707614701 * s,
  ];
}

export function inSrgbGamut(channels: Triple): boolean {
  return channels.every((channel) => channel >= 0 && channel <= 1);
}

export function oklchToHex(lightness: number, chroma: number, hue: number): string {
  let channels = oklchToLinearRgb(lightness, chroma, hue);
  if (!inSrgbGamut(channels)) {
    let low = 0;
    let high = chroma;
    for (let step = 0; step < 32; step++) {
      const mid = (low + high) / 2;
      if (inSrgbGamut(oklchToLinearRgb(lightness, mid, hue))) low = mid;
      else high = mid;
    }
    channels = oklchToLinearRgb(lightness, low, hue);
  }
  const bytes = channels.map((channel) => Math.round(Math.min(1, Math.max(0, fromLinear(channel))) * 255));
  return `#${bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('')}`.toUpperCase();
}

/** What a source asks of each target: its hue, and how much of the target's chroma. */
export function resolveSource(source: TonalSource): { hue: number; chromaFor: (target: Target) => number } {
  if (typeof source === 'string') {
    if (!/^#[0-9a-f]{6}$/i.test(source)) throw new Error(`无效的 sRGB hex：${source}`);
    const { chroma, hue } = hexToOklch(source);
    return { hue, chromaFor: (target) => Math.min(chroma, target.chroma) };
  }
  if (!Number.isFinite(source.h) || !Number.isFinite(source.c) || source.c < 0) {
    throw new Error('OKLCH source 的 h 必须是有限数值，c 必须是非负有限数值');
  }
  const scale = source.c / LIGHT_CONTAINER.chroma;
  return { hue: (source.h * Math.PI) / 180, chromaFor: (target) => target.chroma * scale };
}

export function tonalPair(source: TonalSource, tier?: TonalTier): TonalPair {
  const { hue, chromaFor } = resolveSource(source);
  const asked = tier ?? (typeof source === 'string' ? undefined : source.tier);
  const used = asked === 'mode' ? 'mode' : 'level';
  const color = (target: Target) => oklchToHex(target.lightness[used], chromaFor(target), hue);
  return {
    light: { container: color(LIGHT_CONTAINER), on: color(LIGHT_ON) },
    dark: { container: color(DARK_CONTAINER), on: color(DARK_ON) },
  };
}

export const TONAL_SOURCES = {
  level0: COURSE_V3_LEVEL_COLORS.LEVEL_0.hex,
  level1: COURSE_V3_LEVEL_COLORS.LEVEL_1.hex,
  level2: COURSE_V3_LEVEL_COLORS.LEVEL_2.hex,
  level3: COURSE_V3_LEVEL_COLORS.LEVEL_3.hex,
  level4: COURSE_V3_LEVEL_COLORS.LEVEL_4.hex,
  level5: COURSE_V3_LEVEL_COLORS.LEVEL_5.hex,
  level6: COURSE_V3_LEVEL_COLORS.LEVEL_6.hex,
  level7: COURSE_V3_LEVEL_COLORS.LEVEL_7.hex,
  learn: { h: 122, c: 0.04, tier: 'mode' },
  review: { h: 50, c: 0.05, tier: 'mode' },
  success: '#15803D',
  danger: '#DC2626',
} satisfies Record<string, TonalSource>;

export type TonalKey = keyof typeof TONAL_SOURCES;

const NAMED_PAIRS = new Map(Object.entries(TONAL_SOURCES).map(([key, source]) => [key, tonalPair(source)]));

/** The same pair object on every call. */
export function getTonal(key: TonalKey): TonalPair {
  const pair = NAMED_PAIRS.get(key);
  if (!pair) throw new Error(`unknown tonal key: ${key}`);
  return pair;
}
