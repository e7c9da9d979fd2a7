import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { type Ref, useEffect, useImperativeHandle } from 'react';

import { CapMLModule } from '@/platform/capMl/capMl';
import { imageEditor } from '@/platform/imageEditor/imageEditor';
import { ApiError } from '@/services/apiErrors';
import { hideToast } from '@/stores/toastStore';
import { PanelContentArea } from '@/ui/layout/contentColumns';
import { ToastHost } from '@/ui/toast/ToastHost';

import { enrichWord, snapPhoto } from '../api';
import type { CapSnapResponse } from '../types';
import { CapCameraView } from './CapCameraView';

const mockTakePicture = jest.fn();
/** For a camera that isn't up at once. */
let mockKeepStart: ((start: () => void) => void) | null = null;

jest.mock('../api');
jest.mock('@/platform/imageEditor/imageEditor', () => ({ imageEditor: {} }));
jest.mock('@/platform/capMl/capMl', () => ({ CapMLModule: { requestCameraPermission: jest.fn() } }));
function MockPreview({ ref, onCameraReady }: { ref: Ref<unknown>; onCameraReady: () => void }) {
  useImperativeHandle(ref, () => ({ takePicture: mockTakePicture }));
  useEffect(() => (mockKeepStart ? mockKeepStart(onCameraReady) : onCameraReady()), [onCameraReady]);
  return null;
}
jest.mock('@/platform/camera/CameraPreview', () => ({
  get CapCameraViewNative() {
    return MockPreview;
  },
}));
jest.mock('@/services/audio/useAudio', () => ({
  useAudio: () => ({ isPlaying: false, playingText: null, play: jest.fn(), stop: jest.fn() }),
}));

const snap = jest.mocked(snapPhoto);
const permission = jest.mocked(CapMLModule.requestCameraPermission);
const recognised: CapSnapResponse = {
  success: true,
  wordCard: {
    globalWordId: 'w-cat',
    thai: 'แมว',
    senses: [{ translations: { en: 'cat' } }],
    needsEnrich: true,
  },
};

const host = {
  onCollect: jest.fn(),
  onClose: jest.fn(),
  onLensCapture: jest.fn(),
  onLibrary: jest.fn(),
  onModeChange: jest.fn(),
};

function open(mode: 'snap' | 'lens' = 'snap') {
  render(
    <PanelContentArea width={390}>
      <CapCameraView mode={mode} {...host} />
      <ToastHost />
    </PanelContentArea>,
  );
}

const pressShutter = () => act(async () => fireEvent.press(screen.getByTestId('cap-camera-shutter')));

beforeEach(() => {
  // The stamp rises for nearly as long as a test waits for what it wants to see.
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  permission.mockResolvedValue({ granted: true });
  mockTakePicture.mockResolvedValue({
    uri: 'file:///p.jpg',
    previewUri: 'file:///s.jpg',
    previewBase64: 'abcd',
  });
  jest.mocked(enrichWord).mockResolvedValue({ success: false });
});
afterEach(() => {
  act(() => hideToast());
  jest.useRealTimers();
});

test('a photo becomes a word that can be collected, then the camera is back', async () => {
  snap.mockResolvedValue(recognised);
  host.onCollect.mockResolvedValue({ success: true, alreadyExists: false });
  open();
  await pressShutter();
  expect(snap).toHaveBeenCalledWith('abcd', 'jpeg');
  expect(console.warn).toHaveBeenCalledWith(
    '[cap-camera] shot uri=file:///p.jpg previewUri=yes previewBase64Len=4',
  );

  fireEvent.press(await screen.findByText('Add to Word Book'));
  await screen.findByText('Saved to word book · SRS will remind you to review');
  expect(host.onCollect).toHaveBeenCalledWith(
    expect.objectContaining({ imageBase64: 'abcd', aspect: 'portrait', matchMethod: null }),
  );
  fireEvent.press(await screen.findByText('Snap Next'));
  expect(screen.getByTestId('cap-camera-shutter')).toBeEnabled();
});

test('a word that could not be saved can be saved again', async () => {
  snap.mockResolvedValue(recognised);
  host.onCollect.mockResolvedValue({ success: false, alreadyExists: false });
  open();
  await pressShutter();
  await screen.findByText('Add to Word Book');
  for (const _attempt of [1, 2]) {
    await act(async () => fireEvent.press(screen.getByText('Add to Word Book')));
  }
  expect(host.onCollect).toHaveBeenCalledTimes(2);
});

test('what the server can’t name leads back to a fresh camera, with its words', async () => {
  snap.mockResolvedValue({ success: false, error: { message: 'Try the middle' } });
  open();
  await pressShutter();
  await screen.findByText('Try the middle');
  expect(screen.getByTestId('cap-camera-shutter')).toBeEnabled();
  expect(screen.queryByTestId('cap-camera-phase-rising')).toBeNull();
});

test('without consent the camera closes', async () => {
  snap.mockRejectedValue(new ApiError(451));
  open();
  await pressShutter();
  await waitFor(() => expect(host.onClose).toHaveBeenCalledWith({ reason: 'consent' }));
});

test('the mode stays while a photo is being taken', async () => {
  mockTakePicture.mockReturnValue(new Promise(() => {}));
  open('lens');
  await pressShutter();
  fireEvent.press(screen.getByTestId('cap-mode-snap'));
  expect(host.onModeChange).not.toHaveBeenCalled();
});

const gone = () => Promise.reject(new Error('gone'));
test.each([
  ['snap', gone],
  ['lens', gone],
  ['lens', async () => ({})],
] as const)('a photo that comes to nothing after closing says nothing (%s %#)', async (mode, outcome) => {
  let end = () => {};
  mockTakePicture.mockReturnValue(new Promise<void>((resolve) => (end = resolve)).then(outcome));
  open(mode);
  await pressShutter();
  screen.unmount();
  await act(async () => end());
  render(<ToastHost />);
  expect(screen.queryByText('Recognition failed. Please try again.')).toBeNull();
});

test('a photo that is still being cut when the camera closes is sent nowhere', async () => {
  let end = () => {};
  const edit = jest.fn(() => new Promise((resolve) => (end = () => resolve({ uri: 'file:///cut.jpg' }))));
  Object.assign(imageEditor, { readSize: async () => ({ width: 3000, height: 4000 }), edit });
  render(<CapCameraView mode="snap" initialImageUri="file:///own.jpg" {...host} />);
  await act(async () => {});
  await act(async () => fireEvent.press(screen.getByTestId('cap-library-crop-confirm')));
  screen.unmount();
  await act(async () => end());
  expect(edit).toHaveBeenCalledTimes(1);
});

test('a text goes to the host as a whole', async () => {
  open('lens');
  await pressShutter();
  expect(mockTakePicture).toHaveBeenCalledWith(expect.objectContaining({ x: 0, y: 0 }));
  expect(host.onLensCapture).toHaveBeenCalledWith('file:///p.jpg');
  expect(screen.getByTestId('cap-camera-shutter')).toBeEnabled();
});

test('a shutter that is pressed early photographs once there is a picture', async () => {
  let start = () => {};
  mockKeepStart = (ready) => (start = ready);
  open('lens');
  await pressShutter();
  expect(mockTakePicture).not.toHaveBeenCalled();
  await act(async () => start());
  expect(host.onLensCapture).toHaveBeenCalledWith('file:///p.jpg');
  mockKeepStart = null;
});

test('a refused camera leaves the photos of the device, and a way out', async () => {
  permission.mockResolvedValue({ granted: false });
  open();
  fireEvent.press(await screen.findByText('Choose from library'));
  expect(host.onLibrary).toHaveBeenCalled();
  fireEvent.press(screen.getByLabelText('Cancel'));
  expect(host.onClose).toHaveBeenCalled();
});
