import type { PreviewRect } from './types';

export const magnification = (zoom: number) => 1 + 3 * zoom;

/** The middle of the camera's picture that the zoom leaves. */
export function visiblePart(picture: { width: number; height: number }, zoom: number): PreviewRect {
  const width = picture.width / magnification(zoom);
  const height = picture.height / magnification(zoom);
  return { x: (picture.width - width) / 2, y: (picture.height - height) / 2, width, height };
}
