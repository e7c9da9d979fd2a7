import { useEffect } from 'react';

import { type ColorScheme, setStatusBar } from '@/platform/colorScheme/colorScheme';

/** "light" writes dark signs over a light background. */
export function StatusBarLook({ scheme, background }: { scheme: ColorScheme; background: string }) {
  useEffect(() => setStatusBar(scheme, background), [scheme, background]);
  return null;
}
