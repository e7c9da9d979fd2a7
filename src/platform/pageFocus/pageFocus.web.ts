/**
 * The control that opens a page goes away with the page it stands on, and the keyboard's focus with it. Screen readers
 * would say nothing of the new page, and the Tab key would begin anywhere.
 */
import { type RefObject, useEffect } from 'react';
import type { View } from 'react-native';

import { focusNext, wayOf } from '../focusInside/arrowKeys';
import { scrollByKeys } from './scrollByKeys';
import type { Pages } from './types';

const LOOK_EVERY_MS = 50;
/** What opens may have to be fetched first. */
const LOOKS = 60;
const NAME_AFTER_MS = 100;

/** What opens before anybody has done anything begins at its top, as any document does. */
let isInUse = false;

const isShown = (element: Element) =>
  element.getClientRects().length > 0 && getComputedStyle(element).visibility === 'visible';

const find = (area: ParentNode, selector: string) =>
  [...area.querySelectorAll<HTMLElement>(selector)].find(
    (element) => isShown(element) && !element.closest('[aria-hidden="true"]'),
  );

const titleIn = (area: ParentNode) => find(area, 'h1');
const firstTextIn = (area: ParentNode) => find(area, 'h2, div[dir]');

function isFocusFree(): boolean {
  const { activeElement } = document;
  return !activeElement || activeElement === document.body || !isShown(activeElement);
}

/** Without a ring, since there is nothing to press. The Tab key goes on from there, and never back to it. */
function focusText(element: HTMLElement): void {
  element.tabIndex = -1;
  element.style.outline = 'none';
  element.focus({ preventScroll: true });
  element.addEventListener('blur', () => element.removeAttribute('tabindex'), { once: true });
}

/**
 * Lets `lead` look for a place while nothing has the focus, until something else takes it. A page may draw its title anew
 * once its data are there. Returns what ends that.
 */
function leadFocus(lead: () => void): () => void {
  if (!isInUse) return () => {};
  let looksLeft = LOOKS;
  let found: Element | null = null;
  const timer = setInterval(() => {
    looksLeft--;
    // Somebody has clicked beside it, perhaps to mark a text, which the focus would end.
    const wasLeft = found !== null && found !== document.activeElement && isShown(found);
    if (isFocusFree() && !wasLeft) {
      lead();
      found = document.activeElement;
    }
    if (document.activeElement !== found || looksLeft === 0) clearInterval(timer);
  }, LOOK_EVERY_MS);
  return () => clearInterval(timer);
}

/** Of pages whose headings change from step to step. */
let pageName: string | null = null;
let nameSoon = () => {};

/** Tabs, history and screen readers call the page by its heading, which may come late. */
function followHeadings(pages: Pages): () => void {
  const app = document.title;
  let timer: ReturnType<typeof setTimeout> | null = null;
  const nameDocument = () => {
    timer = null;
    if (document.querySelector('[aria-modal="true"]')) return;
    const name = pageName ?? titleIn(document)?.textContent.trim();
    document.title = name ? `${name} · ${app}` : app;
  };
  nameSoon = () => {
    timer ??= setTimeout(nameDocument, NAME_AFTER_MS);
  };
  const observer = new MutationObserver(nameSoon);
  observer.observe(document.body, { childList: true, subtree: true, characterData: true });
  const stopListening = pages.addListener('state', nameSoon);
  return () => {
    stopListening();
    observer.disconnect();
    if (timer) clearTimeout(timer);
    document.title = app;
  };
}

/** What the page is called in tabs and history while this is no null, whatever its headings say. */
export function usePageName(name: string | null): void {
  useEffect(() => {
    if (name === null) return;
    setPageName(name);
    return () => setPageName(null);
  }, [name]);
}

function setPageName(name: string | null): void {
  pageName = name;
  nameSoon();
}

/** A button that waits for an answer can't be pressed meanwhile, for which browsers take the focus away from it. */
function keepFocusOfBusyControls(): () => void {
  let last: EventTarget | null = null;
  const onFocus = ({ target }: FocusEvent) => (last = target);
  const observer = new MutationObserver((changes) => {
    for (const { target } of changes) {
      const isReady = target === last && target instanceof HTMLElement && !target.hasAttribute('disabled');
      if (isReady && isFocusFree()) target.focus({ preventScroll: true });
    }
  });
  observer.observe(document.body, { subtree: true, attributeFilter: ['disabled'] });
  document.addEventListener('focusin', onFocus);
  return () => {
    observer.disconnect();
    document.removeEventListener('focusin', onFocus);
  };
}

/** What has these roles is no button to a browser, and the space bar would only scroll the page. */
const PRESSED_BY_SPACE = '[role="tab"], [role="checkbox"], [role="radio"], [role="menuitem"]';

function pressBySpace(event: KeyboardEvent): void {
  const { key, target, defaultPrevented, repeat } = event;
  if (key !== ' ' || defaultPrevented || !(target instanceof HTMLElement)) return;
  if (target instanceof HTMLInputElement || !target.matches(PRESSED_BY_SPACE)) return;
  event.preventDefault();
  if (!repeat) target.click();
}

/** The web toolkit leaves links to the browser, for which only those with an address are links. */
const LINK_WITHOUT_ADDRESS = '[role="link"]:not(a)';

function pressByEnter(event: KeyboardEvent): void {
  const { key, target, repeat } = event;
  if (key !== 'Enter' || !(target instanceof HTMLElement) || !target.matches(LINK_WITHOUT_ADDRESS)) return;
  event.preventDefault();
  if (!repeat) target.click();
}

/** Browsers press a button again and again while Enter is held, also the one that has the focus after the first press. */
function pressOnce(event: KeyboardEvent): void {
  const { key, target, repeat } = event;
  if (key === 'Enter' && repeat && target instanceof HTMLButtonElement) event.preventDefault();
}

/** Screen readers tell people who come to one that the arrow keys lead through it. */
const WALKED_BY_ARROWS = '[role="tablist"], [role="menu"]';

function walkByArrows(event: KeyboardEvent): void {
  const { target, defaultPrevented } = event;
  const way = wayOf(event);
  if (!way || defaultPrevented || !(target instanceof HTMLElement)) return;
  const area = target.closest<HTMLElement>(WALKED_BY_ARROWS);
  if (area && focusNext(area, target, way)) event.preventDefault();
}

/** Leads the focus to the title of a page that has opened, and on the way back to the control that had opened it. */
export function followPages(pages: Pages): () => void {
  const stopNaming = followHeadings(pages);
  const stopKeeping = keepFocusOfBusyControls();
  const openers = new Map<string, HTMLElement>();
  const pageKey = () => pages.getCurrentRoute()?.key ?? '';
  let page = pageKey();
  let stopLeading = () => {};

  const onAction = ({ type, target }: Event) => {
    isInUse = true;
    const control = target instanceof Element && target.closest<HTMLElement>('button, a, [tabindex]');
    if (type === 'click' && control) openers.set(page, control);
  };
  const lead = () => {
    // Whatever has opened above the page has the focus to itself.
    if (document.querySelector('[aria-modal="true"]')) return;
    const opener = openers.get(page);
    const title = titleIn(document);
    if (opener && isShown(opener)) opener.focus({ preventScroll: true });
    else if (title) focusText(title);
  };
  const stopListening = pages.addListener('state', () => {
    if (pageKey() === page) return;
    page = pageKey();
    // Of pages that were left for good.
    for (const [key, opener] of openers) if (!opener.isConnected) openers.delete(key);
    stopLeading();
    stopLeading = leadFocus(lead);
  });
  window.addEventListener('click', onAction, true);
  window.addEventListener('keydown', onAction, true);
  window.addEventListener('keydown', pressBySpace);
  window.addEventListener('keydown', walkByArrows);
  // The toolkit lets no Enter through.
  window.addEventListener('keydown', pressByEnter, true);
  window.addEventListener('keydown', pressOnce, true);
  const stopScrolling = scrollByKeys();
  return () => {
    stopScrolling();
    stopNaming();
    stopKeeping();
    stopListening();
    stopLeading();
    window.removeEventListener('click', onAction, true);
    window.removeEventListener('keydown', onAction, true);
    window.removeEventListener('keydown', pressBySpace);
    window.removeEventListener('keydown', walkByArrows);
    window.removeEventListener('keydown', pressByEnter, true);
    window.removeEventListener('keydown', pressOnce, true);
  };
}

/** The same for what changes within a page, such as the steps of a lesson: `content` names what is there now. */
export function useContentFocus(area: RefObject<View | null>, content?: string): void {
  useEffect(
    () =>
      leadFocus(() => {
        const element = area.current as unknown as HTMLElement | null;
        const text = element && (titleIn(element) ?? firstTextIn(element));
        if (text) focusText(text);
      }),
    [area, content],
  );
}
