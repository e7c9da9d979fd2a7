import AsyncStorage from '@react-native-async-storage/async-storage';

import type { Settings } from '@/platform/settings/types';

const mockSettings: Settings = {};
jest.mock('@/platform/settings/settings', () => ({ readSettings: () => mockSettings }));

const post = jest.fn();
let sinks: typeof import('./analyticsSinks');

beforeEach(async () => {
  jest.useFakeTimers();
  for (const channel of ['log', 'warn'] as const) jest.spyOn(console, channel).mockReset();
  post.mockReset().mockResolvedValue({ ok: true });
  await AsyncStorage.clear();
  Object.assign(mockSettings, { analyticsKey: 'key', analyticsHost: 'https://a.example/' });
  jest.isolateModules(() => {
    sinks = require('./analyticsSinks');
  });
  global.fetch = post; // loading the platform's modules has put its own there
});
afterEach(() => jest.useRealTimers());

test('a build without a service has no client, and senders do nothing', async () => {
  delete mockSettings.analyticsKey;
  const ready = jest.fn();
  sinks.whenAnalyticsReady(ready);
  expect(sinks.configurePostHog()).toBeNull();
  sinks.identifyPostHogUser('u');
  sinks.captureSampled('x', {}, 1);
  await sinks.flushAnalytics();
  expect(ready).toHaveBeenCalled();
  expect(post).not.toHaveBeenCalled();
});

test('the client is there at once, and its events carry what the app registered', async () => {
  const client = sinks.configurePostHog()!;
  expect(sinks.configurePostHog()).toBe(client);
  client.register({ ui_locale: 'en' });
  client.screen('Home', { font_scale: 'own' });
  client.identify('user-1', {});
  await jest.advanceTimersByTimeAsync(0);
  await sinks.flushAnalytics();

  const [address, request] = post.mock.calls[0];
  expect(address).toBe('https://a.example/batch/');
  const { api_key, batch } = JSON.parse(request.body);
  expect(api_key).toBe('key');
  expect(batch.map(({ event }: { event: string }) => event).sort()).toEqual([
    '$identify',
    '$screen',
    'Application Opened',
  ]);
  const screen = batch.find(({ event }: { event: string }) => event === '$screen');
  expect(screen.properties).toMatchObject({
    $screen_name: 'Home',
    platform: 'android',
    ui_locale: 'en',
    font_scale: 'own',
  });
});

test('a user brings along the id that stood for them before', async () => {
  const client = sinks.configurePostHog()!;
  client.capture('before');
  await sinks.flushAnalytics();
  client.identify('user-1');
  await sinks.flushAnalytics();
  const [before, identify] = post.mock.calls.map(([, request]) => JSON.parse(request.body).batch.at(-1));
  expect(identify).toMatchObject({
    distinct_id: 'user-1',
    properties: { $anon_distinct_id: before.distinct_id },
  });
});
