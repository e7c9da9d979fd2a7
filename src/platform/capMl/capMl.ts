import { getCameraPermissionStatus, requestCameraPermission } from '../camera/CameraPreview';
import { imageEditor } from '../imageEditor/imageEditor';
import { recognizeText } from '../textRecognition/TextRecognizer';
import type { CapMl } from './types';

export type { OcrBlock, OcrResult } from '../textRecognition/types';

/** What the device does for photographed words. */
export const CapMLModule: CapMl = {
  async normalizeOrientation(uri) {
    // Whatever the editor writes stands upright.
    const { uri: upright } = await imageEditor.edit(uri, { format: 'jpeg', quality: 0.95 });
    return { uri: upright };
  },
  requestCameraPermission,
  getCameraPermissionStatus,
  recognizeText,
};
