import {
  DICTIONARY_LIST_WIDTH,
  LIST_DETAIL_FULL_MIN_CONTENT_WIDTH,
  WIDE_DASHBOARD_GUTTER,
  WIDE_DASHBOARD_SPLIT_CONTENT_WIDTH,
} from './layoutConstants';

const LIST_DETAIL_PAGES = [
  /^\/word-lists(\/[^/]+)?$/,
  /^\/settings(\/.*)?$/,
  /^\/course\/v3\/level\/[^/]+(\/vocabulary)?$/,
  /^\/messages$/,
  /^\/cap\/gallery$/,
  /^\/tutor$/,
  /^\/learned-words$/,
  /^\/training\/basics$/,
  /^\/dictionary\/lookup$/,
];

/** Whether the page at this path shows a list beside its detail, and belongs to this route of the root stack. */
export function isListDetailHostPath(routeName: string, pagePath: string): boolean {
  return (
    pagePath.split('/')[1] === routeName.split('/')[0] &&
    LIST_DETAIL_PAGES.some((pattern) => pattern.test(pagePath))
  );
}

export const LIST_DETAIL_PANE_GAP = 24;

export interface ListDetailGeometry {
  listWidth: number;
  /** Between list and detail. */
  gap: number;
  /** Outside the frame, on each side. */
  gutter: number;
  frameWidth: number;
  /** The detail pane's width. */
  paneWidth: number;
}

export function getListDetailGeometry(contentWidth: number): ListDetailGeometry {
  const roomy = contentWidth >= LIST_DETAIL_FULL_MIN_CONTENT_WIDTH;
  const listWidth = roomy ? DICTIONARY_LIST_WIDTH : 300;
  const gutter = roomy ? WIDE_DASHBOARD_GUTTER : 24;
  const frameWidth = Math.min(WIDE_DASHBOARD_SPLIT_CONTENT_WIDTH, contentWidth - 2 * gutter);
  return {
    listWidth,
    gap: LIST_DETAIL_PANE_GAP,
    gutter,
    frameWidth,
    paneWidth: frameWidth - listWidth - LIST_DETAIL_PANE_GAP,
  };
}
