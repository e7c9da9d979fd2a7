import { useEffect, useState } from 'react';

/** How long a new code has to wait. */
const CODE_COOLDOWN_SECONDS = 60;

/** Counts the seconds until another code may be asked for; 0 means now. */
export function useCooldown() {
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    if (seconds === 0) return;
    const timer = setTimeout(() => setSeconds(seconds - 1), 1000);
    return () => clearTimeout(timer);
  }, [seconds]);
  return { seconds, start: () => setSeconds(CODE_COOLDOWN_SECONDS), stop: () => setSeconds(0) };
}
