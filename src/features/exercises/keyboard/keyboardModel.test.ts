import { CODE_TO_CHAR, KEDMANEE, keyForChar } from '@/ui/thai/kedmanee';

import { buildKeyboardModel, nextKeyHint, spaceAction } from './keyboardModel';

test('Every character has one key', () => {
  expect(KEDMANEE.map((row) => row.length)).toEqual([12, 12, 12, 10, 1]);
  const characters = KEDMANEE.flat().flatMap(({ normal, shift }) => (shift ? [normal, shift] : [normal]));
  expect(characters).toHaveLength(93);
  expect(new Set(characters).size).toBe(93);
  expect(CODE_TO_CHAR.KeyB).toEqual({ normal: '\u0E34', shift: '\u0E3A' });
  expect(CODE_TO_CHAR.Space).toEqual({ normal: ' ' });
});

test.each([
  [' ', { code: 'Space', shift: false }],
  ['฿', { code: 'Digit7', shift: true }],
  ['ฅ', { code: 'Backslash', shift: true }],
  ['\u0E48', { code: 'KeyJ', shift: false }],
  ['-', null],
])('%s is typed by %o', (char, key) => {
  expect(keyForChar(char)).toEqual(key);
});

test('Shift and backspace frame the lowest letters; verdicts on the other layer are told', () => {
  const keyStates = { '฿': 'present', ก: 'correct' } as const;
  const normal = buildKeyboardModel({ layer: 'normal', keyStates, showSpace: true });
  const ids = normal.rows.map((row) => row.map(({ id }) => id));
  expect(ids).toHaveLength(4);
  expect([ids[3][0], ids[3].at(-1)]).toEqual(['shift', 'backspace']);
  expect(normal.rows[2][2]).toEqual({ id: 'KeyD', kind: 'char', char: 'ก', state: 'correct' });
  expect(normal.otherLayerHasState).toBe(true);
  expect(
    buildKeyboardModel({ layer: 'normal', keyStates: { ก: 'absent' }, showSpace: true }).otherLayerHasState,
  ).toBe(false);
});

const key = (code: string, shift = false) => ({ type: 'key', code, shift });

test.each([
  ['กิน', '', key('KeyD')],
  ['กิน', 'ก', key('KeyB')],
  ['กิน', 'กน', { type: 'backspace' }],
  ['กิน', 'กิน', null],
  ['กิน', 'กินข', { type: 'backspace' }],
  ['โต', '', key('KeyF', true)],
  ['ก ข', 'ก', key('Space')],
  ['ก ข', 'ก ', key('Minus')],
  ['ก-ข', 'ก', { type: 'unavailable', char: '-' }],
])('For %s, after "%s", the hint is %o', (target, typed, hint) => {
  expect(nextKeyHint(target, typed)).toEqual(hint);
});

test.each([
  ['ก ข', 'ก', 'type'],
  ['ก ข', 'ก ', 'none'],
  // Whoever mistyped a word can still go on to the next.
  ['กา ข', 'ขา', 'type'],
  ['กิ ข', 'ก', 'none'],
  ['กิน', 'กิ', 'none'],
  ['กิน', 'กิน', 'submit'],
  ['กิน', 'กัน', 'submit'],
  ['กิน', '', 'none'],
  ['', '', 'none'],
])('For %s, after "%s", the space key does: %s', (target, typed, action) => {
  expect(spaceAction(target, typed)).toBe(action);
});
