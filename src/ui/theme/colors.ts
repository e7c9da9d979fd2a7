/**
 * Every colour name from one import. The `hexToRgba` here is the lenient one, which answers white for a colour it
 * can't read; the strict one and `mixHex` are in strictColors.ts.
 */
export { getFeedbackDrawerPanelTokens, type FeedbackPanelTokens } from './feedbackPanelColors';
export { foregroundForFill } from './foregroundForFill';
export * from './levelColors';
export { lenientHexToRgba as hexToRgba } from './mixColors';
export * from './palette';
export * from './surfaceTokens';
export * from './thaiColors';
export * from './themeVars';
export * from './tonal';
