import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';

import { failureText } from '../failures';
import { drawPart, saveCanvas } from '../imageEditor/canvas';
import { imageEditor } from '../imageEditor/imageEditor';
import { coveredPart } from './coveredPart';
import type { CameraPermission, CameraPreviewProps } from './types';
import { magnification, visiblePart } from './zoom';

export type { CameraHandle, PreviewRect, Shot } from './types';

const PHOTO = { format: 'jpeg', quality: 0.92 } as const;
/** Without a wish browsers give 640 by 480; and they would cut an upright picture down to a lying one. */
const REAR_CAMERA = {
  facingMode: 'environment',
  width: { ideal: 1920 },
  height: { ideal: 1080 },
  resizeMode: 'none',
};

function useCameraStream({ onCameraReady, onMountError }: CameraPreviewProps) {
  const video = useRef<HTMLVideoElement>(null);
  const ready = useEffectEvent(() => onCameraReady());
  const fail = useEffectEvent((error: unknown) => onMountError({ message: failureText(error) }));
  useEffect(() => {
    let stream: MediaStream | null = null;
    let isGone = false;
    async function open() {
      const opened = await navigator.mediaDevices.getUserMedia({ video: REAR_CAMERA });
      if (isGone) {
        stop(opened);
        return;
      }
      stream = opened;
      // Another program may take the camera away.
      opened.getVideoTracks()[0]?.addEventListener('ended', () => fail(new Error('The camera has stopped')));
      video.current!.srcObject = opened;
      await video.current!.play();
      if (!isGone) ready();
    }
    open().catch((error: unknown) => {
      if (!isGone) fail(error);
    });
    return () => {
      isGone = true;
      if (stream) stop(stream);
    };
  }, []);
  return video;
}

const stop = (stream: MediaStream) => stream.getTracks().forEach((track) => track.stop());

export function CapCameraViewNative(props: CameraPreviewProps) {
  const { ref, zoom, testID } = props;
  const video = useCameraStream(props);

  useImperativeHandle(ref, () => ({
    async takePicture(rect) {
      const source = video.current!;
      const frame = visiblePart({ width: source.videoWidth, height: source.videoHeight }, zoom);
      const whole = drawPart(source, frame, frame.width, frame.height);
      const size = { width: source.clientWidth, height: source.clientHeight };
      const part = coveredPart(rect, size, whole);
      const preview = drawPart(whole, part, part.width, part.height);
      const [saved, shown] = await Promise.all([
        saveCanvas(whole, PHOTO),
        saveCanvas(preview, { ...PHOTO, base64: true }),
      ]);
      return { uri: saved.uri, previewUri: shown.uri, previewBase64: shown.base64 };
    },
    async cropToViewfinder(uri, rect, maxSize, quality) {
      const source = video.current!;
      const size = { width: source.clientWidth, height: source.clientHeight };
      const part = coveredPart(rect, size, await imageEditor.readSize(uri));
      const { uri: cropped, base64 = '' } = await imageEditor.edit(uri, {
        crop: { originX: part.x, originY: part.y, width: part.width, height: part.height },
        resize: part.width >= part.height ? { width: maxSize } : { height: maxSize },
        format: 'webp',
        quality,
        base64: true,
      });
      return { uri: cropped, base64 };
    },
    focusAtPoint: async () => ({ supported: false, success: false }),
  }));

  return (
    <View testID={testID} style={{ flex: 1, overflow: 'hidden' }}>
      <video
        ref={video}
        muted
        playsInline
        style={{
          width: '100%',
          height: '100%',
          objectFit: 'cover',
          transform: `scale(${magnification(zoom)})`,
        }}
      />
    </View>
  );
}

/** Browsers answer at once when they know, and only then is there no question. */
async function knownPermission(): Promise<PermissionState> {
  try {
    return (await navigator.permissions.query({ name: 'camera' })).state;
  } catch {
    return 'prompt'; // a browser that doesn't tell
  }
}

export async function requestCameraPermission(): Promise<CameraPermission> {
  if (!navigator.mediaDevices) return { granted: false }; // a page that didn't come over a secure connection
  if ((await knownPermission()) === 'granted') return { granted: true };
  try {
    stop(await navigator.mediaDevices.getUserMedia({ video: true }));
    return { granted: true };
  } catch (error) {
    // Allowed, yet there is none, or another program holds it: the preview says so.
    return { granted: !(error instanceof DOMException && error.name === 'NotAllowedError') };
  }
}

export async function getCameraPermissionStatus(): Promise<CameraPermission> {
  return { granted: (await knownPermission()) !== 'denied' };
}
