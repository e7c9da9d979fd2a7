import { SYSTEM_FONT } from '@/platform/fonts/systemFont';

/** What these lack, as Thai and Chinese, comes from the interface's font; browsers would take a serif face, or none. */
export const DISPLAY_FONT_FAMILY = {
  regular: `InterTight_400Regular, ${SYSTEM_FONT}`,
  medium: `InterTight_500Medium, ${SYSTEM_FONT}`,
};
