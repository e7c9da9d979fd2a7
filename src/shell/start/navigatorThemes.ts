import { SYSTEM_FONT } from '@/platform/fonts/systemFont';
import { navigationThemes } from '@/ui/theme/themeColors';

/** Header titles and tab labels are drawn by the navigators, which would take another font than the app's texts. */
const fontFamily = SYSTEM_FONT ?? 'System';
const fonts = {
  regular: { fontFamily, fontWeight: '400' },
  medium: { fontFamily, fontWeight: '500' },
  bold: { fontFamily, fontWeight: '600' },
  heavy: { fontFamily, fontWeight: '700' },
} as const;

export const navigatorThemes = {
  light: { ...navigationThemes.light, fonts },
  dark: { ...navigationThemes.dark, fonts },
};
