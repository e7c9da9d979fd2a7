import { displayTypography } from '@/ui/text/displayTypography';

const SIZES = ['lg', 'md', 'sm'] as const;
/** In font sizes. */
const DIGIT_WIDTH = 0.47;
const COMMA_WIDTH = 0.2;
/** The figures beside the score, with the gap before them. */
const BESIDE = 136;

/** As large as the score fits beside the other figures: below them it would push the board away in the middle of a game. */
export function fitHudSize(largest: 'lg' | 'md', text: string, width: number | null): 'lg' | 'md' | 'sm' {
  if (width === null) return largest;
  const textWidth = [...text].reduce((sum, char) => sum + (char === ',' ? COMMA_WIDTH : DIGIT_WIDTH), 0);
  const fits = (size: (typeof SIZES)[number]) =>
    textWidth * displayTypography[size].fontSize <= width - BESIDE;
  return SIZES.slice(SIZES.indexOf(largest)).find(fits) ?? 'sm';
}
