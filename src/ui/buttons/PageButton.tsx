import type { ComponentProps } from 'react';

import { BareButton } from './BareButton';
import { isSecondTap } from './doubleTap';

/** Leads to another page. A double tap opens that page once, and presses nothing on it. */
export function PageButton({ onPress, ...button }: ComponentProps<typeof BareButton>) {
  return <BareButton {...button} onPress={(event) => !isSecondTap(event) && onPress?.(event)} />;
}
