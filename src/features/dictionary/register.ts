import { downloadPart } from '@/platform/downloadPart';
import { featureLinkSlot, globalOverlaySlot, preloadSlot, profileRowSlot } from '@/shell/slots';
import { lookUpSlot } from '@/ui/thai/textActions';

import { FloatingButtonOverlay, preloadQuickSheet, QuickSheetOverlay } from './quickSheet/DictionaryOverlays';
import { FloatingButtonRow } from './quickSheet/FloatingButtonRow';

const loadQuickLookup = () => downloadPart(() => import('./quickLookup'));

export function registerDictionary(): void {
  lookUpSlot.add({
    triggerDictionaryLookup: async (word) => (await loadQuickLookup()).triggerDictionaryLookup(word),
    openDictionaryLookupPage: async (word) => (await loadQuickLookup()).openDictionaryLookupPage(word),
  });
  globalOverlaySlot.add({ name: 'QuickDictionarySheet', Component: QuickSheetOverlay });
  globalOverlaySlot.add({ name: 'FloatingDictionaryButton', Component: FloatingButtonOverlay });
  preloadSlot.add(preloadQuickSheet);
  featureLinkSlot.add({
    name: 'dictionary',
    titleKey: 'nav:dictionary',
    href: '/dictionary/lookup',
    icon: 'search',
    tabs: ['home', 'explore'],
  });
  profileRowSlot.add({ name: 'FloatingDictionaryButton', Component: FloatingButtonRow });
}
