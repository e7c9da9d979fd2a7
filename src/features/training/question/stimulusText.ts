/** How large the Thai of a training question is. */
import { COMPACT_HERO_PADDING } from '@/features/lessonKit/frame/questionLayout';
import { isThaiCombiningMark as isCombiningCharacter } from '@/ui/thai/glyphRules';

const HERO_PADDING = 20;
const SHORT_QUESTION_SIZE = 52;
const LARGEST_SIZE = 72;

const SIZE_UP_TO = [
  [8, 72],
  [12, 56],
  [20, 36],
  [24, 30],
] as const;
const SMALLEST_SIZE = 24;

export const trainingHeroPadding = (isShort: boolean): number =>
  isShort ? COMPACT_HERO_PADDING : HERO_PADDING;

/** Of one UTF-16 unit. ำ is none: it stands beside its letter. */
export const isThaiCombiningMark = (unit: number): boolean => isCombiningCharacter(String.fromCharCode(unit));

export function getTrainingThaiTitleFontSize(text: string): number {
  const letters = [...text].filter((char) => !isCombiningCharacter(char)).length;
  return SIZE_UP_TO.find(([most]) => letters <= most)?.[1] ?? SMALLEST_SIZE;
}

/** `stepDown` takes long texts of short questions one size further down. */
export function trainingThaiFontSize(
  text: string,
  isShort: boolean,
  largest = LARGEST_SIZE,
  stepDown = false,
): number {
  const size = getTrainingThaiTitleFontSize(text);
  if (!isShort) return Math.min(largest, size);
  const steppedDown = { 36: 30, 30: 24 }[size] ?? size;
  return Math.min(SHORT_QUESTION_SIZE, stepDown ? steppedDown : size);
}
