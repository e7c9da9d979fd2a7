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

/** Selects the word under the point and returns it; empty when there is none. */
export function selectWordAt(element: HTMLElement, at: { x: number; y: number }): string {
  const caret = textOffsetAt(at);
  if (!caret || caret.node.nodeType !== Node.TEXT_NODE || !element.contains(caret.node)) return '';
  // Thai has no spaces between words: only a dictionary, as the browser has one, finds them.
  const words = new Intl.Segmenter('th', { granularity: 'word' }).segment(caret.node.textContent ?? '');
  const word = words.containing(caret.offset) ?? words.containing(caret.offset - 1);
  if (!word?.isWordLike) return '';
  getSelection()?.setBaseAndExtent(caret.node, word.index, caret.node, word.index + word.segment.length);
  return word.segment;
}
