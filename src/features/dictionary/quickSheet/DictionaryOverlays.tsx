/** What the dictionary draws over all screens. Stands from the start, so the heavy parts come when they are wanted. */
import { lazy, Suspense } from 'react';

import { loadTexts } from '@/locales/i18n';
import { downloadPart } from '@/platform/downloadPart';
import { useDictionaryUiStore } from '@/stores/dictionaryUiStore';
import { useUiStore } from '@/stores/uiStore';
import { ArrivingSheet } from '@/ui/sheet/ArrivingSheet';

const QuickDictionarySheet = lazy(async () => ({
  default: (await downloadPart(() => import('./QuickDictionarySheet'))).QuickDictionarySheet,
}));
const FloatingDictionaryButton = lazy(async () => ({
  default: (await downloadPart(() => import('./FloatingDictionaryButton'))).FloatingDictionaryButton,
}));

/** Ahead of the first look-up. */
export function preloadQuickSheet(): Promise<unknown> {
  return Promise.allSettled([
    import('../quickLookup'),
    import('./QuickDictionarySheet'),
    loadTexts('dictionary'),
  ]);
}

export function QuickSheetOverlay() {
  const { isQuickSheetOpen, closeQuickSheet } = useDictionaryUiStore();
  return (
    isQuickSheetOpen && (
      <Suspense fallback={<ArrivingSheet onLeft={closeQuickSheet} />}>
        <QuickDictionarySheet visible onClose={closeQuickSheet} />
      </Suspense>
    )
  );
}

export function FloatingButtonOverlay() {
  const { showFloatingBall, isQuickSheetOpen } = useDictionaryUiStore();
  const thaiKeyboardDocked = useUiStore((state) => state.thaiKeyboardDocked);
  return (
    showFloatingBall && (
      <Suspense fallback={null}>
        <FloatingDictionaryButton hidden={isQuickSheetOpen || thaiKeyboardDocked} />
      </Suspense>
    )
  );
}
