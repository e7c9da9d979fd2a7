import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';

import { imageEditor } from '../imageEditor/imageEditor';
import { CapCameraViewNative } from './CameraPreview';
import type { CameraHandle } from './types';

let mockAnswer: (permission: { granted: boolean }) => void;
jest.mock('expo-camera', () => {
  const { useImperativeHandle } = jest.requireActual('react');
  const { View } = jest.requireActual('react-native');
  return {
    Camera: { requestCameraPermissionsAsync: () => new Promise((resolve) => (mockAnswer = resolve)) },
    CameraView({ ref }: { ref: never }) {
      useImperativeHandle(ref, () => ({ takePictureAsync: async () => ({ uri: 'file:///photo.jpg' }) }));
      return <View testID="picture" />;
    },
  };
});
jest.mock('../imageEditor/imageEditor', () => ({ imageEditor: { readSize: jest.fn(), edit: jest.fn() } }));
const editor = jest.mocked(imageEditor);

test('the picture begins once it is allowed, and a photo shows what the preview did', async () => {
  editor.readSize.mockResolvedValue({ width: 3000, height: 4000 });
  editor.edit.mockImplementation(async (uri) => ({ uri: `${uri}+`, width: 1, height: 1, format: 'jpeg' }));
  const camera = createRef<CameraHandle>();
  render(<CapCameraViewNative ref={camera} zoom={1} onCameraReady={() => {}} onMountError={() => {}} />);
  expect(screen.queryByTestId('picture')).toBeNull();
  await act(async () => mockAnswer({ granted: true }));

  const shot = await camera.current!.takePicture({ x: 0, y: 0, width: 1, height: 1 });
  const [uri, { crop }] = editor.edit.mock.calls[0];
  // At the closest zoom that is the middle quarter.
  expect([uri, crop]).toEqual([
    'file:///photo.jpg',
    { originX: 1125, originY: 1500, width: 750, height: 1000 },
  ]);
  expect(shot.uri).toBe('file:///photo.jpg+');
});

test('a camera that was refused does not pass for one that is still starting', async () => {
  const onMountError = jest.fn();
  render(<CapCameraViewNative zoom={0} onCameraReady={() => {}} onMountError={onMountError} />);
  expect(onMountError).not.toHaveBeenCalled();
  await act(async () => mockAnswer({ granted: false }));
  expect(onMountError).toHaveBeenCalledTimes(1);
});
