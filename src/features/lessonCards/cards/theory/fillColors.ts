import { BRAND_ON_PRIMARY_DARK_HEX, BRAND_ON_PRIMARY_LIGHT_HEX } from '@/ui/theme/palette';

/** Of a label on the app's own accent, where no level gives the colours. */
export function primaryCtaLabelColor(isDark: boolean): string {
  return isDark ? BRAND_ON_PRIMARY_DARK_HEX : BRAND_ON_PRIMARY_LIGHT_HEX;
}

/** Of a play button's icon. */
export const levelFillAudioIconColor = primaryCtaLabelColor;
