import AsyncStorage from '@react-native-async-storage/async-storage';

import type { Settings } from '@/platform/settings/types';

const mockSettings: Settings = {};
jest.mock('@/platform/settings/settings', () => ({ readSettings: () => mockSettings }));
jest.mock('@/platform/randomBytes/randomBytes', () => ({ secureRandomBytes: () => null }));

const post = jest.fn();
let service: typeof import('./cnLogService');

function restart(): void {
  jest.isolateModules(() => {
    service = require('./cnLogService');
  });
  global.fetch = post; // loading the platform's modules has put its own there
}

const batches = () => post.mock.calls.map(([, request]) => JSON.parse(request.body).__logs__);

beforeEach(async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockReset();
  post.mockReset().mockResolvedValue({ ok: true });
  await AsyncStorage.clear();
  Object.assign(mockSettings, { slsProject: 'p', slsEndpoint: 'log.example', slsLogStore: 'events' });
  restart();
});
afterEach(() => jest.useRealTimers());

test('nothing is recorded before the service is configured', async () => {
  const ready = jest.fn();
  service.onCnSlsConfigured(ready);
  service.trackCnSlsEvent('early');
  mockSettings.slsEndpoint = ' ';
  expect(() => service.configureCnSlsTransport()).toThrow('[cnSlsTransport] Missing slsEndpoint.');
  expect([service.getCnSlsClient(), ready.mock.calls.length]).toEqual([null, 0]);

  mockSettings.slsEndpoint = 'log.example';
  service.configureCnSlsTransport();
  expect(ready).toHaveBeenCalledTimes(1);
  await service.flushCnSlsEvents();
  expect(post).not.toHaveBeenCalled();
});

test('events go out together, as texts, five seconds after the first', async () => {
  service.configureCnSlsTransport();
  service.trackCnSlsEvent('one', { count: 3, ok: true, tags: ['a'], note: null, os: 'web', region: 'x' });
  await jest.advanceTimersByTimeAsync(4000);
  service.trackCnSlsEvent('two');
  await jest.advanceTimersByTimeAsync(999);
  expect(post).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);

  expect(post.mock.calls[0][0]).toBe('https://p.log.example/logstores/events/track');
  const [[one, two]] = batches();
  expect(one).toMatchObject({ event: 'one', count: '3', ok: 'true', tags: '["a"]', os: 'web', region: 'cn' });
  expect(one).not.toHaveProperty('note');
  expect(two.event).toBe('two');
});

test('ten events, or a fatal exception, do not wait', async () => {
  service.configureCnSlsTransport();
  for (let i = 0; i < 10; i++) service.trackCnSlsEvent(`e${i}`);
  await jest.advanceTimersByTimeAsync(0);
  service.getCnSlsClient()!.captureException(new Error('x'), { is_fatal: true });
  await jest.advanceTimersByTimeAsync(0);
  expect(batches().map((logs) => logs.length)).toEqual([10, 1]);
});

test('a refused batch gets one more try, ahead of what came after it', async () => {
  service.configureCnSlsTransport();
  post.mockResolvedValue({ ok: false, status: 503 });
  service.trackCnSlsEvent('first');
  await expect(service.flushCnSlsEvents()).rejects.toThrow('SLS WebTracking flush failed.');
  service.trackCnSlsEvent('second');
  await expect(service.flushCnSlsEvents()).rejects.toThrow();
  post.mockResolvedValue({ ok: true });
  await service.flushCnSlsEvents();
  const names = batches().map((logs) => logs.map(({ event }: { event: string }) => event));
  expect(names).toEqual([['first'], ['first', 'second'], ['second']]);
});

test('what waits while a request hangs and fails goes out without a further event', async () => {
  service.configureCnSlsTransport();
  let fail: (reason: Error) => void = () => {};
  post.mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));
  service.trackCnSlsEvent('first');
  await jest.advanceTimersByTimeAsync(5000);
  service.trackCnSlsEvent('second');
  await jest.advanceTimersByTimeAsync(5000);
  fail(new Error('offline'));
  await jest.advanceTimersByTimeAsync(5000);
  expect(
    batches()
      .at(-1)
      .map(({ event }: { event: string }) => event),
  ).toEqual(['first', 'second']);
});

test('records follow the user across a restart, until a reset', async () => {
  service.configureCnSlsTransport();
  service.trackCnSlsEvent('anonymous');
  await service.flushCnSlsEvents();
  service.getCnSlsClient()!.identify('user-1');
  restart();
  service.configureCnSlsTransport();
  service.trackCnSlsEvent('known');
  await service.flushCnSlsEvents();
  service.getCnSlsClient()!.reset();
  service.trackCnSlsEvent('forgotten');
  await service.flushCnSlsEvents();

  const [first, second, third] = batches().map(([log]) => log.distinct_id);
  expect(first).toMatch(/^anon_.+/);
  expect(second).toBe('user-1');
  expect(third).toMatch(/^anon_.+/);
  expect(third).not.toBe(first);
  expect(await AsyncStorage.getItem('ph_bootstrap_user_id')).toBeNull();
});
