/** The browser's own means to cut, scale and encode pictures. */
import { encodeBase64 } from '../fileStore/base64';
import type { EditedImage, ImageEdit, ImageFormat } from './types';

const addresses = new Set<string>();

export function addressOf(blob: Blob): string {
  const address = URL.createObjectURL(blob);
  addresses.add(address);
  return address;
}

export function releaseAddresses(): void {
  addresses.forEach((address) => URL.revokeObjectURL(address));
  addresses.clear();
}

/** The part of a picture that a canvas is to show, in the picture's pixels. */
export interface SourceRect {
  x: number;
  y: number;
  width: number;
  height: number;
}

export function drawPart(source: CanvasImageSource, from: SourceRect, width: number, height: number) {
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.round(width));
  canvas.height = Math.max(1, Math.round(height));
  const context = canvas.getContext('2d')!;
  context.imageSmoothingQuality = 'high';
  context.drawImage(source, from.x, from.y, from.width, from.height, 0, 0, canvas.width, canvas.height);
  return canvas;
}

function toBlob(canvas: HTMLCanvasElement, format: ImageFormat, quality: number): Promise<Blob> {
  return new Promise((resolve, reject) => {
    canvas.toBlob(
      (blob) => (blob ? resolve(blob) : reject(new Error('The picture could not be encoded'))),
      `image/${format}`,
      quality,
    );
  });
}

export async function saveCanvas(
  canvas: HTMLCanvasElement,
  { format, quality, base64 = false }: Pick<ImageEdit, 'format' | 'quality' | 'base64'>,
): Promise<EditedImage> {
  let saved = format;
  let blob = await toBlob(canvas, format, quality);
  if (blob.type !== `image/${format}`) {
    saved = 'jpeg';
    blob = await toBlob(canvas, saved, quality);
  }
  return {
    uri: addressOf(blob),
    width: canvas.width,
    height: canvas.height,
    format: saved,
    ...(base64 && { base64: encodeBase64(new Uint8Array(await blob.arrayBuffer())) }),
  };
}
