/**
 * The window of the app doesn't scroll, areas in it do. Browsers scroll one by the keyboard only when the focus or the
 * last click was in it: on a page that has just opened, or from a button beside its text, the keys would do nothing.
 */

const TEXT_FIELD =
  'input:not([type="checkbox"]), textarea, select, [contenteditable]:not([contenteditable="false"])';
const LINE = 40;
/** The rest stays in sight, so that one finds the line to go on at. */
const PART_OF_PAGE = 0.875;
/** Further than any page is long. */
const TO_ITS_END = 1e7;

const WAYS: Record<string, ((page: number) => number) | undefined> = {
  ArrowUp: () => -LINE,
  ArrowDown: () => LINE,
  PageUp: (page) => -page,
  PageDown: (page) => page,
  ' ': (page) => page,
  Home: () => -TO_ITS_END,
  End: () => TO_ITS_END,
};

/** What a smooth scroll takes at most. */
const LONGEST_SCROLL_MS = 700;

const overflows = ({ scrollHeight, clientHeight }: Element) => scrollHeight > clientHeight;

const canScroll = (element: Element) =>
  overflows(element) && /auto|scroll/.test(getComputedStyle(element).overflowY);

function isInScrollArea(element: Element | null): boolean {
  return element !== null && (canScroll(element) || isInScrollArea(element.parentElement));
}

const isShown = (element: Element) =>
  getComputedStyle(element).visibility === 'visible' && !element.closest('[aria-hidden="true"]');

/** The largest in sight, in the window that lies on top. That may be a web page in the app, unless it is another maker's. */
function findScrollArea(): Element | null {
  const window = [...document.querySelectorAll('[aria-modal="true"]')].at(-1) ?? document.body;
  const areas = [...window.querySelectorAll('div')].filter(canScroll);
  const pages = [...window.querySelectorAll('iframe')]
    .flatMap(({ contentDocument }) => contentDocument?.documentElement ?? [])
    .filter(overflows);
  const sizeOf = ({ clientWidth, clientHeight }: Element) => clientWidth * clientHeight;
  const [largest] = [...areas, ...pages]
    .filter((area) => sizeOf(area) > 0 && isShown(area))
    .sort((one, other) => sizeOf(other) - sizeOf(one));
  return largest ?? null;
}

/** Returns what ends it. */
export function scrollByKeys(): () => void {
  let pressed: Element | null = null;
  const onPointerDown = ({ target }: PointerEvent) => (pressed = target instanceof Element ? target : null);
  /** Where the last key leads. One that follows soon goes on from there, not from where the area has got to by then. */
  let last = { area: null as Element | null, top: 0, at: 0 };

  const onKeyDown = (event: KeyboardEvent) => {
    const { target, key, repeat, timeStamp, defaultPrevented, shiftKey, ctrlKey, altKey, metaKey } = event;
    const way = WAYS[key];
    if (!way || defaultPrevented || shiftKey || ctrlKey || altKey || metaKey) return;
    // The space bar presses what the Tab key reaches.
    if (
      !(target instanceof HTMLElement) ||
      target.matches(TEXT_FIELD) ||
      (key === ' ' && target.tabIndex >= 0)
    )
      return;
    const start = target === document.body ? pressed : target;
    if (start && isShown(start) && isInScrollArea(start)) return;
    const area = findScrollArea();
    if (!area) return;
    event.preventDefault();
    const isOnItsWay = area === last.area && timeStamp - last.at < LONGEST_SCROLL_MS;
    const wanted = (isOnItsWay ? last.top : area.scrollTop) + way(area.clientHeight * PART_OF_PAGE);
    const top = Math.max(0, Math.min(wanted, area.scrollHeight - area.clientHeight));
    last = { area, top, at: timeStamp };
    // The toolkit has a "scrollTo" of its own on these.
    area.scroll({ top, behavior: repeat ? 'instant' : 'smooth' });
  };

  window.addEventListener('pointerdown', onPointerDown, true);
  window.addEventListener('keydown', onKeyDown);
  return () => {
    window.removeEventListener('pointerdown', onPointerDown, true);
    window.removeEventListener('keydown', onKeyDown);
  };
}
