import { homeSectionSlot, profileRowSlot } from '@/shell/slots';

import { CaptureHomeSection, MyPhotosRow } from './CaptureEntryPoints';

export function registerCapture(): void {
  homeSectionSlot.add({ name: 'MyCapPhotos', Component: CaptureHomeSection });
  profileRowSlot.add({ name: 'MyPhotos', Component: MyPhotosRow });
}
