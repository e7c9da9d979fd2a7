import { foregroundForFill } from '@/ui/theme/foregroundForFill';
import {
  getCourseV3LevelColorSet,
  getLevelColorConfig,
  getLevelOnWhiteLabelHex,
  getLevelTextHex,
} from '@/ui/theme/levelColors';
import { hexToRgba } from '@/ui/theme/strictColors';
import type { SurfaceTokens } from '@/ui/theme/surfaceTokens';
import type { TonalKey } from '@/ui/theme/tonal';

import { requireEntity } from './contract';

/** The colours of a course level, in the theme that it was made for. */
export interface CourseLevelTheme {
  levelKey: string | null;
  /** A hex colour. */
  primary: string;
  primaryForeground: string;
  /** For texts on the page's background. */
  accentText: string;
  subtleBg: string;
  iconWellBg: string;
  selectedBg: string;
  borderAccent: string;
  borderAccentStrong: string;
  shadowColor: string;
}

const LIGHT_ALPHAS = {
  subtleBg: 0.08,
  iconWellBg: 0.1,
  selectedBg: 0.14,
  borderAccent: 0.35,
  borderAccentStrong: 0.45,
};
const DARK_ALPHAS: typeof LIGHT_ALPHAS = {
  subtleBg: 0.12,
  iconWellBg: 0.14,
  selectedBg: 0.2,
  borderAccent: 0.42,
  borderAccentStrong: 0.55,
};

function themeFrom(
  levelKey: string | null,
  primary: string,
  accentText: string,
  isDark: boolean,
): CourseLevelTheme {
  const alphas = isDark ? DARK_ALPHAS : LIGHT_ALPHAS;
  return {
    levelKey,
    primary,
    primaryForeground: foregroundForFill(primary),
    accentText,
    subtleBg: hexToRgba(primary, alphas.subtleBg),
    iconWellBg: hexToRgba(primary, alphas.iconWellBg),
    selectedBg: hexToRgba(primary, alphas.selectedBg),
    borderAccent: hexToRgba(primary, alphas.borderAccent),
    borderAccentStrong: hexToRgba(primary, alphas.borderAccentStrong),
    shadowColor: primary,
  };
}

export function getCourseV3LevelTheme(levelId: string, isDark: boolean): CourseLevelTheme {
  const colors = requireEntity(getCourseV3LevelColorSet(levelId), 'level 没有配色', { levelId });
  return isDark
    ? themeFrom(levelId, colors.darkHex, colors.onDarkText, true)
    : themeFrom(levelId, colors.hex, colors.onLightText, false);
}

/** In the colours of the older course. The surface tokens change nothing. */
export function getCourseLevelTheme(
  levelKey: string | null | undefined,
  _surface: SurfaceTokens,
  isDark: boolean,
): CourseLevelTheme {
  const config = getLevelColorConfig(levelKey, isDark);
  const accentText = isDark ? getLevelTextHex(levelKey, true) : getLevelOnWhiteLabelHex(config);
  return themeFrom(levelKey ?? null, config.hex, accentText, isDark);
}

const TONAL_KEYS: Readonly<Record<string, TonalKey>> = {
  LEVEL_0: 'level0',
  LEVEL_1: 'level1',
  LEVEL_2: 'level2',
  LEVEL_3: 'level3',
  LEVEL_4: 'level4',
  LEVEL_5: 'level5',
  LEVEL_6: 'level6',
  LEVEL_7: 'level7',
};

export function courseV3LevelTonalKey(levelId: string): TonalKey | undefined {
  return Object.hasOwn(TONAL_KEYS, levelId) ? TONAL_KEYS[levelId] : undefined;
}

export const levelNumberOf = (levelId: string) => levelId.replace('LEVEL_', '');
