import type { View2D } from '@/platform/gestures/types';
import type { ImageSize } from '@/platform/imageEditor/types';

interface Extent {
  width: number;
  height: number;
}

/** The photo's size in points at scale 1: it just covers the stamp. */
export function coverSize(photo: ImageSize, stamp: Extent): Extent {
  const fit = Math.max(stamp.width / photo.width, stamp.height / photo.height);
  return { width: photo.width * fit, height: photo.height * fit };
}

/** The part of the photo that lies under the stamp, in whole pixels. */
export function croppedPixels(photo: ImageSize, stamp: Extent, { scale, x, y }: View2D) {
  const shown = coverSize(photo, stamp);
  const width = shown.width * scale;
  const height = shown.height * scale;
  const pixels = photo.width / width;
  const within = (value: number, least: number, most: number) =>
    Math.min(Math.max(Math.floor(value), least), most);
  const originX = within(((width - stamp.width) / 2 - x) * pixels, 0, photo.width - 1);
  const originY = within(((height - stamp.height) / 2 - y) * pixels, 0, photo.height - 1);
  return {
    originX,
    originY,
    width: within(stamp.width * pixels, 1, photo.width - originX),
    height: within(stamp.height * pixels, 1, photo.height - originY),
  };
}
