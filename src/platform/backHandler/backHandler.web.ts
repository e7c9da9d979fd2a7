/**
 * "Back" in a browser is Escape and the browser's own Back. What has opened last takes it, the router only when nothing
 * is open.
 */
import type { BackAction } from './types';

export type { BackAction } from './types';

const actions: BackAction[] = [];

/** The latest handler is asked first. Returns what takes it away again. */
export function pushBackHandler(action: BackAction): () => void {
  // An entry of its own, since one function may stand in the stack twice.
  const entry = () => action();
  actions.push(entry);
  keepBackInsidePage();
  return () => {
    const at = actions.indexOf(entry);
    if (at >= 0) actions.splice(at, 1);
  };
}

function handleBack(): boolean {
  return [...actions].reverse().some((action) => action() !== false);
}

/** A traversal that a script asked for: one that the router must see, or our own way back to where the page was. */
interface Traversal {
  purpose: 'router' | 'restore';
}
const expected: Traversal[] = [];
/** Where the history stands, in browsers that tell; others always answer "back". */
let position: number | undefined;

interface NavigationApi {
  currentEntry: { index: number } | null;
  entries: () => { sameDocument: boolean }[];
}

const navigationApi = () => (window as { navigation?: NavigationApi }).navigation;

function historyPosition(): number | undefined {
  return navigationApi()?.currentEntry?.index;
}

/** Chrome keeps 50 pages, but counts the next one as the 51st until somebody goes back. */
function positionBeforeBack(): number | undefined {
  return position === undefined ? undefined : Math.min(position, navigationApi()!.entries().length - 1);
}

/** Where the first page stands twice in the history. */
let secondOfFirstPage: number | undefined;

/**
 * From the page that somebody came in by, Back leaves the app, and nobody could ask it to close a sheet first. That
 * page gets a second entry, from which Back is a step within the app.
 */
function keepBackInsidePage(): void {
  const here = historyPosition();
  if (here === undefined || navigationApi()!.entries()[here - 1]?.sameDocument) return;
  enterInHistory(window.history.state, '');
  position = historyPosition();
  secondOfFirstPage = position;
}

function traverse(by: number, purpose: Traversal['purpose']): void {
  const traversal = { purpose };
  expected.push(traversal);
  goInHistory(by);
  // No event comes when there is nowhere to go.
  setTimeout(() => {
    const at = expected.indexOf(traversal);
    if (at >= 0) expected.splice(at, 1);
  }, 300);
}

let goInHistory = (_by: number): void => {};
let enterInHistory: History['pushState'] = () => {};

function onPopState(event: PopStateEvent): void {
  const before = positionBeforeBack();
  const now = historyPosition();
  position = now;

  const purpose = expected.shift()?.purpose;
  if (purpose === 'router') return;
  if (purpose === 'restore') {
    event.stopImmediatePropagation();
    if (!handleBack()) traverse(-1, 'router');
    return;
  }

  const steps = before === undefined || now === undefined ? -1 : now - before;
  if (steps === -1 && actions.length === 0 && before !== undefined && before === secondOfFirstPage) {
    // Nothing is open any more: on to where Back would have led without the second entry.
    event.stopImmediatePropagation();
    goInHistory(-1);
    return;
  }
  if (actions.length === 0 || steps >= 0) return;
  // The page has already gone back. Return to where it was, then let the handlers act from there.
  event.stopImmediatePropagation();
  traverse(-steps, 'restore');
}

/** Set from the key going down to its coming up, so that one press never closes two things. */
let escapeIsTaken = false;

/** A modal that listens for Escape by itself, as react-native's does; ours (see modalWindow) are in the stack. */
const OTHER_MODAL = '[role="dialog"][aria-modal="true"]:not([id^="modal-window"])';

function onKeyDown(event: KeyboardEvent): void {
  if (event.key !== 'Escape') return;
  // While Chinese or Thai text is being composed, Escape belongs to the input method.
  escapeIsTaken = event.isComposing;
  if (escapeIsTaken || document.querySelector(OTHER_MODAL)) return;
  escapeIsTaken = handleBack();
  if (escapeIsTaken) event.preventDefault();
}

function onKeyUp(event: KeyboardEvent): void {
  if (event.key !== 'Escape' || !escapeIsTaken) return;
  escapeIsTaken = false;
  event.stopImmediatePropagation();
}

/** To be called before the router starts to listen: events that a handler takes must not reach it. */
export function installBackListener(): void {
  const { history } = window;
  const go = history.go.bind(history);
  const pushState = history.pushState.bind(history);
  goInHistory = go;
  enterInHistory = pushState;
  history.go = (by = 0) => (by === 0 ? go(0) : traverse(by, 'router'));
  history.back = () => traverse(-1, 'router');
  history.forward = () => traverse(1, 'router');
  history.pushState = (...entry) => {
    pushState(...entry);
    position = historyPosition();
  };
  position = historyPosition();
  window.addEventListener('popstate', onPopState, true);
  // On the way down to the focused element: text fields keep their keys from coming up again.
  window.addEventListener('keydown', onKeyDown, true);
  window.addEventListener('keyup', onKeyUp, true);
}
