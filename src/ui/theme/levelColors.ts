import { lenientHexToRgba } from './mixColors';
import { BRAND_PRIMARY_HEX, BRAND_PRIMARY_LIGHT_HEX } from './palette';

// The course's levels.

export const COURSE_V3_LEVEL_KEYS = [
  'LEVEL_0',
  'LEVEL_1',
  'LEVEL_2',
  'LEVEL_3',
  'LEVEL_4',
  'LEVEL_5',
  'LEVEL_6',
  'LEVEL_7',
] as const;

type CourseV3LevelKey = (typeof COURSE_V3_LEVEL_KEYS)[number];

export interface CourseV3LevelColorSet {
  name: string;
  hex: string;
  darkHex: string;
  onLightText: string;
  onDarkText: string;
}

function courseLevel(name: string, hex: string, darkHex: string): CourseV3LevelColorSet {
  return { name, hex, darkHex, onLightText: hex, onDarkText: darkHex };
}

export const COURSE_V3_LEVEL_COLORS: Record<CourseV3LevelKey, CourseV3LevelColorSet> = {
  LEVEL_0: courseLevel('v3-green', '#166534', '#4ade80'),
  LEVEL_1: courseLevel('v3-teal', '#0f766e', '#2dd4bf'),
  LEVEL_2: courseLevel('v3-cyan', '#0369a1', '#22d3ee'),
  LEVEL_3: courseLevel('v3-blue', '#2563eb', '#60a5fa'),
  LEVEL_4: courseLevel('v3-indigo', '#4338ca', '#818cf8'),
  LEVEL_5: courseLevel('v3-purple', '#9333ea', '#c084fc'),
  LEVEL_6: courseLevel('v3-rose', '#be123c', '#fb7185'),
  LEVEL_7: courseLevel('v3-gold', '#9a6700', '#fbbf24'),
};

export function getCourseV3LevelColorSet(key: string): CourseV3LevelColorSet | undefined {
  return Object.hasOwn(COURSE_V3_LEVEL_COLORS, key)
    ? COURSE_V3_LEVEL_COLORS[key as CourseV3LevelKey]
    : undefined;
}

// The older seven levels. Any value that names none of them gets level 1, the brand green.

interface LevelColorSet {
  name: string;
  hex: string;
  darkHex: string;
  light: string;
  bg: string;
  text: string;
  darkText: string;
}

type LevelNumber = 0 | 1 | 2 | 3 | 4 | 5 | 6;
const LEVEL_NUMBERS: LevelNumber[] = [0, 1, 2, 3, 4, 5, 6];

export const levelColors: Record<LevelNumber, LevelColorSet> = {
  0: {
    name: 'cyan-tiko',
    hex: '#06b6d4',
    darkHex: '#06b6d4',
    light: '#a5f3fc',
    bg: '#ecfeff',
    text: '#155e75',
    darkText: '#67e8f9',
  },
  1: {
    name: 'brand',
    hex: BRAND_PRIMARY_LIGHT_HEX,
    darkHex: BRAND_PRIMARY_HEX,
    light: '#DCFCE7',
    bg: '#ECFDF3',
    text: BRAND_PRIMARY_LIGHT_HEX,
    darkText: BRAND_PRIMARY_HEX,
  },
  2: {
    name: 'blue',
    hex: '#4a90e2',
    darkHex: '#4a90e2',
    light: '#bfdbfe',
    bg: '#eff6ff',
    text: '#1e40af',
    darkText: '#93c5fd',
  },
  3: {
    name: 'purple',
    hex: '#8a5cf6',
    darkHex: '#8a5cf6',
    light: '#d8b4fe',
    bg: '#faf5ff',
    text: '#6b21a8',
    darkText: '#c4b5fd',
  },
  4: {
    name: 'amber',
    hex: '#e8a534',
    darkHex: '#e8a534',
    light: '#fde68a',
    bg: '#fffbeb',
    text: '#92400e',
    darkText: '#fbbf24',
  },
  5: {
    name: 'rose',
    hex: '#e1467c',
    darkHex: '#e1467c',
    light: '#fecdd3',
    bg: '#fff1f2',
    text: '#9f1239',
    darkText: '#fb7185',
  },
  6: {
    name: 'indigo',
    hex: '#3949ab',
    darkHex: '#818cf8',
    light: '#c7d2fe',
    bg: '#eef2ff',
    text: '#3730a3',
    darkText: '#a5b4fc',
  },
};

/** Dark enough for a label on white, by the set's name. */
const ON_WHITE_LABELS: Record<string, string> = {
  'cyan-tiko': '#0e7490',
  brand: BRAND_PRIMARY_LIGHT_HEX,
  blue: '#3674c4',
  purple: '#7244d4',
  amber: '#9a6911',
  rose: '#c52e64',
  indigo: '#2c3a8a',
};

function byLevel<T>(value: (level: LevelNumber) => T): Record<LevelNumber, T> {
  return Object.fromEntries(LEVEL_NUMBERS.map((level) => [level, value(level)])) as Record<LevelNumber, T>;
}

export const levelHexColors = byLevel((level) => levelColors[level].hex);
export const levelDarkHexColors = byLevel((level) => levelColors[level].darkHex);

export const LEVEL_KEYS = [
  'LEVEL_0',
  'LEVEL_1',
  'LEVEL_2',
  'LEVEL_3',
  'LEVEL_4',
  'LEVEL_5',
  'LEVEL_6',
] as const;
type LevelKey = (typeof LEVEL_KEYS)[number];

/** The older set as level screens use it: `bg`, `text`, `bgLight` and `border` are utility classes. */
export interface LevelColorConfig {
  name: string;
  hex: string;
  darkHex: string;
  bg: string;
  text: string;
  bgLight: string;
  border: string;
  ringColor: string;
  ringColorDark: string;
  darkTextHex: string;
}

export function levelHexToRgba(hex: string, alpha: number): string {
  const digits = hex.replace('#', '');
  return lenientHexToRgba(digits.length === 6 ? digits : BRAND_PRIMARY_LIGHT_HEX, alpha);
}

// The class names are put together here, so src/global.css names them for the style compiler.
function levelConfig(level: LevelNumber): LevelColorConfig {
  const { name, hex, darkHex, darkText } = levelColors[level];
  return {
    name,
    hex,
    darkHex,
    bg: `bg-course-level-${level}`,
    text: `text-course-level-${level}`,
    bgLight: `bg-course-level-${level}/10`,
    border: `border-course-level-${level}`,
    ringColor: levelHexToRgba(hex, 0.2),
    ringColorDark: levelHexToRgba(darkHex, 0.2),
    darkTextHex: darkText,
  };
}

export const LEVEL_COLORS = Object.fromEntries(
  LEVEL_KEYS.map((key, level) => [key, levelConfig(level as LevelNumber)]),
) as Record<LevelKey, LevelColorConfig>;

/** `true` or "dark"; anything else is light. */
type ThemeFlag = boolean | string | null | undefined;

export function isDarkMode(theme: ThemeFlag): boolean {
  return theme === true || theme === 'dark';
}

export function normalizeLevelKey(level: unknown): LevelKey {
  const known = (key: string) => LEVEL_KEYS.find((levelKey) => levelKey === key);
  if (typeof level === 'number') return known(`LEVEL_${Math.trunc(level)}`) ?? 'LEVEL_1';
  if (typeof level !== 'string') return 'LEVEL_1';
  const text = level.trim().toUpperCase();
  const digits = /^L?(\d+)$/.exec(text)?.[1];
  return known(text) ?? known(`LEVEL_${digits}`) ?? 'LEVEL_1';
}

export function getLevelColorConfig(level: unknown, theme?: ThemeFlag): LevelColorConfig {
  const config = LEVEL_COLORS[normalizeLevelKey(level)];
  return isDarkMode(theme) ? { ...config, hex: config.darkHex, ringColor: config.ringColorDark } : config;
}

export function getLevelHex(level: unknown, theme?: ThemeFlag): string {
  return getLevelColorConfig(level, theme).hex;
}

export function getLevelOnWhiteLabelHex(config: Pick<LevelColorConfig, 'name' | 'hex'>): string {
  return Object.hasOwn(ON_WHITE_LABELS, config.name) ? ON_WHITE_LABELS[config.name] : config.hex;
}

export function getLevelTextHex(level: unknown, theme?: ThemeFlag): string {
  const config = getLevelColorConfig(level);
  return isDarkMode(theme) ? config.darkTextHex : getLevelOnWhiteLabelHex(config);
}

export function getLevelColor(name: string, theme?: ThemeFlag): string {
  const set = Object.values(levelColors).find((candidate) => candidate.name === name) ?? levelColors[1];
  return isDarkMode(theme) ? set.darkHex : set.hex;
}

export function getLevelColorSet(level: number | string, theme?: ThemeFlag): LevelColorSet {
  const set = levelColors[LEVEL_NUMBERS.find((known) => String(known) === String(level)) ?? 1];
  if (!isDarkMode(theme)) return set;
  return { ...set, hex: set.darkHex, light: levelHexToRgba(set.darkHex, 0.24), text: set.darkText };
}
