import { useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';

const TAPS = 5;
const LONGEST_PAUSE_MS = 1500;

/** Some quick taps open the developers' pages. */
export function useVersionTap(): () => void {
  const router = useRouter();
  const taps = useRef(0);
  const pause = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  const beginAnew = () => void (taps.current = 0);
  useEffect(() => () => clearTimeout(pause.current), []);

  function handleVersionTap(): void {
    clearTimeout(pause.current);
    taps.current++;
    if (taps.current < TAPS) {
      pause.current = setTimeout(beginAnew, LONGEST_PAUSE_MS);
      return;
    }
    beginAnew();
    router.push('/dev');
  }
  return handleVersionTap;
}
