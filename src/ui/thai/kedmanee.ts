/** The usual layout of Thai keyboards. Keys are named by their place, as browsers do. */

export interface KedmaneeKey {
  code: string;
  normal: string;
  shift?: string;
}

// Each row lists codes, then what its keys type without and with Shift. Written as code points where a sign can't
// stand alone.
const ROWS: [codes: string, normal: string, shift: string][] = [
  [
    'Digit1 Digit2 Digit3 Digit4 Digit5 Digit6 Digit7 Digit8 Digit9 Digit0 Minus Equal',
    'ๅ/_ภถ\u0E38\u0E36คตจขช',
    '+๑๒๓๔\u0E39฿๕๖๗๘๙',
  ],
  [
    'KeyQ KeyW KeyE KeyR KeyT KeyY KeyU KeyI KeyO KeyP BracketLeft BracketRight',
    'ๆไ\u0E33พ\u0E30\u0E31\u0E35รนยบล',
    '๐"ฎฑธ\u0E4D\u0E4Aณฯญฐ,',
  ],
  [
    'KeyA KeyS KeyD KeyF KeyG KeyH KeyJ KeyK KeyL Semicolon Quote Backslash',
    'ฟหกดเ\u0E49\u0E48\u0E32สวงฃ',
    'ฤฆฏโฌ\u0E47\u0E4Bษศซ.ฅ',
  ],
  ['KeyZ KeyX KeyC KeyV KeyB KeyN KeyM Comma Period Slash', 'ผปแอ\u0E34\u0E37ทมใฝ', '()ฉฮ\u0E3A\u0E4C?ฒฬฦ'],
];

export const KEDMANEE: readonly (readonly KedmaneeKey[])[] = [
  ...ROWS.map(([codes, normal, shift]) =>
    codes.split(' ').map((code, index) => ({ code, normal: normal[index], shift: shift[index] })),
  ),
  [{ code: 'Space', normal: ' ' }],
];

export const CODE_TO_CHAR: Readonly<Record<string, { normal: string; shift?: string }>> = Object.fromEntries(
  KEDMANEE.flat().map(({ code, ...chars }) => [code, chars]),
);

/** The key that types a character, or null. */
export function keyForChar(char: string): { code: string; shift: boolean } | null {
  const key = KEDMANEE.flat().find(({ normal, shift }) => normal === char || shift === char);
  return key ? { code: key.code, shift: key.normal !== char } : null;
}
