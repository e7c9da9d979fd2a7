import { useEffect, useEffectEvent } from 'react';

import { useScreenFocused } from '../layout/screenFocus';

/**
 * Stands in the place of a sheet whose parts are still on their way. Whoever goes on to another page meanwhile must not find
 * the sheet there.
 */
export function ArrivingSheet({ onLeft }: { onLeft: () => void }) {
  const isFocused = useScreenFocused();
  const leave = useEffectEvent(onLeft);
  useEffect(() => {
    if (!isFocused) leave();
  }, [isFocused]);
  return null;
}
