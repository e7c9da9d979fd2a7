import { forgetUserState } from '@/stores/userChange';

import {
  announceCapGalleryRemoval,
  rememberCapEntries,
  rememberedCapEntry,
  rememberedLensCapture,
  rememberLensCaptures,
  subscribeCapGalleryRemoval,
} from './captureMemory';
import { capGallerySelectedRoute, capScanRoute } from './captureRoutes';
import type { CapEntry, LensCapture } from './types';

const entry: CapEntry = { id: 'a', createdAt: '2030-01-01', globalWord: { thai: 'แมว' } };
const scan: LensCapture = {
  id: 'a',
  imageUrl: '',
  width: 1,
  height: 1,
  createdAt: '2030-01-01',
  ocrPayload: { tokens: [], lines: [], alignQuality: 'none' },
};

test('a deletion reaches every list and takes only the copy of its kind', () => {
  rememberCapEntries([entry]);
  rememberLensCaptures([scan]);
  const heard = jest.fn();
  const unsubscribe = subscribeCapGalleryRemoval(heard);

  announceCapGalleryRemoval({ kind: 'entry', id: 'a' });
  unsubscribe();
  announceCapGalleryRemoval({ kind: 'entry', id: 'a' });

  expect(heard.mock.calls).toEqual([[{ kind: 'entry', id: 'a' }]]);
  expect(rememberedCapEntry('a')).toBeUndefined();
  expect(rememberedLensCapture('a')).toBe(scan);
});

test('another person who signs in finds nothing of the last one', () => {
  rememberCapEntries([entry]);
  rememberLensCaptures([scan]);
  forgetUserState();
  expect(rememberedCapEntry('a')).toBeUndefined();
  expect(rememberedLensCapture('a')).toBeUndefined();
});

test('identifiers are safe in addresses', () => {
  expect(capScanRoute('a b/c?')).toBe('/cap/scan/a%20b%2Fc%3F');
  expect(capGallerySelectedRoute('scan', 'a&b')).toBe('/cap/gallery?scan=a%26b');
});
