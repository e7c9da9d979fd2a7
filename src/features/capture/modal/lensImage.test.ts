import { base64ByteLength, createCaptureId, lensImageResize } from './lensImage';

jest.mock('@/platform/imageEditor/imageEditor', () => ({}));
jest.mock('@/platform/randomBytes/randomBytes', () => ({
  secureRandomBytes: (count: number) => Uint8Array.from({ length: count }, (_, index) => index * 17),
}));

test.each([
  [4000, 3000, { width: 2560 }],
  [3000, 3000, { width: 2449 }],
  [1000, 8000, { height: 2560 }],
  [2000, 1500, undefined],
])('a photo of %i by %i', (width, height, resize) => {
  expect(lensImageResize({ width, height })).toEqual(resize);
});

test('a capture has 32 digits, small bytes too', () => {
  expect(createCaptureId()).toBe('00112233445566778899aabbccddeeff');
});

test.each([
  ['', 0],
  ['YQ==', 1],
  ['YWI=', 2],
  ['YWJj', 3],
])('%s', (base64, bytes) => {
  expect(base64ByteLength(base64)).toBe(bytes);
});
