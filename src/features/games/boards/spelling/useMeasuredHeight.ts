import { useEffect, useEffectEvent, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/** null until the view is laid out. */
export function useMeasuredHeight() {
  const [height, setHeight] = useState<number | null>(null);
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height);
  return { height, onLayout };
}

/** Tells the page how high the board has to be at least, once all its parts are measured. */
export function useMinHeight(
  parts: readonly (number | null)[],
  onMinHeight: ((height: number) => void) | undefined,
): void {
  const total = parts.includes(null) ? null : Math.ceil(parts.reduce<number>((sum, part) => sum + part!, 0));
  const report = useEffectEvent((height: number) => onMinHeight?.(height));
  useEffect(() => {
    if (total !== null) report(total);
  }, [total]);
}
