import { Children, createElement, type ReactNode } from 'react';

import { cutThai } from './thaiPassages';

export const IN_THAI = { lang: 'th' };

const THAI_LETTER = /[\u0E00-\u0E7F]/;

const hasThai = (child: ReactNode) => typeof child === 'string' && THAI_LETTER.test(child);

export function markThai(children: ReactNode): ReactNode {
  if (!hasThai(children) && !(Array.isArray(children) && children.some(hasThai))) return children;
  return Children.map(children, (child) => {
    if (typeof child !== 'string') return child;
    return cutThai(child).map((piece, index) =>
      index % 2 === 0 ? piece : createElement('span', { key: index, lang: 'th' }, piece),
    );
  });
}
