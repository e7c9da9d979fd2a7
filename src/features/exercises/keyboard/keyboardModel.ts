/** What the on-screen keyboard shows, and what it does next for somebody who types a given text. */
import { KEDMANEE, keyForChar } from '@/ui/thai/kedmanee';

import { getThaiGraphemeClusters, normalizeThaiText } from '../typing/typedClusters';

export type KeyboardLayer = 'normal' | 'shift';
/** How a game judged a character. */
export type KeyVerdict = 'correct' | 'present' | 'absent';
export type KeyStates = Readonly<Record<string, KeyVerdict | undefined>>;

/** What to press next. */
export type KeyHint =
  | { type: 'key'; code: string; shift: boolean }
  | { type: 'backspace' }
  /** No key types it. */
  | { type: 'unavailable'; char: string };

export type KeyboardKey =
  | { id: string; kind: 'char'; char: string; state?: KeyVerdict }
  | { id: 'shift'; kind: 'shift' }
  | { id: 'backspace'; kind: 'backspace' };

export interface KeyboardModel {
  rows: KeyboardKey[][];
  showSpace: boolean;
  enter?: { enabled: boolean };
  /** Some character behind the Shift key has been judged. */
  otherLayerHasState: boolean;
}

interface KeyboardModelInput {
  layer: KeyboardLayer;
  keyStates?: KeyStates;
  enter?: { enabled: boolean };
  showSpace: boolean;
}

export function buildKeyboardModel({
  layer,
  keyStates = {},
  enter,
  showSpace,
}: KeyboardModelInput): KeyboardModel {
  const letterRows = KEDMANEE.filter((row) => row[0].code !== 'Space');
  const rows = letterRows.map((row) =>
    row.map((key): KeyboardKey => {
      const char = key[layer] ?? key.normal;
      return { id: key.code, kind: 'char', char, state: keyStates[char] };
    }),
  );
  rows.at(-1)!.unshift({ id: 'shift', kind: 'shift' });
  rows.at(-1)!.push({ id: 'backspace', kind: 'backspace' });

  const otherLayer = layer === 'normal' ? 'shift' : 'normal';
  const otherLayerHasState = letterRows.flat().some((key) => keyStates[key[otherLayer] ?? ''] !== undefined);
  return { rows, showSpace, enter, otherLayerHasState };
}

/** What is typed so far, ready to be compared. A space at its end is the beginning of the next word. */
function typedSoFar(typed: string): string {
  const text = normalizeThaiText(typed);
  return text && /\s$/.test(typed) ? `${text} ` : text;
}

/** The key that brings the typed text nearer to the target, or null when it is there. */
export function nextKeyHint(target: string, typed: string): KeyHint | null {
  const wanted = normalizeThaiText(target);
  const text = typedSoFar(typed);
  if (!wanted.startsWith(text)) return { type: 'backspace' };
  const char = wanted[text.length];
  if (char === undefined) return null;
  const key = keyForChar(char);
  return key ? { type: 'key', ...key } : { type: 'unavailable', char };
}

export type SpaceAction = 'type' | 'submit' | 'none';

/** The space key types where the target has a space, and hands in an answer as long as the target; right or wrong. */
export function spaceAction(target: string, typed: string): SpaceAction {
  const wanted = getThaiGraphemeClusters(normalizeThaiText(target));
  const clusters = getThaiGraphemeClusters(typedSoFar(typed));
  const last = clusters.at(-1);
  const place = clusters.length;
  const isUnfinished = !!last && last !== wanted[place - 1] && wanted[place - 1]?.startsWith(last);
  if (wanted[place] === ' ' && !isUnfinished) return 'type';
  const length = last === ' ' ? place - 1 : place;
  return length > 0 && length === wanted.length ? 'submit' : 'none';
}
