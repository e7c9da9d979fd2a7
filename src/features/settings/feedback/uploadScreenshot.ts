import { imageEditor } from '@/platform/imageEditor/imageEditor';

import { uploadFeedbackImage } from '../api';

const MAX_WIDTH = 1920;

/** Sends a photo as a JPEG of moderate size, and answers its address. */
export async function uploadScreenshot(photo: string, signal: AbortSignal): Promise<string> {
  const { width } = await imageEditor.readSize(photo);
  const { uri } = await imageEditor.edit(photo, {
    ...(width > MAX_WIDTH && { resize: { width: MAX_WIDTH } }),
    format: 'jpeg',
    quality: 0.7,
  });
  return uploadFeedbackImage(uri, signal);
}
