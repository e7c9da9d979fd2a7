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

let timer: ReturnType<typeof setTimeout> | undefined;

export function announce(text: string): void {
  const region = liveRegion();
  region.textContent = '';
  clearTimeout(timer);
  timer = setTimeout(() => (region.textContent = text), BEFORE_TEXT_MS);
}
