import { DISPLAY_FONT_FAMILY } from './displayFonts';

export { DISPLAY_FONT_FAMILY } from './displayFonts';

const regular = { fontFamily: DISPLAY_FONT_FAMILY.regular, fontWeight: '400' } as const;
const medium = { fontFamily: DISPLAY_FONT_FAMILY.medium, fontWeight: '500' } as const;

/** Large texts follow the system's font scale only this far: they are readable as they are. */
export const DISPLAY_NUMBER_MAX_FONT_SCALE = 1.2;

/** Large type: numbers, titles, and sizes for big Thai words (their face comes from the Thai text renderer). */
export const displayTypography = {
  sm: { fontSize: 48, lineHeight: 48, letterSpacing: -1.92, ...regular },
  md: { fontSize: 64, lineHeight: 64, letterSpacing: -2.88, ...regular },
  lg: { fontSize: 96, lineHeight: 96, letterSpacing: -4.32, ...regular },
  title: { fontSize: 28, lineHeight: 31.36, letterSpacing: -0.56, ...medium },
  titleCompact: { fontSize: 24, lineHeight: 26.88, letterSpacing: -0.48, ...medium },
  page: { fontSize: 40, lineHeight: 44.8, letterSpacing: -0.8, ...medium },
  thaiSm: { fontSize: 38, lineHeight: 47.5, letterSpacing: 0 },
  thaiMd: { fontSize: 52, lineHeight: 65, letterSpacing: 0 },
  thaiLg: { fontSize: 64, lineHeight: 80, letterSpacing: 0 },
  thaiXl: { fontSize: 72, lineHeight: 90, letterSpacing: 0 },
};
