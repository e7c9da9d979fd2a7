import { renderHook } from '@testing-library/react-native';

import { ApiError, TimeoutError } from '@/services/apiErrors';

import { useFailureText } from './useFailureText';

const CONNECTION = 'Please check your connection and try again';

test.each([
  [null, null],
  [new TimeoutError('/api/words', 30_000), CONNECTION],
  [new SyntaxError('Unterminated string in JSON at position 13'), CONNECTION],
  [new ApiError(404, { title: 'Course unit not found' }), 'Course unit not found'],
  [new ApiError(502), 'Network error, please try again later'],
])('%s is told as %s', (failure, text) => {
  expect(renderHook(() => useFailureText(failure)).result.current).toBe(text);
});
