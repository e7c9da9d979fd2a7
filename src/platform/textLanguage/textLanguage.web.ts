import { Children, createElement, type ReactNode } from 'react';

export const IN_THAI = { lang: 'th' };

const THAI_LETTER = /[\u0E00-\u0E7F]/;
/** From one Thai letter to the last one before letters of another script. */
const THAI_PASSAGE = /([\u0E00-\u0E7F](?:[\u0E00-\u0E7F\P{L}]*[\u0E00-\u0E7F])?)/u;

const hasThai = (child: ReactNode) => typeof child === 'string' && THAI_LETTER.test(child);

export function markThai(children: ReactNode): ReactNode {
  if (!hasThai(children) && !(Array.isArray(children) && children.some(hasThai))) return children;
  return Children.map(children, (child) => {
    if (typeof child !== 'string') return child;
    // Every second piece is a passage.
    return child
      .split(THAI_PASSAGE)
      .map((piece, index) =>
        index % 2 === 0 ? piece : createElement('span', { key: index, lang: 'th' }, piece),
      );
  });
}
