import type { LensLine } from '../types';

export interface Size {
  width: number;
  height: number;
}

export interface Rect extends Size {
  left: number;
  top: number;
}

/** Where a photo stands in its room, centred: cropped to fill it, or whole. */
export function fitLensImage(image: Size, container: Size, mode: 'cover' | 'contain'): Rect {
  const scales = [container.width / image.width, container.height / image.height];
  const scale = mode === 'cover' ? Math.max(...scales) : Math.min(...scales);
  const width = image.width * scale;
  const height = image.height * scale;
  return { left: (container.width - width) / 2, top: (container.height - height) / 2, width, height };
}

/** A line's place over the fitted photo; null when it lies in the part that was cropped away. */
export function projectLensBox(box: LensLine['box'], fit: Rect, container: Size): Rect | null {
  const left = fit.left + box.x * fit.width;
  const top = fit.top + box.y * fit.height;
  const width = box.w * fit.width;
  const height = box.h * fit.height;
  const isOutside =
    left + width <= 0 || top + height <= 0 || left >= container.width || top >= container.height;
  return isOutside ? null : { left, top, width, height };
}
