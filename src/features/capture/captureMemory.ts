/** What the gallery has listed, so that an item's own screen needs no request, and who hears of deletions. */
import { userChangeSlot } from '@/stores/userChange';

import type { CapEntry, LensCapture } from './types';

export interface CapGalleryRemoval {
  kind: 'entry' | 'scan';
  id: string;
}

const entries = new Map<string, CapEntry>();
const scans = new Map<string, LensCapture>();
const listeners = new Set<(removal: CapGalleryRemoval) => void>();

export function rememberCapEntries(listed: readonly CapEntry[]): void {
  listed.forEach((entry) => entries.set(entry.id, entry));
}

export const rememberedCapEntry = (id: string): CapEntry | undefined => entries.get(id);

export function rememberLensCaptures(listed: readonly LensCapture[]): void {
  listed.forEach((capture) => scans.set(capture.id, capture));
}

export const rememberedLensCapture = (id: string): LensCapture | undefined => scans.get(id);

export function clearCapGalleryMemory(): void {
  entries.clear();
  scans.clear();
}

userChangeSlot.add(clearCapGalleryMemory);

/** To be called once the server has deleted it. Every open list has dropped it when this returns. */
export function announceCapGalleryRemoval(removal: CapGalleryRemoval): void {
  (removal.kind === 'entry' ? entries : scans).delete(removal.id);
  listeners.forEach((listener) => listener(removal));
}

/** Returns what ends it. */
export function subscribeCapGalleryRemoval(listener: (removal: CapGalleryRemoval) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
