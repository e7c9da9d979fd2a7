/** What the dictionary draws over all screens. Stands from the start, so the heavy parts come when they are wanted. */
import { type ComponentType, Suspense, useEffect, useState } from 'react';

import i18n from '@/locales/i18n';
import { showToast } from '@/stores/toastStore';
import { useUiStore } from '@/stores/uiStore';

import { useDictionaryUiStore } from './dictionaryUiStore';

/** The component once it is wanted and here. Unlike React's own lazy loading it tries again after a failure. */
function useLoaded<Props>(
  isWanted: boolean,
  load: () => Promise<ComponentType<Props>>,
  onFailure?: () => void,
): ComponentType<Props> | null {
  const [Loaded, setLoaded] = useState<ComponentType<Props> | null>(null);
  useEffect(() => {
    if (!isWanted || Loaded) return;
    load().then((component) => setLoaded(() => component), onFailure);
  }, [isWanted, Loaded, load, onFailure]);
  return Loaded;
}

export const loadQuickSheet = async () => (await import('./QuickDictionarySheet')).QuickDictionarySheet;
const loadFloatingButton = async () => (await import('./FloatingDictionaryButton')).FloatingDictionaryButton;

function giveUpQuickSheet(): void {
  useDictionaryUiStore.getState().closeQuickSheet();
  showToast(i18n.t('common:networkError'), 'error');
}

export function QuickSheetOverlay() {
  const { isQuickSheetOpen, closeQuickSheet } = useDictionaryUiStore();
  const QuickDictionarySheet = useLoaded(isQuickSheetOpen, loadQuickSheet, giveUpQuickSheet);
  return (
    QuickDictionarySheet && (
      <Suspense fallback={null}>
        <QuickDictionarySheet visible={isQuickSheetOpen} onClose={closeQuickSheet} />
      </Suspense>
    )
  );
}

export function FloatingButtonOverlay() {
  const { showFloatingBall, isQuickSheetOpen } = useDictionaryUiStore();
  const thaiKeyboardDocked = useUiStore((state) => state.thaiKeyboardDocked);
  const FloatingDictionaryButton = useLoaded(showFloatingBall, loadFloatingButton);
  return (
    FloatingDictionaryButton && (
      <Suspense fallback={null}>
        <FloatingDictionaryButton hidden={isQuickSheetOpen || thaiKeyboardDocked} />
      </Suspense>
    )
  );
}
