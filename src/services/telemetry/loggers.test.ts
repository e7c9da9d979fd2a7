/*
 * Checks where a log call ends up: console, breadcrumbs or remote log. The transport and the
 * network lookup are mocked, while redaction, sampling and breadcrumbs run for real. Since the
 * remote part of a call finishes later, each test makes its calls, awaits `settle` and then reads
 * what `enqueueLog` was given.
 */
import { getNetworkType } from '@/platform/network/network';

import { getBreadcrumbs } from './breadcrumbs';
import { createLogger, listenLogger, studyLogger } from './loggers';
import { enqueueLog } from './logTransport';

jest.mock('./logTransport', () => ({ enqueueLog: jest.fn() }));
jest.mock('@/platform/network/network', () => ({ getNetworkType: jest.fn(async () => 'WIFI') }));

const remote = jest.mocked(enqueueLog);
/**
 * `sendRemote` awaits the network type before it enqueues. `setImmediate` runs after the pending
 * promise callbacks, so by then the entry has arrived.
 */
const settle = () => new Promise((resolve) => setImmediate(resolve));

// Only mocks are cleared here. Breadcrumbs carry over between tests, so these look at the last one
// or compare before and after.
beforeEach(() => {
  remote.mockClear();
  for (const channel of ['log', 'warn', 'error'] as const) {
    jest.spyOn(console, channel).mockReset();
  }
});

test('a warning reaches console, breadcrumbs and the remote log, without its secrets', async () => {
  createLogger('api').warn('Received 401', { hasToken: true, path: '/api/x' });
  await settle();

  // The key decides, not the value: even a plain `true` under `hasToken` is replaced.
  const context = { hasToken: '[REDACTED]', path: '/api/x' };
  expect(console.warn).toHaveBeenCalledWith(
    expect.stringMatching(/^\[\d\d:\d\d:\d\d\]\[api\] Received 401$/),
    context,
  );
  expect(getBreadcrumbs().at(-1)).toMatch(/^\d\d:\d\d:\d\d \[api\] Received 401$/);
  expect(remote).toHaveBeenCalledWith(
    'warn',
    'api',
    'Received 401',
    expect.objectContaining({ 'network.type': 'WIFI', app_version: expect.any(String), ...context }),
  );
});

test('info lines stay on the device, but for the listening player', async () => {
  studyLogger.info('opened');
  listenLogger.info('started');
  listenLogger.debug('tick');
  await settle();
  // `studyLogger` keeps the default remote threshold of 'warn'; `listenLogger` lowers it to
  // 'info', which still leaves its debug line out.
  expect(remote.mock.calls.map(([level, name]) => [level, name])).toEqual([['info', 'listen']]);
  // The two info lines; debug isn't printed.
  expect(console.log).toHaveBeenCalledTimes(2);
});

test('a log call never throws, whatever it is given and whatever fails', async () => {
  const circle: Record<string, unknown> = {};
  circle.self = circle;
  // Two failures in one call: the network lookup rejects, and then the transport throws.
  jest.mocked(getNetworkType).mockRejectedValueOnce(new Error('no network'));
  remote.mockImplementationOnce(() => {
    throw new Error('full');
  });
  expect(() => studyLogger.error('odd', circle)).not.toThrow();
  await settle();
  // The mock records the call although it threw. An unknown network type is left out rather than
  // sent as null.
  expect(remote.mock.calls[0][3]).not.toHaveProperty('network.type');
});

test('timers and correlation ids become attributes of their own', async () => {
  const now = jest.spyOn(performance, 'now').mockReturnValue(1000);
  const logger = createLogger('timed', { remoteMinLevel: 'info' });
  logger.time('load');
  now.mockReturnValue(2234.6);
  logger.timeEnd('load', { count: 3 });
  // The first `timeEnd` removed the timer, so this one logs nothing. The first measured 2234.6 -
  // 1000 = 1234.6, rounded to 1235.
  logger.timeEnd('load');
  logger.withCorrelationId('abc').error('failed');
  now.mockRestore();
  await settle();

  expect(remote.mock.calls.map(([, , message, attributes]) => [message, attributes])).toEqual([
    ['load completed', expect.objectContaining({ 'log.duration_ms': 1235, durationMs: 1235, count: 3 })],
    ['failed', expect.objectContaining({ 'log.correlation_id': 'abc', correlationId: 'abc' })],
  ]);
});

test('a sampled-out call has no effect at all', async () => {
  const logger = createLogger('sampled', { sampleRate: 0 });
  const before = getBreadcrumbs();
  logger.error('dropped');
  // Options of the call win over those of the logger: rate 1 beats rate 0, so this entry is sent,
  // but without a breadcrumb.
  logger.error('kept', undefined, { sampleRate: 1, addToBreadcrumbs: false });
  await settle();
  expect(remote.mock.calls.map(([, , message]) => message)).toEqual(['kept']);
  expect(getBreadcrumbs()).toEqual(before);
});
