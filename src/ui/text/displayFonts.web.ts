/** Browsers would take a serif face for what these lack, as Chinese, so the system's own stands behind them. */
export const DISPLAY_FONT_FAMILY = {
  regular: 'InterTight_400Regular, System',
  medium: 'InterTight_500Medium, System',
};
