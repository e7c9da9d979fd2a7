import { imageEditor } from '@/platform/imageEditor/imageEditor';

import { resolveFilePartOpenUrl } from './fileReferences';
import { processImageUri } from './processImageUri';
import { MAX_FILE_BYTES, uploadConversationFile } from './uploadConversationFile';
import { documentKind, resolveMediaType } from './uploadType';
import { resolveVoiceAudioPayload } from './voiceAudio';

jest.mock('@/platform/uploadFile/appendUploadFile', () => ({ appendUploadFile: jest.fn() }));
jest.mock('@/platform/imageEditor/imageEditor', () => ({ imageEditor: { edit: jest.fn() } }));
const request = jest.spyOn(globalThis, 'fetch');
const edit = jest.mocked(imageEditor.edit);

test.each([
  ['application/octet-stream', 'notes.MD', 'text/plain', 'text'],
  ['text/csv', 'words', 'text/plain', 'text'],
  ['application/json', 'a.bin', 'text/plain', null],
  ['image/JPEG', 'x', 'image/jpeg', null],
  ['', 'menu.pdf', 'application/pdf', 'pdf'],
  [undefined, 'menu', null, null],
  ['video/mp4', 'a.mp4', null, null],
])('a file of type %s named %s goes out as %s', (mimeType, name, mediaType, kind) => {
  expect([resolveMediaType(mimeType, name), documentKind(mimeType, name)]).toEqual([mediaType, kind]);
});

test.each([
  [401, '', 'unauthorized'],
  [429, '', 'rate_limited'],
  [413, '{"code":"too_large"}', 'too_large'],
  [413, '{"code":"STORAGE_FULL"}', 'storage_full'],
  [400, '{"code":"invalid_content"}', 'unsupported_type'],
  [500, 'oops', 'unknown'],
])('an upload refused with %i and "%s" failed for "%s"', async (status, body, reason) => {
  request.mockResolvedValueOnce(new Response(body, { status }));
  expect(await uploadConversationFile({ uri: 'file:///a', name: 'a.pdf' })).toEqual({ ok: false, reason });
});

test('a file that is too large isn’t sent, one at the limit is, and a cancelled upload says so', async () => {
  const upload = (size: number, signal?: AbortSignal) =>
    uploadConversationFile({ uri: 'file:///a', name: 'a.pdf', size }, signal);
  request.mockClear();
  expect(await upload(MAX_FILE_BYTES + 1)).toEqual({ ok: false, reason: 'too_large' });
  expect(request).not.toHaveBeenCalled();
  request.mockRejectedValueOnce(new TypeError('Network request failed'));
  expect(await upload(MAX_FILE_BYTES)).toEqual({ ok: false, reason: 'network' });
  // Phones don't call it an AbortError.
  request.mockRejectedValueOnce(new Error('The operation was aborted.'));
  expect(await upload(1, AbortSignal.abort())).toEqual({ ok: false, reason: 'canceled' });
});

test.each([
  [600, [600_000], 600, 'q0.7'],
  [4000, [900_000, 800_000, 600_000, 1], 1024, 'q0.4'],
  [undefined, [9e5, 9e5, 9e5, 9e5, 9e5], 1024, 'q0.2'],
])('a picture %s wide with passes of %j characters is sent', async (width, lengths, sentWidth, uri) => {
  const left = [...lengths];
  edit.mockReset().mockImplementation(async (_, { quality, base64 }) => ({
    uri: `q${quality}`,
    width: sentWidth,
    height: 1,
    format: 'jpeg',
    ...(base64 && { base64: 'x'.repeat(left.shift()!) }),
  }));
  expect(await processImageUri('photo', 'camera', width)).toMatchObject({ ok: true, image: { uri } });
  expect(edit.mock.calls[0][1].resize).toEqual({ width: sentWidth });
  // Every pass begins with the first picture.
  expect(new Set(edit.mock.calls.slice(1).map(([from]) => from))).toEqual(new Set(['q0.9']));
});

test.each([
  ['data:audio/webm;codecs=opus;base64,AAAA', { base64: 'AAAA', format: 'webm' }],
  ['data:audio/flac;base64,AAAA', { base64: 'AAAA', format: 'mp3' }],
])('the sound of %s', async (url, audio) => {
  expect(await resolveVoiceAudioPayload(url)).toEqual(audio);
});

test('a recording without sound fails, and a file without a key opens nothing', async () => {
  await expect(resolveVoiceAudioPayload('data:audio/wav;base64,')).rejects.toThrow(
    'Malformed audio data URL',
  );
  expect(resolveFilePartOpenUrl('r2-key://', 'https://server')).toBeNull();
  expect(resolveFilePartOpenUrl('r2-key://a b', 'https://server')).toBe(
    'https://server/api/conversation/file?key=a%20b',
  );
});
