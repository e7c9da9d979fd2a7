import type { PreviewRect } from './types';

interface Size {
  width: number;
  height: number;
}

/** Which pixels of a picture lie under a rectangle of the preview, which the picture fills and overflows evenly. */
export function coveredPart(rect: PreviewRect, preview: Size, picture: Size): PreviewRect {
  const scale = Math.max(preview.width / picture.width, preview.height / picture.height);
  const left = (preview.width - picture.width * scale) / 2;
  const top = (preview.height - picture.height * scale) / 2;
  const x = Math.min(Math.max((rect.x - left) / scale, 0), picture.width - 1);
  const y = Math.min(Math.max((rect.y - top) / scale, 0), picture.height - 1);
  return {
    x,
    y,
    width: Math.max(1, Math.min(rect.width / scale, picture.width - x)),
    height: Math.max(1, Math.min(rect.height / scale, picture.height - y)),
  };
}
