import { useEffect, useRef } from 'react';

import { announce } from './announce';

/** Has screen readers say a text of the page whenever it has changed. */
export function useAnnouncedChange(text: string): void {
  const known = useRef(text);
  useEffect(() => {
    if (known.current === text) return;
    known.current = text;
    if (text) announce(text);
  }, [text]);
}
