import { ApiError, saveFailureText } from './apiErrors';

test.each([
  [new ApiError(413, { title: '存储空间已满', code: 'STORAGE_FULL' }), /^Your 500 MB/],
  // An upload that didn't go through the API client.
  [Object.assign(new Error('Upload failed (413)'), { code: 'STORAGE_FULL' }), /^Your 500 MB/],
  [new ApiError(413, { title: 'Too large', code: 'too_large' }), /^Not saved$/],
  [new TypeError('Network request failed'), /^Not saved$/],
])('only a full storage takes the place of what a screen says: %s', (error, text) => {
  expect(saveFailureText(error, 'Not saved')).toMatch(text);
});
