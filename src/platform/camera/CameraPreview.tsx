import { Camera, CameraView } from 'expo-camera';
import { useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';

import { imageEditor } from '../imageEditor/imageEditor';
import { coveredPart } from './coveredPart';
import type { CameraPermission, CameraPreviewProps, PreviewRect } from './types';

export type { CameraHandle, PreviewRect, Shot } from './types';

/** More pixels than any word or object needs only make the way to the server longer. */
const PREVIEW_SIZE = 1536;

export function CapCameraViewNative({ ref, zoom, onCameraReady, onMountError, testID }: CameraPreviewProps) {
  const camera = useRef<CameraView>(null);
  const preview = useRef({ width: 1, height: 1 });

  async function cropRect(
    uri: string,
    rect: PreviewRect,
    maxSize: number,
    format: 'jpeg' | 'webp',
    quality: number,
  ) {
    const part = coveredPart(rect, preview.current, await imageEditor.readSize(uri));
    const longest = Math.max(part.width, part.height);
    const resize = part.width >= part.height ? { width: maxSize } : { height: maxSize };
    return imageEditor.edit(uri, {
      crop: { originX: part.x, originY: part.y, width: part.width, height: part.height },
      resize: longest > maxSize ? resize : undefined,
      format,
      quality,
      base64: true,
    });
  }

  useImperativeHandle(ref, () => ({
    async takePicture(rect) {
      const photo = await camera.current?.takePictureAsync({ quality: 0.92, shutterSound: false });
      if (!photo) return {};
      const { uri, base64 } = await cropRect(photo.uri, rect, PREVIEW_SIZE, 'jpeg', 0.92);
      return { uri: photo.uri, previewUri: uri, previewBase64: base64 };
    },
    async cropToViewfinder(uri, rect, maxSize, quality) {
      const { uri: cropped, base64 = '' } = await cropRect(uri, rect, maxSize, 'webp', quality);
      return { uri: cropped, base64 };
    },
    // The camera library focuses by itself.
    focusAtPoint: async () => ({ supported: false, success: false }),
  }));

  return (
    <View
      testID={testID}
      style={{ flex: 1 }}
      onLayout={({ nativeEvent }) => {
        preview.current = nativeEvent.layout;
      }}
    >
      <CameraView
        ref={camera}
        facing="back"
        zoom={zoom}
        animateShutter={false}
        onCameraReady={onCameraReady}
        onMountError={onMountError}
        style={{ flex: 1 }}
      />
    </View>
  );
}

export async function requestCameraPermission(): Promise<CameraPermission> {
  return Camera.requestCameraPermissionsAsync();
}

export async function getCameraPermissionStatus(): Promise<CameraPermission> {
  return Camera.getCameraPermissionsAsync();
}
