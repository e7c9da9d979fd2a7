import { microphone } from './microphone';
import { NativeRecorderModule as recorder } from './recorder';

jest.mock('../fileStore/fileStore', () => require('../fileStore/fileStore.web'));
jest.mock('./microphone', () => ({ microphone: { open: jest.fn(), close: jest.fn() } }));

const { open, close } = jest.mocked(microphone);
/** What the browser's mark at the page would show. */
let openMicrophones = 0;

beforeEach(() => {
  openMicrophones = 0;
  let isHeld = false;
  open.mockImplementation(async () => {
    await new Promise((resolve) => setTimeout(resolve, 5)); // the system asks for permission
    openMicrophones++;
    isHeld = true;
  });
  close.mockImplementation(async () => {
    if (isHeld) openMicrophones--;
    isHeld = false;
  });
});

test('after two quick starts one stop leaves no microphone open', async () => {
  const starts = [recorder.start(), recorder.start()];
  await recorder.stop();
  await Promise.all(starts);
  expect(openMicrophones).toBe(0);
});

test('a start that was refused leaves the way free for the next', async () => {
  open.mockRejectedValueOnce(new Error('busy'));
  await expect(recorder.start()).rejects.toThrow('busy');
  await recorder.start();
  expect(openMicrophones).toBe(1);
  await recorder.stop();
});
