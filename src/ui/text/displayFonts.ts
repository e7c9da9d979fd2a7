/** Loaded by the app at start-up. */
export const DISPLAY_FONT_FAMILY = { regular: 'InterTight_400Regular', medium: 'InterTight_500Medium' };
