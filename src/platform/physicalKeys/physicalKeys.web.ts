import { useEffect, useEffectEvent } from 'react';

import type { KeyHandler } from './types';

const handlers: KeyHandler[] = [];

const TEXT_FIELD = 'input, textarea, select, [contenteditable]:not([contenteditable="false"])';
const CONTROL = 'button, a[href], [role="button"], [role="link"], [role="tab"], [role="switch"]';
const OPEN_DIALOG = '[role="dialog"][aria-modal="true"]';

/**
 * Whether the Tab key or a screen reader has led to the control that has the focus, not a click. Browsers don't tell: after
 * a click they ring no less.
 */
let isLedThere = true;

function isForApp({ key, target, ctrlKey, altKey, metaKey, isComposing }: KeyboardEvent): boolean {
  if (ctrlKey || altKey || metaKey || isComposing) return false;
  if (target instanceof Element) {
    if (target.closest(TEXT_FIELD)) return false;
    // Enter presses the control that was walked to, not whatever was clicked last.
    if (key === 'Enter' && isLedThere && target.closest(CONTROL)) return false;
  }
  return !document.querySelector(OPEN_DIALOG);
}

function onKeyDown(event: KeyboardEvent): void {
  if (event.key === 'Tab') isLedThere = true;
  if (handlers.length === 0 || !isForApp(event)) return;
  // A key held down types again and again, but confirms once.
  if (event.repeat && event.key === 'Enter') return;
  const pressed = { key: event.key, code: event.code, shift: event.shiftKey };
  if (!handlers.toReversed().some((handle) => handle(pressed))) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

let isListening = false;

function listen(): void {
  if (isListening) return;
  isListening = true;
  // Before the focused element sees the key.
  window.addEventListener('keydown', onKeyDown, true);
  window.addEventListener('pointerdown', () => (isLedThere = false), true);
}

/** Hears the keys of a computer's keyboard while `enabled`, unless a text field or a dialog has them. */
export function usePhysicalKeys(enabled: boolean, onKey: KeyHandler): void {
  const latest = useEffectEvent(onKey);
  useEffect(() => {
    if (!enabled) return;
    listen();
    const handler: KeyHandler = (key) => latest(key);
    handlers.push(handler);
    return () => void handlers.splice(handlers.indexOf(handler), 1);
  }, [enabled]);
}
