/** A photo of text made ready to be read, and to be saved. */
import { imageEditor, type ImageSize } from '@/platform/imageEditor/imageEditor';
import { secureRandomBytes } from '@/platform/randomBytes/randomBytes';

export interface LensImage extends ImageSize {
  uri: string;
  /** Names this photo to the server, however often it is sent. */
  clientCaptureId: string;
  /** Whether it came from the camera, which showed it filling the screen. */
  matchCameraPreview: boolean;
}

const QUALITY = 0.82;
const LONGEST_SIDE = 2560;
const MOST_PIXELS = 6_000_000;

/** The width or height that a photo is scaled down to; undefined when it may stay as it is. */
export function lensImageResize({ width, height }: ImageSize) {
  const scale = Math.min(
    1,
    LONGEST_SIDE / Math.max(width, height),
    Math.sqrt(MOST_PIXELS / (width * height)),
  );
  if (scale === 1) return undefined;
  return width >= height ? { width: Math.round(width * scale) } : { height: Math.round(height * scale) };
}

export function createCaptureId(): string {
  const bytes = secureRandomBytes(16);
  if (!bytes) throw new Error('This device has no secure random numbers');
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}

export async function prepareLensImage(uri: string, matchCameraPreview: boolean): Promise<LensImage> {
  // The editor turns it upright by itself.
  const resize = lensImageResize(await imageEditor.readSize(uri));
  const {
    width,
    height,
    uri: prepared,
  } = await imageEditor.edit(uri, { resize, format: 'jpeg', quality: QUALITY });
  return { uri: prepared, width, height, clientCaptureId: createCaptureId(), matchCameraPreview };
}

/** How many bytes a base64 text stands for. */
export function base64ByteLength(base64: string): number {
  const padding = /=*$/.exec(base64)![0].length;
  return (base64.length / 4) * 3 - padding;
}
