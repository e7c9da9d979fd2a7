import { render } from '@testing-library/react-native';
import { createRef } from 'react';

import { imageEditor } from '../imageEditor/imageEditor';
import { CapCameraViewNative } from './CameraPreview';
import type { CameraHandle } from './types';

jest.mock('expo-camera', () => {
  const { useImperativeHandle } = jest.requireActual('react');
  return {
    CameraView({ ref }: { ref: never }) {
      useImperativeHandle(ref, () => ({ takePictureAsync: async () => ({ uri: 'file:///photo.jpg' }) }));
      return null;
    },
  };
});
jest.mock('../imageEditor/imageEditor', () => ({ imageEditor: { readSize: jest.fn(), edit: jest.fn() } }));
const editor = jest.mocked(imageEditor);

test('a photo shows what the preview did: the middle quarter at the closest zoom', async () => {
  editor.readSize.mockResolvedValue({ width: 3000, height: 4000 });
  editor.edit.mockImplementation(async (uri) => ({ uri: `${uri}+`, width: 1, height: 1, format: 'jpeg' }));
  const camera = createRef<CameraHandle>();
  render(<CapCameraViewNative ref={camera} zoom={1} onCameraReady={() => {}} onMountError={() => {}} />);
  const shot = await camera.current!.takePicture({ x: 0, y: 0, width: 1, height: 1 });

  const [uri, { crop }] = editor.edit.mock.calls[0];
  expect([uri, crop]).toEqual([
    'file:///photo.jpg',
    { originX: 1125, originY: 1500, width: 750, height: 1000 },
  ]);
  expect(shot.uri).toBe('file:///photo.jpg+');
});
