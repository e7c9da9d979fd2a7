import { lazy, Suspense, useId } from 'react';

import { downloadPart } from '@/platform/downloadPart';
import { whenScreensAreHere } from '@/platform/screenDownloads';
import { whenIdle } from '@/platform/whenIdle';

import { TikoDrawing, type TikoDotProps } from './TikoDrawing';
import { tikoPoseAt } from './tikoPose';
import { buildTikoScene } from './tikoScene';

/** Whoever still waits by then would take a Tiko that doesn't move for an app that hangs. */
const LONGEST_STILL_MS = 3000;

// The mascot shows at once, and moves when the animation library is there.
const MovingTiko = lazy(async () => {
  await new Promise<void>((resolve) => whenIdle(resolve));
  const waitedLong = new Promise<void>((resolve) => setTimeout(resolve, LONGEST_STILL_MS));
  await Promise.race([whenScreensAreHere(), waitedLong]);
  const { MovingTiko } = await downloadPart(() => import('../movingParts'));
  return { default: MovingTiko };
});

/** Tiko, the tutor. */
export function TikoDot(props: TikoDotProps) {
  return (
    <Suspense fallback={<StillTiko {...props} />}>
      <MovingTiko {...props} />
    </Suspense>
  );
}

function StillTiko({ state, accessory = 'none', color, size, fit = 'room', testID }: TikoDotProps) {
  const scene = buildTikoScene({
    pose: tikoPoseAt(state, 0, true),
    accessories: [{ name: accessory, a: 1 }],
    color: color === 'brand' ? 'brand' : 'mono',
    fit,
    id: `tiko${useId().replace(/[^A-Za-z0-9]/g, '')}`,
  });
  return <TikoDrawing scene={scene} color={color} size={size} testID={testID} />;
}
