import { useEffect, useRef, useState } from 'react';
import { Text, type TextStyle } from 'react-native';

import { markThai } from '../textLanguage/textLanguage';
import { TextMenu } from './TextMenu';
import { cutText, isInside, normalizeRanges, occurrencesOf } from './textRanges';
import type { SelectableTextView, SelectableTextViewProps } from './types';
import { selectWordAt, selectionWithin } from './wordSelection';

const LONG_PRESS_MS = 450;
const PRESS_TOLERANCE = 8;

interface OpenMenu {
  at: { x: number; y: number };
  selectedText: string;
}

/** Back from the platform's number: alpha, red, green and blue, a byte each. */
function cssColor(argb: number | null | undefined): string | undefined {
  if (argb == null) return undefined;
  const [alpha, red, green, blue] = [24, 16, 8, 0].map((shift) => (argb >>> shift) & 255);
  return `rgba(${red}, ${green}, ${blue}, ${alpha / 255})`;
}

function pieces({ text, highlight, highlightRanges, spans = [] }: SelectableTextViewProps) {
  const given = normalizeRanges(text, highlightRanges);
  const highlighted = given.length > 0 ? given : occurrencesOf(highlight?.match ?? '', text);
  return cutText(text, [...highlighted, ...spans]).map((piece) => {
    const style: TextStyle = {};
    for (const span of spans) {
      if (!isInside(piece, span)) continue;
      if (span.fontFamily) style.fontFamily = span.fontFamily;
      if (span.bold) style.fontWeight = 'bold';
      if (span.italic) style.fontStyle = 'italic';
      if (span.underline) style.textDecorationLine = 'underline';
    }
    if (highlight && highlighted.some((range) => isInside(piece, range))) {
      style.color = cssColor(highlight.fg);
      style.backgroundColor = cssColor(highlight.bg);
    }
    return { key: piece.start, text: text.slice(piece.start, piece.end), style };
  });
}

/**
 * Offers the menu for a text of the page: after a selection by mouse, for the word under a long press, and on a right
 * click.
 */
function useTextMenu(enabled: boolean) {
  const ref = useRef<Text>(null);
  const [menu, setMenu] = useState<OpenMenu | null>(null);

  useEffect(() => {
    const element = ref.current as unknown as HTMLElement | null;
    if (!enabled || !element) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let pressedAt = { x: 0, y: 0 };
    let menuWasOpened = false;

    const open = (at: OpenMenu['at']) => {
      clearTimeout(timer);
      menuWasOpened = true;
      setMenu({ at, selectedText: selectionWithin(element) || selectWordAt(element, at) });
    };
    const onPointerDown = (event: PointerEvent) => {
      menuWasOpened = false;
      if (event.button !== 0) return;
      pressedAt = { x: event.clientX, y: event.clientY };
      clearTimeout(timer);
      timer = setTimeout(() => open(pressedAt), LONG_PRESS_MS);
    };
    const onPointerMove = (event: PointerEvent) => {
      const moved = Math.hypot(event.clientX - pressedAt.x, event.clientY - pressedAt.y);
      if (moved > PRESS_TOLERANCE) clearTimeout(timer);
    };
    const onPointerUp = (event: PointerEvent) => {
      clearTimeout(timer);
      const at = { x: event.clientX, y: event.clientY };
      if (!menuWasOpened && event.button === 0 && selectionWithin(element)) open(at);
    };
    const onPointerCancel = () => clearTimeout(timer);
    const onContextMenu = (event: MouseEvent) => {
      event.preventDefault();
      if (!menuWasOpened) open({ x: event.clientX, y: event.clientY });
    };
    // The press that brought the menu must not also press what is around the text, or the menu's own backdrop.
    const onPressEnd = (event: Event) => {
      if (!menuWasOpened) return;
      event.preventDefault();
      event.stopPropagation();
    };

    const listeners = new AbortController();
    const { signal } = listeners;
    element.addEventListener('pointerdown', onPointerDown, { signal });
    element.addEventListener('pointermove', onPointerMove, { signal });
    element.addEventListener('pointerup', onPointerUp, { signal });
    element.addEventListener('pointercancel', onPointerCancel, { signal });
    element.addEventListener('pointerleave', onPointerCancel, { signal });
    element.addEventListener('contextmenu', onContextMenu, { signal });
    element.addEventListener('click', onPressEnd, { signal });
    element.addEventListener('touchend', onPressEnd, { signal });
    return () => {
      clearTimeout(timer);
      listeners.abort();
    };
  }, [enabled]);

  return { ref, menu, closeMenu: () => setMenu(null) };
}

function WebSelectableText(props: SelectableTextViewProps) {
  const { text, testID, style, numberOfLines, menuLabels, onMenuAction } = props;
  const { fontFamily, fontSize, lineHeight, fontStyle, fontWeight, color, textAlign } = props;
  const { ref, menu, closeMenu } = useTextMenu(menuLabels !== undefined);
  const ownStyle = { fontFamily, fontSize, lineHeight, fontStyle, fontWeight, color, textAlign };
  const given = Object.fromEntries(Object.entries(ownStyle).filter(([, value]) => value !== undefined));
  return (
    <>
      <Text
        ref={ref}
        testID={testID}
        selectable
        numberOfLines={numberOfLines || undefined}
        style={[style, given as TextStyle]}
      >
        {pieces(props).map((piece) => (
          <Text key={piece.key} selectable style={piece.style}>
            {markThai(piece.text)}
          </Text>
        ))}
      </Text>
      {menu && menuLabels && (
        <TextMenu
          {...menu}
          wholeText={text}
          labels={menuLabels}
          onAction={onMenuAction}
          onClose={closeMenu}
        />
      )}
    </>
  );
}

export const NativeSelectableTextView: SelectableTextView = WebSelectableText;
