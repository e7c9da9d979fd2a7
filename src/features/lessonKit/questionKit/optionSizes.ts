import { contractViolation } from '@/features/courseContent/contract';

export const QUESTION_OPTION_RADIUS = 24;
export const QUESTION_OPTION_BORDER_WIDTH = 1.5;
export const QUESTION_OPTION_MIN_HEIGHT = 100;
/** Of wide windows and small phones. */
export const WIDE_OPTION_MIN_HEIGHT = 72;

export const QUESTION_OPTION_THAI_SIZE = 32;
export const QUESTION_OPTION_THAI_COMPACT_SIZE = 28;
export const QUESTION_OPTION_REPLY_THAI_SIZE = 24;

export const QUESTION_HERO_MIN_HEIGHT = 260;

export const OPTION_GRID_GAP = 8;

/** The smallest picture of an option. */
export const IMAGE_OPTION_MIN = 96;
/** What an option with a picture needs beside it: two paddings and two borders. */
export const IMAGE_OPTION_CHROME_X = 23;
/** And above and below it, with the label. */
export const IMAGE_OPTION_CHROME_Y = 56;
const LARGEST_IMAGE_CELL = 195;
/** Of pictures in two columns beside their question: four are in sight. */
export const LOW_IMAGE_SIZE = 48;

/** The cells of option grids with two and with three columns. */
export const COMPACT_CELL = { width: '50%', paddingHorizontal: 4 } as const;
export const THREE_COLUMN_CELL = { width: `${100 / 3}%`, paddingHorizontal: 4 } as const;

/** For options with pictures in one row. `available`: the height for them, if known. */
export function getWideImageOption(
  count: number,
  width: number,
  available: number | null,
): { cellWidth: number; imageSize: number } {
  if (count <= 0) contractViolation('getWideImageOption 选项数必须 > 0', { count });
  const cellWidth = Math.min(LARGEST_IMAGE_CELL, Math.floor((width - OPTION_GRID_GAP * (count - 1)) / count));
  const widest = cellWidth - IMAGE_OPTION_CHROME_X;
  const fitting = available === null ? widest : Math.min(widest, available - IMAGE_OPTION_CHROME_Y);
  return { cellWidth, imageSize: Math.max(IMAGE_OPTION_MIN, fitting) };
}
