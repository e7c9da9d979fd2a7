/** How tiles move. Browsers do it beside the app's own thread, so that it stays smooth while a whole board changes. */
import { useEffect, useState } from 'react';

/** In which the curve below has the course of the design system's default spring for effects. */
export const FADE_MS = 150;

/** For whatever changes its opacity or size. */
export const smoothly = (reducedMotion: boolean) => ({
  transitionProperty: ['opacity' as const, 'transform' as const],
  transitionDuration: reducedMotion ? 0 : FADE_MS,
  transitionTimingFunction: 'ease' as const,
});

/** For what appears in the middle of the game. */
export const appearing = (reducedMotion: boolean) => ({
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: reducedMotion ? 0 : FADE_MS,
  animationTimingFunction: 'ease' as const,
});

const LEFT = { transform: [{ translateX: 0 }] };
const RIGHT = { transform: [{ translateX: 4 }] };

/** From side to side, six times 50 ms. */
export const SHAKE = {
  animationName: {
    '0%': LEFT,
    '16.7%': RIGHT,
    '33.3%': LEFT,
    '50%': RIGHT,
    '66.7%': LEFT,
    '83.3%': RIGHT,
    '100%': LEFT,
  },
  animationDuration: 300,
  animationTimingFunction: 'linear' as const,
};

/** Stays true until what fades out can no longer be seen. */
export function useLingering(isVisible: boolean): boolean {
  const [isThere, setIsThere] = useState(isVisible);
  if (isVisible && !isThere) setIsThere(true);
  useEffect(() => {
    if (isVisible) return;
    const timer = setTimeout(() => setIsThere(false), FADE_MS);
    return () => clearTimeout(timer);
  }, [isVisible]);
  return isThere;
}
