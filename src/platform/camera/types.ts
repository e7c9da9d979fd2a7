import type { Ref } from 'react';

/** In points of the preview, from its top left corner. */
export interface PreviewRect {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface Shot {
  /** The whole photo, a JPEG. Absent when nothing was saved. */
  uri?: string;
  /** The part under the rectangle, ready to show. */
  previewUri?: string;
  /** The same as JPEG bytes. */
  previewBase64?: string;
}

export interface CameraHandle {
  takePicture(rect: PreviewRect): Promise<Shot>;
  /** Cuts what the rectangle covered out of a saved photo, as WEBP of at most this width and height. */
  cropToViewfinder(
    uri: string,
    rect: PreviewRect,
    maxSize: number,
    quality: number,
  ): Promise<{ uri: string; base64: string }>;
  focusAtPoint(x: number, y: number): Promise<{ supported: boolean; success: boolean }>;
}

export interface CameraPreviewProps {
  ref?: Ref<CameraHandle>;
  /** 0 is the widest view, 1 the closest. Photos follow it. */
  zoom: number;
  onCameraReady: () => void;
  onMountError: (failure: { message: string }) => void;
  testID?: string;
}

export interface CameraPermission {
  granted: boolean;
}

/** Null when the learner took none. */
export type TakePhoto = () => Promise<{ uri: string; width?: number } | null>;
