import { photoLibrary } from '@/platform/photoLibrary/photoLibrary';
import { readSettings } from '@/platform/settings/settings';

/** Whether photos are picked in the app's own picker. */
export function capUsesCustomGallery(): boolean {
  return readSettings().capUseCustomGallery === true;
}

/** A photo from the system's picker; null when none was chosen. */
export const pickCapLibraryImage = (): Promise<string | null> => photoLibrary.pickPhoto();
