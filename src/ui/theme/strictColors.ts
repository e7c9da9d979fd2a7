export { mixHex } from './mixColors';

const HEX = /^#?(?:[0-9a-f]{3}|[0-9a-f]{6})$/i;

/** Throws on anything but a three- or six-digit hex colour, so never give it a token that may be an rgba text. */
export function hexToRgba(hex: string, alpha: number): string {
  if (!HEX.test(hex)) throw new Error(`hexToRgba: not a hex color: ${hex}`);
  const digits = hex.replace('#', '');
  const value = parseInt(digits.length === 3 ? digits.replace(/./g, '$&$&') : digits, 16);
  return `rgba(${value >> 16}, ${(value >> 8) & 255}, ${value & 255}, ${alpha})`;
}
