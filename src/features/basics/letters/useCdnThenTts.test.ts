import { renderHook } from '@testing-library/react-native';

import { useCdnThenTts } from './useCdnThenTts';

const CLIP = 'http://media.example/clip.mp3';

/** Each sound ends as the test says. */
const mockSounds: { what: string; fail: () => void }[] = [];
const mockStop = jest.fn(async () => {});
let mockGeneration = 0;
jest.mock('@/services/audio/audioService', () => {
  const begin = (what: string) => {
    mockGeneration++;
    return new Promise<void>((_, reject) => {
      mockSounds.push({ what, fail: () => reject(new Error('no sound')) });
    });
  };
  return {
    audioService: {
      play: begin,
      playFromUrl: begin,
      stop: () => mockStop(),
      getPlayGeneration: () => mockGeneration,
      isPlayActive: (generation: number) => generation === mockGeneration,
    },
  };
});
const mockToast = jest.fn();
jest.mock('@/stores/toastStore', () => ({ useToast: () => ({ show: mockToast }) }));

beforeEach(() => {
  mockSounds.length = 0;
  jest.clearAllMocks();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});

const started = () => mockSounds.map(({ what }) => what);

test('what has no recording that plays is spoken, and a failure of both is told', async () => {
  const { result } = renderHook(() => useCdnThenTts());
  const playing = result.current(CLIP, 'กอ ไก่');
  mockSounds[0].fail();
  await Promise.resolve();
  await Promise.resolve();
  expect(started()).toEqual([CLIP, 'กอ ไก่']);
  mockSounds[1].fail();
  await playing;
  expect(mockToast).toHaveBeenCalledTimes(1);
});

test('a recording that fails after another sound has begun is not spoken', async () => {
  const { result } = renderHook(() => useCdnThenTts());
  const playing = result.current(CLIP, 'กอ ไก่');
  mockGeneration++;
  mockSounds[0].fail();
  await playing;
  expect(started()).toEqual([CLIP]);
  expect(mockToast).not.toHaveBeenCalled();
});

test('closing ends its own sound, and no other', () => {
  const first = renderHook(() => useCdnThenTts());
  void first.result.current(null, 'กอ ไก่');
  first.unmount();
  expect(mockStop).toHaveBeenCalledTimes(1);

  const second = renderHook(() => useCdnThenTts());
  void second.result.current(null, 'กอ ไก่');
  mockGeneration++;
  second.unmount();
  expect(mockStop).toHaveBeenCalledTimes(1);
});
