import { type ComponentProps, useEffect, useRef } from 'react';
import { View } from 'react-native';

import type { PulsingView as PhonePulsingView } from './PulsingView';

/** Says that something is going on. The browser animates it by itself, without the animation library. */
export function PulsingView({ dimmedTo, durationMs, ...view }: ComponentProps<typeof PhonePulsingView>) {
  const ref = useRef<View>(null);
  useEffect(() => {
    const element = ref.current as unknown as HTMLElement;
    const pulse = element.animate([{ opacity: 1 }, { opacity: dimmedTo }], {
      duration: durationMs,
      direction: 'alternate',
      iterations: Infinity,
      easing: 'ease-in-out',
    });
    return () => pulse.cancel();
  }, [dimmedTo, durationMs]);
  return <View ref={ref} {...view} />;
}
