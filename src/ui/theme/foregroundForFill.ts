import { BRAND_ON_PRIMARY_DARK_HEX, BRAND_ON_PRIMARY_LIGHT_HEX } from './palette';

/** WCAG relative luminance. Only six digits are read: anything else counts as black. */
function luminance(color: string): number {
  const digits = color.replace('#', '');
  if (digits.length !== 6) return 0;
  const [red, green, blue] = [0, 2, 4].map((at) => {
    const channel = parseInt(digits.slice(at, at + 2), 16) / 255;
    return channel <= 0.03928 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

function contrast(a: number, b: number): number {
  return (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05);
}

const DARK_INK = luminance(BRAND_ON_PRIMARY_DARK_HEX);
const WHITE = luminance(BRAND_ON_PRIMARY_LIGHT_HEX);

/** Dark ink or white, whichever reads better on the fill. */
export function foregroundForFill(fill: string): string {
  const ground = luminance(fill);
  return contrast(ground, DARK_INK) >= contrast(ground, WHITE)
    ? BRAND_ON_PRIMARY_DARK_HEX
    : BRAND_ON_PRIMARY_LIGHT_HEX;
}
