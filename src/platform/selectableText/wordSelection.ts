/** The browser's selection, as far as it lies in an element. */

export function selectionWithin(element: HTMLElement): string {
  const selection = getSelection();
  if (!selection || selection.isCollapsed) return '';
  const inside = element.contains(selection.anchorNode) && element.contains(selection.focusNode);
  return inside ? selection.toString() : '';
}

function textOffsetAt(at: { x: number; y: number }): { node: Node; offset: number } | null {
  const position = document.caretPositionFromPoint?.(at.x, at.y);
  if (position) return { node: position.offsetNode, offset: position.offset };
  // Safari knows only the older call.
  const range = document.caretRangeFromPoint?.(at.x, at.y);
  return range ? { node: range.startContainer, offset: range.startOffset } : null;
}

/** Where an offset into the element's whole text lies: highlights cut it into several nodes. */
function findOffset(element: HTMLElement, offset: number): { node: Node; offset: number } {
  const nodes = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  let rest = offset;
  while (nodes.nextNode()) {
    const length = nodes.currentNode.textContent?.length ?? 0;
    if (rest <= length) return { node: nodes.currentNode, offset: rest };
    rest -= length;
  }
  return { node: element, offset: element.childNodes.length };
}

/** Selects the word under the point and returns it; empty when there is none. */
export function selectWordAt(element: HTMLElement, at: { x: number; y: number }): string {
  const caret = textOffsetAt(at);
  if (!caret || !element.contains(caret.node)) return '';
  const before = document.createRange();
  before.selectNodeContents(element);
  before.setEnd(caret.node, caret.offset);
  const offset = before.toString().length;

  // Thai has no spaces between words: only a dictionary, as the browser has one, finds them.
  const words = new Intl.Segmenter('th', { granularity: 'word' }).segment(element.textContent ?? '');
  const word = words.containing(offset) ?? words.containing(offset - 1);
  if (!word?.isWordLike) return '';
  const start = findOffset(element, word.index);
  const end = findOffset(element, word.index + word.segment.length);
  getSelection()?.setBaseAndExtent(start.node, start.offset, end.node, end.offset);
  return word.segment;
}
