/** Colours that mean something in the Thai lessons and the games, the same on every screen. */
import { COURSE_V3_LEVEL_COLORS } from './levelColors';
import { BRAND_ON_PRIMARY_DARK_HEX, BRAND_ON_PRIMARY_LIGHT_HEX, PALETTE, status } from './palette';
import { appSurface } from './surfaceTokens';
import { getTonal, tonalPair } from './tonal';

export const THAI_TONE_COLORS = {
  mid: { hex: '#5A5A5A', darkHex: '#A0AAB9' },
  low: { hex: '#1E40AF', darkHex: '#93C5FD' },
  falling: { hex: '#6B21A8', darkHex: '#D8B4FE' },
  high: { hex: '#C2410C', darkHex: '#FDBA74' },
  rising: { hex: '#0E7490', darkHex: '#67E8F9' },
};

export const CONSONANT_CLASS_COLORS = {
  high: { hex: '#991B1B', darkHex: '#FCA5A5' },
  mid: { hex: '#854D0E', darkHex: '#FDE047' },
  low: { hex: '#3F6212', darkHex: '#BEF264' },
};

export const CONSONANT_2048_COLORS = {
  A: tonalPair(CONSONANT_CLASS_COLORS.high.hex),
  B: tonalPair(CONSONANT_CLASS_COLORS.mid.hex),
  C1: tonalPair(CONSONANT_CLASS_COLORS.low.hex),
  C2: tonalPair(COURSE_V3_LEVEL_COLORS.LEVEL_1.hex),
};

export const GAME_JUDGE_COLORS = {
  correct: getTonal('success'),
  present: tonalPair(status.warning),
  absent: {
    light: { container: appSurface.light.muted, on: appSurface.light.mutedForeground },
    dark: { container: appSurface.dark.muted, on: appSurface.dark.mutedForeground },
  },
};

/** For players who can't tell green from orange; absent letters keep their colours above. */
export const GAME_JUDGE_HIGH_CONTRAST_COLORS = {
  correct: {
    light: { fill: status.warning, on: BRAND_ON_PRIMARY_LIGHT_HEX },
    dark: { fill: PALETTE.HEX_FFB84D, on: BRAND_ON_PRIMARY_DARK_HEX },
  },
  present: {
    light: { fill: status.info, on: BRAND_ON_PRIMARY_LIGHT_HEX },
    dark: { fill: PALETTE.HEX_5EA1FF, on: BRAND_ON_PRIMARY_DARK_HEX },
  },
};

export const GAME_JUDGE_HIGH_CONTRAST_MARKS = { correct: '✓', present: '•' };

/** One a word or pair; a tenth takes the first again. */
export const GAME_HINT_PAIRS = [
  '#EAB308',
  '#22C55E',
  '#0EA5E9',
  '#6366F1',
  '#A855F7',
  '#EC4899',
  '#F97316',
  '#14B8A6',
  '#737373',
].map((source) => tonalPair(source));
