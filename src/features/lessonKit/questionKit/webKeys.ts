/** What a computer's keyboard does in questions. On a phone nothing. */
import { usePhysicalKeys } from '@/platform/physicalKeys/physicalKeys';
import { CODE_TO_CHAR } from '@/ui/thai/kedmanee';

export function useWebEnterKey(onPress: () => void, enabled: boolean): void {
  usePhysicalKeys(enabled, ({ key }) => {
    if (key !== 'Enter') return false;
    onPress();
    return true;
  });
}

/** 1 picks the first of `count` options. */
export function useWebNumberKeys(count: number, onPick: (index: number) => void, enabled: boolean): void {
  usePhysicalKeys(enabled, ({ code, shift }) => {
    const digit = /^(?:Digit|Numpad)([1-9])$/.exec(code)?.[1];
    const index = Number(digit) - 1;
    if (shift || !(index < count)) return false;
    onPick(index);
    return true;
  });
}

type Arrow = 'left' | 'right' | 'up' | 'down';

interface ThaiKeyHandlers {
  /** Gets what the key types on a Thai keyboard, whatever the computer's own layout. */
  onChar?: (char: string) => void;
  onBackspace?: () => void;
  onEnter?: () => void;
  onArrow?: (direction: Arrow) => void;
  /** Where no word has a blank: the space bar is left to buttons. */
  hideSpace?: boolean;
}

/** Keys without a handler are left to whoever else wants them. */
export function useWebThaiPhysicalKeys(enabled: boolean, handlers: ThaiKeyHandlers): void {
  const { onChar, onBackspace, onEnter, onArrow, hideSpace = false } = handlers;
  usePhysicalKeys(enabled, ({ key, code, shift }) => {
    const act = (action: (() => void) | undefined) => {
      action?.();
      return action !== undefined;
    };
    if (key === 'Backspace') return act(onBackspace);
    if (key === 'Enter') return act(onEnter);
    const arrow = /^Arrow(\w+)$/.exec(key)?.[1];
    if (arrow) return act(onArrow && (() => onArrow(arrow.toLowerCase() as Arrow)));
    const chars = Object.hasOwn(CODE_TO_CHAR, code) ? CODE_TO_CHAR[code] : undefined;
    const char = (shift && chars?.shift) || chars?.normal;
    const isHidden = hideSpace && char === ' ';
    return act(char && onChar && !isHidden ? () => onChar(char) : undefined);
  });
}
