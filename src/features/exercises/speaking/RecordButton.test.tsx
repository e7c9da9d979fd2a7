import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import {
  CourseV3RecordingOverlayProvider,
  CourseV3ScrollLockProvider,
  type RecordingOverlayState,
} from '@/features/lessonKit/runtime/runtimeContext';

import { RecordButton } from './RecordButton';
import { RecordingOverlay } from './RecordingOverlay';

const onRecordStart = jest.fn();
const onRecordEnd = jest.fn();
const setScrollLocked = jest.fn();

function Host(props: Partial<React.ComponentProps<typeof RecordButton>>) {
  const [overlay, setOverlay] = useState<RecordingOverlayState | null>(null);
  return (
    <CourseV3RecordingOverlayProvider setOverlay={setOverlay}>
      <CourseV3ScrollLockProvider setScrollLocked={setScrollLocked}>
        <RecordButton
          permissionGranted
          recordingUnavailable={false}
          disabled={false}
          busy={false}
          locale="en"
          onRecordStart={onRecordStart}
          onRecordEnd={onRecordEnd}
          {...props}
        />
      </CourseV3ScrollLockProvider>
      {overlay && <RecordingOverlay {...overlay} />}
    </CourseV3RecordingOverlayProvider>
  );
}

/** As the system calls the view: the test library would ask first whether a new touch may begin. */
const touch = (name: 'Grant' | 'Move' | 'Release' | 'Terminate', up = 0) =>
  act(() =>
    screen.getByTestId('course-v3-record').props[`onResponder${name}`]({
      nativeEvent: { pageX: 0, pageY: 500 - up, locationX: 0, locationY: 0 },
    }),
  );
/** Past a rejected or fulfilled `onRecordEnd`. */
const settle = () => act(async () => {});
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  onRecordEnd.mockResolvedValue(undefined);
});
afterEach(() => jest.useRealTimers());

test.each([
  ['released too soon', 799, [], 'Release', true, true],
  ['held long enough', 800, [], 'Release', false, false],
  ['swiped up', 1000, [72], 'Release', true, false],
  ['not swiped far', 1000, [71], 'Release', false, false],
  ['swiped up and nearly back', 1000, [72, 41], 'Release', true, false],
  ['swiped up and back', 1000, [72, 40], 'Release', false, false],
  ['swiped up quickly', 300, [72], 'Release', true, false],
  ['taken away by the system', 300, [], 'Terminate', true, false],
] as const)('A hold %s', async (_name, ms, ways, end, cancelled, tooShort) => {
  render(<Host />);
  touch('Grant');
  expect(onRecordStart).toHaveBeenCalledTimes(1);
  for (const up of ways) touch('Move', up);
  pass(ms);
  touch(end);
  expect(onRecordEnd.mock.calls).toEqual([[cancelled]]);
  expect(screen.queryByText('Too short') !== null).toBe(tooShort);
  await settle();
});

test('While it is held, the page stands still under the overlay, which says what letting go does', async () => {
  render(<Host />);
  touch('Grant');
  expect(setScrollLocked).toHaveBeenLastCalledWith(true);
  expect(screen.getByText('↑ Swipe up to cancel')).toBeTruthy();
  pass(60_000);
  touch('Move', 100);
  expect(screen.getByText('Release to cancel')).toBeTruthy();
  expect(screen.getByText('1:00')).toBeTruthy();
  touch('Release');
  expect(screen.queryByTestId('recording-overlay')).toBeNull();
  expect(setScrollLocked).toHaveBeenLastCalledWith(false);
  await settle();
});

test('No new hold begins before the last recording is dealt with, however that ends', async () => {
  let fail = () => {};
  onRecordEnd.mockReturnValue(new Promise((_resolve, reject) => (fail = () => reject(new Error('no')))));
  render(<Host />);
  touch('Grant');
  touch('Release');
  expect(screen.getByText('Too short')).toBeTruthy();
  touch('Grant');
  expect(onRecordStart).toHaveBeenCalledTimes(1);
  fail();
  await settle();
  touch('Grant');
  expect(onRecordStart).toHaveBeenCalledTimes(2);
  expect(screen.queryByText('Too short')).toBeNull();
});

test('Without a microphone or its permission it says so instead', () => {
  const ask = jest.fn();
  const { rerender } = render(<Host permissionGranted={false} onRequestPermission={ask} />);
  fireEvent.press(screen.getByText(/Tap to grant/));
  expect(ask).toHaveBeenCalledTimes(1);
  rerender(<Host permissionGranted={false} recordingUnavailable />);
  expect(screen.getByText(/isn't supported/)).toBeTruthy();
});
