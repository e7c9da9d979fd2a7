import { imageEditor } from '@/platform/imageEditor/imageEditor';
import { trackConversationImageCompressed } from '@/services/telemetry';

import type { ImagePickResult } from './types';

const WIDEST = 1024;
const FIRST_QUALITY = 0.9;
const QUALITY_LADDER = [0.7, 0.5, 0.4, 0.3, 0.2];
/** Of the picture's base64 text, by which its size is measured. */
const TARGET_LENGTH = 670_000;

export type ImageSource = 'camera' | 'library' | 'file';

/** A JPEG that is small enough to send. */
export async function processImageUri(
  uri: string,
  source: ImageSource,
  width?: number,
): Promise<ImagePickResult> {
  try {
    const resize = { width: Math.min(width || WIDEST, WIDEST) };
    const scaled = await imageEditor.edit(uri, { resize, format: 'jpeg', quality: FIRST_QUALITY });
    let passes = 0;
    let best = null;
    for (const quality of QUALITY_LADDER) {
      passes++;
      // Always from the first picture: losses would add up.
      const { base64, ...picture } = await imageEditor.edit(scaled.uri, {
        format: 'jpeg',
        quality,
        base64: true,
      });
      if (!base64) continue;
      best = { ...picture, quality, base64Length: base64.length };
      if (base64.length <= TARGET_LENGTH) break;
    }
    if (!best) return { ok: false, reason: 'compress_failed' };
    const { uri: picture, format: _format, ...measured } = best;
    trackConversationImageCompressed({ source, passes, ...measured });
    const size = Math.floor((best.base64Length * 3) / 4);
    return { ok: true, image: { uri: picture, format: 'jpeg', size } };
  } catch (error) {
    console.warn('[ConversationChat] picture could not be shrunk', error);
    return { ok: false, reason: 'compress_failed' };
  }
}
