import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { ScrollView, View } from 'react-native';

import { focusedTextInput } from '@/platform/keyboard/focusedInput';
import { watchKeyboard } from '@/platform/keyboard/keyboard';

/** Between a focused field and the lower edge of what is visible. */
export const FOCUSED_INPUT_MARGIN = 16;
/** How much further it may scroll for the secondary view. */
const SECONDARY_ALLOWANCE = 16;

/** A scroll view, and the one view inside it that holds all of its content. */
export interface ScrollArea {
  scrollView: ScrollView | null;
  content: View | null;
}

interface Extent {
  top: number;
  height: number;
}

const heightOf = (view: View) =>
  new Promise<number>((resolve) => view.measure((_x, _y, _width, height) => resolve(height)));

const onWindow = (view: View) =>
  new Promise<Extent>((resolve) =>
    view.measureInWindow((_x, top, _width, height) => resolve({ top, height })),
  );

const within = (view: View, content: View) =>
  new Promise<Extent>((resolve, reject) =>
    view.measureLayout(
      content,
      (_left, top, _width, height) => resolve({ top, height }),
      () => reject(new Error('The view stands outside the scroll content')),
    ),
  );

const nativeView = (scrollView: ScrollView | null) =>
  (scrollView?.getNativeScrollRef() ?? null) as View | null;

interface RevealMeasures {
  viewport: number;
  content: number;
  target: Extent;
  secondary?: Extent | null;
}

/** The offset at which the target ends with the viewport, and the secondary view too when little is missing. */
export function revealOffset({ viewport, content, target, secondary }: RevealMeasures): number {
  const last = content - viewport;
  const offset = Math.max(0, Math.min(target.top + target.height - viewport, last));
  if (!secondary) return offset;
  const visibleEnd = offset + viewport;
  const missing = secondary.top + secondary.height - visibleEnd;
  const isNearlyShown = secondary.top < visibleEnd && missing > 0 && missing <= SECONDARY_ALLOWANCE;
  return isNearlyShown ? Math.min(offset + missing, Math.max(0, last)) : offset;
}

/** Scrolls once all is measured. Returns what calls it off. */
export function scrollToRevealBottom(
  { scrollView, content }: ScrollArea,
  target: View | null,
  secondary?: View | null,
): () => void {
  let cancelled = false;
  const viewport = nativeView(scrollView);

  async function reveal(contentView: View, targetView: View, viewportView: View) {
    const measures: RevealMeasures = {
      viewport: await heightOf(viewportView),
      content: cancelled ? 0 : await heightOf(contentView),
      target: cancelled ? { top: 0, height: 0 } : await within(targetView, contentView),
    };
    if (secondary && !cancelled) measures.secondary = await within(secondary, contentView);
    if (!cancelled) scrollView?.scrollTo({ y: revealOffset(measures), animated: true });
  }

  // A view that has gone meanwhile needs no scrolling.
  if (viewport && content && target) reveal(content, target, viewport).catch(() => {});
  return () => {
    cancelled = true;
  };
}

async function revealInput({ scrollView, content }: ScrollArea): Promise<void> {
  const input = focusedTextInput();
  const viewport = nativeView(scrollView);
  if (!input || !viewport || !content) return;
  const visible = await onWindow(viewport);
  const field = await onWindow(input);
  if (field.top + field.height + FOCUSED_INPUT_MARGIN <= visible.top + visible.height) return;
  const place = await within(input, content);
  scrollView?.scrollTo({
    y: place.top + place.height + FOCUSED_INPUT_MARGIN - visible.height,
    animated: true,
  });
}

/**
 * Keeps the focused text field above the keyboard. Attach `innerViewRef` to the view that holds the scroll view's
 * content, and call `revealFocusedInput` whenever the scroll view is laid out.
 */
export function useKeepFocusedInputVisible(scrollRef: RefObject<ScrollView | null>) {
  const innerViewRef = useRef<View>(null);
  const revealFocusedInput = () => {
    // A field outside this scroll view can't be revealed by it.
    revealInput({ scrollView: scrollRef.current, content: innerViewRef.current }).catch(() => {});
  };
  const onKeyboardShown = useEffectEvent(revealFocusedInput);
  useEffect(() => watchKeyboard({ onShown: () => onKeyboardShown() }), []);
  return { innerViewRef, revealFocusedInput };
}
