import { lazy, Suspense, useState } from 'react';

import { downloadPart } from '@/platform/downloadPart';

import type { SheetShellProps } from './sheetMotion';

export { useSheetPanelStyle, useSheetSafeAreaSides } from './sheetLayout';
export * from './sheetMotion';

// Brings the animation library, which no page needs before its first sheet opens.
const SlidingSheet = lazy(async () => {
  const { SlidingSheet } = await downloadPart(() => import('../movingParts'));
  return { default: SlidingSheet };
});

/** A panel that rises from the bottom edge. Content that may get taller than the screen has to scroll by itself. */
export function SheetShell(props: SheetShellProps) {
  const [wanted, setWanted] = useState(props.visible);
  if (props.visible && !wanted) setWanted(true);
  return <Suspense fallback={null}>{wanted ? <SlidingSheet {...props} /> : null}</Suspense>;
}
