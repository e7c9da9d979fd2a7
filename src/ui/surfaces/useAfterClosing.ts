import { useEffect, useEffectEvent, useRef } from 'react';

/** Calls `onClosed` some time after `visible` has turned false, unless it turns true again or the owner goes first. */
export function useAfterClosing(visible: boolean, delayMs: number, onClosed?: () => void): void {
  const wasVisible = useRef(visible);
  const closed = useEffectEvent(() => onClosed?.());
  useEffect(() => {
    const hasClosed = wasVisible.current && !visible;
    wasVisible.current = visible;
    if (!hasClosed) return;
    const timer = setTimeout(() => closed(), delayMs);
    return () => clearTimeout(timer);
  }, [visible, delayMs]);
}
