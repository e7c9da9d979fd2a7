/*
 * Runs the error capture functions against a fake analytics client and checks what that client was
 * handed. The module under test keeps its report times and its installed flag from one test to the
 * next, because clearing mocks does not touch them. So the tests use different error messages, as
 * a repeated one could be swallowed as a duplicate. Fake timers also control Date, which lets a
 * test step across the one-minute window exactly.
 */
import { replaceGlobalErrorHandler } from '@/platform/globalErrors/globalErrors';

import { flushAnalytics, getPostHog } from './analyticsSinks';
import { captureApiError, captureError, captureReactError, initGlobalErrorHandlers } from './errorCapture';
import { markFatalJs } from './perfMonitor';

jest.mock('./analyticsSinks', () => ({ getPostHog: jest.fn(), flushAnalytics: jest.fn() }));
jest.mock('./perfMonitor', () => ({ markFatalJs: jest.fn() }));
jest.mock('@/platform/globalErrors/globalErrors', () => ({ replaceGlobalErrorHandler: jest.fn() }));

const client = {
  capture: jest.fn(),
  captureException: jest.fn(),
  screen: jest.fn(),
  identify: jest.fn(),
  reset: jest.fn(),
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(getPostHog).mockReturnValue(client);
});
afterEach(() => jest.useRealTimers());

test('no line of an error tells its secret', () => {
  // The message has several lines, and the engine copies it to the top of the stack, so the secret
  // has to vanish from both places.
  captureError(new TypeError('Refused\n  Authorization: Bearer abc123\n  {"token":"abc123"}'));
  captureReactError(new Error('drawn with cookie: abc123'), 'in Screen');
  expect(client.captureException).toHaveBeenCalledTimes(2);
  for (const [error, properties] of client.captureException.mock.calls) {
    expect([error.message, error.stack, JSON.stringify(properties)].join()).not.toContain('abc123');
    // Redaction must leave the stack frames in place.
    expect(error.stack).toMatch(/\n\s+at /);
  }
  expect(client.captureException.mock.calls[0][0].stack).toMatch(/^TypeError: Refused\n/);
});

test('the same error is reported once a minute, and only counts once it was reported', () => {
  const failure = new Error('again');
  // The first call finds no client and returns before a report time is stored, so the second call
  // still goes out.
  jest.mocked(getPostHog).mockReturnValueOnce(null);
  captureError(failure);
  captureError(failure);
  jest.advanceTimersByTime(59_999);
  captureError(failure);
  expect(client.captureException).toHaveBeenCalledTimes(1);
  // Now exactly 60,000 ms have passed, which is no longer less than the window.
  jest.advanceTimersByTime(1);
  captureError(failure);
  expect(client.captureException).toHaveBeenCalledTimes(2);
});

test.each([
  ['api', 'HTTP 500', 'high'],
  ['api', 'HTTP 404', 'medium'],
  ['runtime', 'got 403', 'high'],
  ['runtime', 'odd', 'low'],
  ['auth', 'any', 'high'],
  ['network', 'lost', 'medium'],
] as const)('%s error "%s" is %s', (type, message, severity) => {
  captureError(new Error(message), type);
  expect(client.captureException.mock.calls[0][1]).toMatchObject({
    error_type: type,
    error_severity: severity,
  });
});

test('anything can be thrown', () => {
  captureError(null);
  captureApiError('/api/x', 503, 'token=abc');
  expect(client.captureException.mock.calls[0][1]).toMatchObject({
    $exception_type: 'Error',
    $exception_message: 'Unknown error',
  });
  expect(client.capture.mock.calls[0][1]).toMatchObject({
    api_error_message: 'token= [REDACTED]',
    error_severity: 'high',
  });
});

test('a fatal error reaches the earlier handler within two seconds, even when the flush hangs', async () => {
  // This promise never settles, so only the 2000 ms timer can let the earlier handler run.
  jest.mocked(flushAnalytics).mockReturnValue(new Promise(() => {}));
  initGlobalErrorHandlers();
  const earlier = jest.fn();
  // The replacement is mocked, so the test takes the factory passed to it and supplies the earlier
  // handler itself.
  const handle = jest.mocked(replaceGlobalErrorHandler).mock.calls[0][0](earlier);
  const fatal = new Error('fatal');
  handle(fatal, true);

  expect(markFatalJs).toHaveBeenCalled();
  expect(client.captureException.mock.calls[0][1]).toMatchObject({
    is_fatal: true,
    source: 'global_handler',
  });
  await jest.advanceTimersByTimeAsync(1999);
  expect(earlier).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(earlier).toHaveBeenCalledWith(fatal, true);
});
