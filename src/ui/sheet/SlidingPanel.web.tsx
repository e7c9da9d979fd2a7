import { lazy } from 'react';

import { downloadPart } from '@/platform/downloadPart';

/** Brings the animation library, which no page needs before its first sheet opens. Has to stand below a `Suspense`. */
export const SlidingPanel = lazy(async () => {
  const { MovingPanel } = await downloadPart(() => import('../movingParts'));
  return { default: MovingPanel };
});
