import { displayTypography } from '@/ui/text/displayTypography';

const SIZES = ['lg', 'md', 'sm'] as const;
/** In font sizes. */
const DIGIT_WIDTH = 0.47;
/** The figures beside the score, with the gap before them. */
const BESIDE = 136;

/** As large as the score fits beside the other figures: below them it would push the board away in the middle of a game. */
export function fitHudSize(
  largest: 'lg' | 'md',
  value: number | string,
  width: number | null,
): 'lg' | 'md' | 'sm' {
  if (width === null) return largest;
  const fits = (size: (typeof SIZES)[number]) =>
    String(value).length * DIGIT_WIDTH * displayTypography[size].fontSize <= width - BESIDE;
  return SIZES.slice(SIZES.indexOf(largest)).find(fits) ?? 'sm';
}
