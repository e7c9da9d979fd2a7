import { Camera, CameraView } from 'expo-camera';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';

import { imageEditor } from '../imageEditor/imageEditor';
import { coveredPart } from './coveredPart';
import type { CameraPermission, CameraPreviewProps, PreviewRect } from './types';
import { magnification, visiblePart } from './zoom';

export type { CameraHandle, PreviewRect, Shot } from './types';

const PHOTO_QUALITY = 0.92;
/** More pixels than any word or object needs only make the way to the server longer. */
const PREVIEW_SIZE = 1536;

/**
 * What the preview showed of a photo. The camera library has a zoom of its own, but its closest view is four times as near
 * on one phone and a hundred times on the next, and nothing tells which.
 */
async function zoomedPhoto(uri: string, zoom: number): Promise<string> {
  if (zoom === 0) return uri;
  const { x, y, width, height } = visiblePart(await imageEditor.readSize(uri), zoom);
  const crop = { originX: x, originY: y, width, height };
  return (await imageEditor.edit(uri, { crop, format: 'jpeg', quality: PHOTO_QUALITY })).uri;
}

/** The system's question may still stand. An iPhone's preview that begins before the answer fails for good. */
function useIsAllowed(onRefused: () => void): boolean {
  const [isAllowed, setIsAllowed] = useState(false);
  const refuse = useEffectEvent(onRefused);
  useEffect(() => {
    requestCameraPermission().then(
      ({ granted }) => (granted ? setIsAllowed(true) : refuse()),
      () => refuse(),
    );
  }, []);
  return isAllowed;
}

export function CapCameraViewNative({ ref, zoom, onCameraReady, onMountError, testID }: CameraPreviewProps) {
  const camera = useRef<CameraView>(null);
  const preview = useRef({ width: 1, height: 1 });
  const isAllowed = useIsAllowed(() => onMountError({ message: 'The camera is not allowed' }));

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
      const photo = await camera.current?.takePictureAsync({ quality: PHOTO_QUALITY, shutterSound: false });
      if (!photo) return {};
      const uri = await zoomedPhoto(photo.uri, zoom);
      const shown = await cropRect(uri, rect, PREVIEW_SIZE, 'jpeg', PHOTO_QUALITY);
      return { uri, previewUri: shown.uri, previewBase64: shown.base64 };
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
      style={{ flex: 1, overflow: 'hidden' }}
      onLayout={({ nativeEvent }) => {
        preview.current = nativeEvent.layout;
      }}
    >
      {isAllowed && (
        <CameraView
          ref={camera}
          facing="back"
          animateShutter={false}
          onCameraReady={onCameraReady}
          onMountError={onMountError}
          style={{ flex: 1, transform: [{ scale: magnification(zoom) }] }}
        />
      )}
    </View>
  );
}

let question: Promise<CameraPermission> | null = null;

/** Who asks while the question stands hears the same answer: Android would put it to the learner once more. */
export function requestCameraPermission(): Promise<CameraPermission> {
  question ??= Camera.requestCameraPermissionsAsync().finally(() => {
    question = null;
  });
  return question;
}

export async function getCameraPermissionStatus(): Promise<CameraPermission> {
  return Camera.getCameraPermissionsAsync();
}
