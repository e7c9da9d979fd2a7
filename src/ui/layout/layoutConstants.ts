import type { ViewStyle } from 'react-native';

/** Widest that text may run before lines get hard to read. */
export const WIDE_CONTENT_MAX_WIDTH = 672;
export const WIDE_CONTENT_COLUMN_STYLE = {
  width: '100%',
  maxWidth: WIDE_CONTENT_MAX_WIDTH,
  alignSelf: 'center',
} as const satisfies ViewStyle;

export const WIDE_NAV_RAIL_WIDTH = 88;
export const WIDE_NAV_SIDEBAR_WIDTH = 256;
/** Below the top safe inset, like the next one. */
export const WIDE_NAV_RAIL_TOP_PADDING = 24;
export const WIDE_NAV_SIDEBAR_TOP_PADDING = 28;

export const TAB_ROOT_TOP_GAP = 24;
export const TAB_ROOT_BOTTOM_GAP = 24;

/** Diameter of the floating dictionary button. */
export const FLOATING_BALL_SIZE = 56;

export const WIDE_FOOTER_SLOT_HEIGHT = 112;
/** In windows lower than `LOWEST_UPRIGHT_WINDOW`. */
export const LOW_FOOTER_SLOT_HEIGHT = 64;
export const WIDE_FOOTER_PADDING_X = 16;
/** Least width of the primary action's slot. */
export const WIDE_FOOTER_ACTION_WIDTH = 240;

/** A lower window is a phone lying on its side. */
export const LOWEST_UPRIGHT_WINDOW = 480;

/** Question screens count a lower window as short. */
export const WIDE_QUESTION_SHORT_WINDOW_HEIGHT = 760;
export const WIDE_QUESTION_TOP_PADDING = 24;
export const WIDE_QUESTION_BOTTOM_PADDING = 8;

export const EXPLAIN_SHEET_MAX_WIDTH = 560;
/** Both sides together. */
export const EXPLAIN_SHEET_MARGIN = 48;

export const WIDE_DASHBOARD_MAIN_WIDTH = WIDE_CONTENT_MAX_WIDTH;
export const WIDE_DASHBOARD_SECONDARY_WIDTH = 416;
export const WIDE_DASHBOARD_COLUMN_GAP = 24;
/** Both columns with their gap; also the widest list-detail frame. */
export const WIDE_DASHBOARD_SPLIT_CONTENT_WIDTH =
  WIDE_DASHBOARD_MAIN_WIDTH + WIDE_DASHBOARD_COLUMN_GAP + WIDE_DASHBOARD_SECONDARY_WIDTH;
export const WIDE_DASHBOARD_GUTTER = 32;

export const DICTIONARY_LIST_WIDTH = 360;
/** List-detail frames take their roomy geometry from this content width on. */
export const LIST_DETAIL_FULL_MIN_CONTENT_WIDTH = 928;

/** For long lists of words: by themselves, lists draw ten rows at once, which a slow phone's scrolling stops for. */
export const SMALL_STEPS = { maxToRenderPerBatch: 4, windowSize: 11 };
