import { usePathname } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { create } from 'zustand';

/** How many are on their way. What is asked meanwhile has to wait, or it would lie under them, out of reach. */
export const useArrivingSheets = create<number>(() => 0);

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
  useEffect(() => {
    useArrivingSheets.setState((count) => count + 1);
    return () => useArrivingSheets.setState((count) => count - 1);
  }, []);
  return null;
}
