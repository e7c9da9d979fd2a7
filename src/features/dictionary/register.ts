import { downloadPart } from '@/platform/downloadPart';
import { globalOverlaySlot, preloadSlot } from '@/shell/slots';
import { lookUpSlot } from '@/ui/thai/textActions';

import { FloatingButtonOverlay, preloadQuickSheet, QuickSheetOverlay } from './quickSheet/DictionaryOverlays';

const loadQuickLookup = () => downloadPart(() => import('./quickLookup'));

export function registerDictionary(): void {
  lookUpSlot.add({
    triggerDictionaryLookup: async (word) => (await loadQuickLookup()).triggerDictionaryLookup(word),
    openDictionaryLookupPage: async (word) => (await loadQuickLookup()).openDictionaryLookupPage(word),
  });
  globalOverlaySlot.add({ name: 'QuickDictionarySheet', Component: QuickSheetOverlay });
  globalOverlaySlot.add({ name: 'FloatingDictionaryButton', Component: FloatingButtonOverlay });
  preloadSlot.add(preloadQuickSheet);
}
