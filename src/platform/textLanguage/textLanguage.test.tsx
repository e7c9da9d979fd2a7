import { isValidElement, type ReactNode } from 'react';

import { markThai } from './textLanguage.web';

/** Thai passages in brackets. */
const shown = (marked: ReactNode): string =>
  [marked]
    .flat()
    .map((piece) =>
      isValidElement<{ lang: string; children: string }>(piece) && piece.props.lang === 'th'
        ? `[${piece.props.children}]`
        : String(piece),
    )
    .join('');

test.each([
  ['Ask with ไหม', 'Ask with [ไหม]'],
  ['ไป ตลาด, แล้ว 2 คน?', '[ไป ตลาด, แล้ว 2 คน]?'],
  ['ไหม (mái) ask คะ', '[ไหม] (mái) ask [คะ]'],
  ['说「ค่ะ」就好', '说「[ค่ะ]」就好'],
  ['No Thai at all', 'No Thai at all'],
])('a browser knows which part of "%s" is Thai', (text, expected) => {
  expect(shown(markThai(text))).toBe(expected);
});
