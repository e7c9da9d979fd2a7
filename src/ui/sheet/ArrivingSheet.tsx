import { usePathname } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';

/**
 * Stands in the place of a sheet whose parts are still on their way. Whoever goes on to another page meanwhile must not find
 * the sheet there.
 */
export function ArrivingSheet({ onLeft }: { onLeft: () => void }) {
  const path = usePathname();
  const [openedOn] = useState(path);
  const leave = useEffectEvent(onLeft);
  useEffect(() => {
    if (path !== openedOn) leave();
  }, [path, openedOn]);
  return null;
}
