import { navigationThemes } from '@/ui/theme/themeColors';

/** Header titles and tab labels are drawn by the navigators, which would take another font than the app's texts. */
const fonts = {
  regular: { fontFamily: 'System', fontWeight: '400' },
  medium: { fontFamily: 'System', fontWeight: '500' },
  bold: { fontFamily: 'System', fontWeight: '600' },
  heavy: { fontFamily: 'System', fontWeight: '700' },
} as const;

export const navigatorThemes = {
  light: { ...navigationThemes.light, fonts },
  dark: { ...navigationThemes.dark, fonts },
};
