import { useLayoutEffect, useRef, useState } from 'react';

type Handlers = Record<string, (...args: never[]) => void>;

/** The same functions for good, which call the latest ones: rows that hold them needn't be drawn anew. */
export function useStableHandlers<T extends Handlers>(handlers: T): T {
  const latest = useRef(handlers);
  useLayoutEffect(() => {
    latest.current = handlers;
  });
  const [stable] = useState(() => {
    const call =
      (name: string) =>
      (...args: never[]) =>
        latest.current[name](...args);
    return Object.fromEntries(Object.keys(handlers).map((name) => [name, call(name)])) as T;
  });
  return stable;
}
