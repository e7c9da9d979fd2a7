import type { CameraPermission } from '../camera/types';
import type { RecognizeText } from '../textRecognition/types';

export interface CapMl {
  /** An upright copy of a local picture. */
  normalizeOrientation(uri: string): Promise<{ uri: string }>;
  /** Asks when the learner hasn't decided yet. */
  requestCameraPermission(): Promise<CameraPermission>;
  getCameraPermissionStatus(): Promise<CameraPermission>;
  recognizeText: RecognizeText;
}
