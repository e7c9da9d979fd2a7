/*
 * Runs the monitor against a fake platform and a fake clock and reads the events and the stored
 * heartbeat it leaves. Each call of `startProcess` loads the module afresh, which stands for a new
 * start of the app, while the storage carries over as it would on a device. Tests drive the
 * platform through the listeners that the monitor registered, move the clock, and then look at
 * `sent` or `storedState`.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import type { AppActivity } from '@/platform/appState/types';
import type { FrameSummary } from '@/platform/frameMetrics/types';

/**
 * The "mock" prefix is needed: Jest lifts `jest.mock` above the other statements and lets its
 * factories refer only to outer variables named like this.
 */
const mockTrack = jest.fn();
jest.mock('./events', () => ({ trackCustomEvent: mockTrack }));

/**
 * The three functions do nothing until the monitor subscribes; the mocks below then put its
 * listeners in their place.
 */
const mockPlatform = {
  reportState: (_state: AppActivity): void => {},
  longTask: (_ms: number): void => {},
  input: (_ms: number): void => {},
  frames: null as FrameSummary | null,
  state: 'active' as AppActivity,
};
jest.mock('@/platform/appState/appState', () => ({
  getAppState: () => mockPlatform.state,
  subscribeAppState: (listener: (state: AppActivity) => void) => {
    mockPlatform.reportState = listener;
  },
}));
jest.mock('@/platform/performanceClock/performanceClock', () => ({
  performanceNow: () => Date.now(),
  // Exactly 3 MiB, which is the 3 that the heap fields report.
  usedHeapBytes: () => 1_048_576 * 3,
  observeDurations: (type: string, listener: (ms: number) => void) => {
    mockPlatform[type === 'longtask' ? 'longTask' : 'input'] = listener;
  },
}));
// The script starts at 0 and the fake clock at 1000, so a mark set at once reads 1000 ms.
jest.mock('@/platform/performanceClock/scriptStart', () => ({ scriptStartTime: () => 0 }));
jest.mock('@/platform/frameMetrics/frameMetrics', () => ({
  // Null frames stand for a platform without frame metrics.
  isAvailable: () => mockPlatform.frames !== null,
  start: jest.fn(),
  setRoute: jest.fn(),
  takeSummary: () => mockPlatform.frames,
}));

let monitor: typeof import('./perfMonitor');

function startProcess(): void {
  // A fresh registry gives the module new counters, flags and a new `sessionStart`, as a new
  // process would.
  jest.isolateModules(() => {
    monitor = require('./perfMonitor');
  });
}

const sent = (event: string) =>
  mockTrack.mock.calls.filter(([name]) => name === event).map(([, data]) => data);
const storedState = async () => JSON.parse((await AsyncStorage.getItem('perf:heartbeat'))!).state;

function fakeNavigator() {
  const listeners: Record<string, (event: unknown) => void> = {};
  const container = {
    addListener: (type: string, listener: (event: unknown) => void) => {
      listeners[type] = listener;
      return () => delete listeners[type];
    },
    getCurrentRoute: () => ({ key: 'k', name: 'course' }),
  } as unknown as Parameters<typeof monitor.startNavigationPerf>[0];
  return {
    container,
    // An action only notes the time; the navigation is measured once `change` reports the new
    // state.
    act: () => listeners.__unsafe_action__({ data: { noop: false, action: { type: 'PUSH' } } }),
    change: () => listeners.state({}),
  };
}

beforeEach(async () => {
  // Must come before `startProcess`, because the monitor reads the clock while it loads.
  jest.useFakeTimers({ now: 1000 });
  mockTrack.mockClear();
  mockPlatform.frames = null;
  mockPlatform.state = 'active';
  await AsyncStorage.clear();
  startProcess();
});
afterEach(() => jest.useRealTimers());

test('a tab that was closed before anybody saw it is no crash', async () => {
  mockPlatform.state = 'background';
  monitor.initPerfMonitor();
  // Long enough for the periodic heartbeat to fire, which must not turn the state into 'active'.
  await jest.advanceTimersByTimeAsync(30_000);
  expect(await storedState()).toBe('background');
});

test('a run that ends in the foreground is reported by the next one; a planned reload is not', async () => {
  monitor.initPerfMonitor();
  await jest.advanceTimersByTimeAsync(30_000);
  // Written at 31,000, in the same instant as the periodic heartbeat. The run began at 1000, hence
  // the 30,000 ms expected below.
  monitor.markFatalJs();

  // The next process starts at 36,000, 5000 ms after the last heartbeat.
  jest.advanceTimersByTime(5000);
  startProcess();
  monitor.initPerfMonitor();
  await jest.advanceTimersByTimeAsync(0);
  expect(sent('app_unclean_exit')).toEqual([
    expect.objectContaining({
      prev_session_ms: 30_000,
      prev_since_heartbeat_ms: 5000,
      prev_fatal_js: true,
      same_build: true,
      prev_js_heap_mb: 3,
    }),
  ]);

  await monitor.markReload();
  startProcess();
  monitor.initPerfMonitor();
  await jest.advanceTimersByTimeAsync(0);
  // Still the one report from before: the third start found 'reload' and added none.
  expect(sent('app_unclean_exit')).toHaveLength(1);
  expect(await storedState()).toBe('active');
});

test('a navigation of the same run is no earlier run', async () => {
  const navigator = fakeNavigator();
  monitor.startNavigationPerf(navigator.container);
  // Writes a heartbeat before the monitor has started. `initPerfMonitor` then finds an 'active'
  // one, but with its own `sessionStart`.
  navigator.change();
  monitor.initPerfMonitor();
  await jest.advanceTimersByTimeAsync(0);
  expect(sent('app_unclean_exit')).toEqual([]);
});

// The first text fails in the parser, whose wording depends on the engine; the other two are valid
// JSON that isn't a heartbeat.
test.each([
  ['{', expect.any(String)],
  ['{"state":"active"}', 'unexpected shape'],
  ['null', 'unexpected shape'],
])('a stored heartbeat of %s is reported and replaced', async (text, message) => {
  await AsyncStorage.setItem('perf:heartbeat', text);
  monitor.initPerfMonitor();
  await jest.advanceTimersByTimeAsync(0);
  expect(sent('perf_heartbeat_corrupt')).toEqual([{ raw_length: text.length, message }]);
  expect(await storedState()).toBe('active');
});

test('a stay in the foreground is summed up when it ends, unless it was short', async () => {
  mockPlatform.frames = {
    totalFrames: 600,
    jankyFrames: 7,
    slowFrames50: 2,
    frozenFrames: 0,
    p90Ms: 12,
    p99Ms: 30,
    byRoute: { home: { janky: 3 }, course: { janky: 4 } },
  };
  monitor.initPerfMonitor();
  mockPlatform.longTask(250);
  // Both tasks count as long, but only 251 exceeds the limit of 250. For inputs the limit itself
  // counts: 200 is slow, 199 isn't.
  mockPlatform.longTask(251);
  mockPlatform.input(199);
  mockPlatform.input(200);
  await jest.advanceTimersByTimeAsync(10_000);
  mockPlatform.reportState('background');
  expect(await storedState()).toBe('background');
  mockPlatform.reportState('active');
  // One millisecond short of the 10,000 a summary needs, so only the first stay is reported. Its
  // janky share is 7 of 600 frames, 1.17 %, rounded to 1.2.
  await jest.advanceTimersByTimeAsync(9999);
  mockPlatform.reportState('background');

  expect(sent('perf_summary')).toEqual([
    expect.objectContaining({
      fg_ms: 10_000,
      longtask_count: 2,
      longtask_over_250: 1,
      slow_input_count: 1,
      frame_janky_pct: 1.2,
      frame_top_janky_route: 'course',
    }),
  ]);
});

test('the first screen after the session ends the start-up, and slow screens are reported', () => {
  const frames: (() => void)[] = [];
  global.requestAnimationFrame = (callback) => frames.push(() => callback(0));
  // Two rounds, because the second frame is asked for from within the first. `splice(0)` empties
  // the list before the callbacks run, so their requests wait for the second round.
  const showFrames = () => {
    for (const frame of frames.splice(0)) frame();
    for (const frame of frames.splice(0)) frame();
  };
  const navigator = fakeNavigator();
  monitor.startNavigationPerf(navigator.container);
  monitor.markStartup('fonts');
  jest.advanceTimersByTime(100);
  // Comes at 1100 and is ignored; `to_fonts_ms` stays at 1000.
  monitor.markStartup('fonts');

  navigator.act();
  navigator.change();
  // Just under the 500 ms of a slow screen. Without a session mark the start-up isn't ended
  // either, which leaves only the notice about missing frame metrics.
  jest.advanceTimersByTime(499);
  showFrames();
  expect(mockTrack.mock.calls.map(([name]) => name)).toEqual(['perf_frame_metrics_unavailable']);

  monitor.markStartup('session');
  navigator.act();
  navigator.change();
  // Now the limit is reached. That notice isn't repeated, as it is sent once per process.
  jest.advanceTimersByTime(500);
  showFrames();
  expect(sent('app_startup')).toEqual([
    expect.objectContaining({ to_fonts_ms: 1000, to_layout_ms: null, first_route: 'course' }),
  ]);
  expect(sent('screen_render_slow')).toEqual([{ route: 'course', duration_ms: 500, action_type: 'PUSH' }]);
});
