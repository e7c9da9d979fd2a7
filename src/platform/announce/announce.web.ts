import { cutThai } from '../textLanguage/thaiPassages';

/** Screen readers say what changes in here. */
function liveRegion(): HTMLElement {
  const known = document.getElementById('announcements');
  if (known) return known;
  const region = document.createElement('div');
  region.id = 'announcements';
  region.ariaLive = 'polite';
  region.style.cssText = 'position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)';
  document.body.append(region);
  return region;
}

/** A new region has to be there for a moment before its text, and a text that comes twice is said only as a change. */
const BEFORE_TEXT_MS = 100;

/** By then it has been taken up, and would only stand at the end of the page. */
const KEPT_MS = 5000;

/** The Thai in it is spoken with a Thai voice. */
function piecesOf(text: string): (Node | string)[] {
  return cutThai(text).map((piece, index) => {
    if (index % 2 === 0) return piece;
    const passage = document.createElement('span');
    passage.lang = 'th';
    passage.textContent = piece;
    return passage;
  });
}

/** What comes at the same moment is said together. */
let waiting: string[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;

export function announce(text: string): void {
  const region = liveRegion();
  region.textContent = '';
  clearTimeout(timer);
  waiting.push(text);
  timer = setTimeout(() => {
    region.replaceChildren(...piecesOf(waiting.join('. ')));
    waiting = [];
    timer = setTimeout(() => region.replaceChildren(), KEPT_MS);
  }, BEFORE_TEXT_MS);
}
