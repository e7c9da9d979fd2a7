/**
 * Measures how the app runs on the user's device: start-up, stalls, navigations, frames, and whether the last run
 * ended in order. It must not cause the jank it looks for: counters in memory, one summary per stay in the foreground.
 */
import type { NavigationContainerRef, ParamListBase } from 'expo-router/react-navigation';

import { afterTwoFrames } from '@/platform/afterTwoFrames';
import { getAppState, subscribeAppState } from '@/platform/appState/appState';
import { CLIENT_VERSION } from '@/platform/clientVersion';
import * as frameMetrics from '@/platform/frameMetrics/frameMetrics';
import type { FrameSummary } from '@/platform/frameMetrics/types';
import {
  observeDurations,
  performanceNow,
  usedHeapBytes,
} from '@/platform/performanceClock/performanceClock';
import { scriptStartTime } from '@/platform/performanceClock/scriptStart';

import type { AnalyticsProperties } from './analyticsClient';
import { trackCustomEvent } from './events';
import {
  type Heartbeat,
  type HeartbeatState,
  parseHeartbeat,
  readStoredHeartbeat,
  storeHeartbeat,
} from './heartbeat';

/**
 * A stall must exceed this to count as long, whereas the next three limits include their own
 * value.
 */
const LONG_STALL_MS = 250;
const SLOW_INPUT_MS = 200;
const SLOW_SCREEN_MS = 500;
const SHORTEST_SUMMARY_MS = 10_000;
const HEARTBEAT_PERIOD_MS = 30_000;
const MIB = 1_048_576;

/**
 * Null means not reached yet. The keys also define `StartupMark`.
 */
const startupMarks = {
  layout: null as number | null,
  fonts: null as number | null,
  app_ready: null as number | null,
  splash_hidden: null as number | null,
  session: null as number | null,
  first_screen: null as number | null,
};
export type StartupMark = keyof typeof startupMarks;

/**
 * Also serves as the identity of this run: a stored heartbeat with the same value was written by
 * this process.
 */
const sessionStart = Date.now();
let currentRoute: string | null = null;
let fatalJs = false;
let started = false;
let missingFrameMetricsReported = false;
let heartbeatTimer: ReturnType<typeof setInterval> | null = null;
/**
 * Counters of the current stay in the foreground, replaced as a whole so that none is carried over
 * by oversight.
 */
let foreground = newForeground();

/**
 * Falls back to wall time where there is no performance clock. Use it for differences within one
 * run; heartbeats need `Date.now()`, since another process compares them.
 */
function now(): number {
  return performanceNow() ?? Date.now();
}

function newForeground() {
  return {
    fgStartedAt: now(),
    longtaskCount: 0,
    longtaskTotalMs: 0,
    longtaskMaxMs: 0,
    longtaskOver250: 0,
    slowInputCount: 0,
    inputMaxMs: 0,
    navCount: 0,
    navMaxMs: 0,
    longtaskByRoute: new Map<string, number>(),
  };
}

function usedHeapMb(): number | null {
  const bytes = usedHeapBytes();
  return bytes === null ? null : Math.round(bytes / MIB);
}

/** Notes how long after the start of the app's script a milestone was reached; only the first time counts. */
export function markStartup(name: StartupMark): void {
  const origin = scriptStartTime();
  // Compared with null because 0 is a valid time. Without a script start nothing is marked, and
  // `app_startup` isn't sent.
  if (origin === null || startupMarks[name] !== null) return;
  startupMarks[name] = Math.round(now() - origin);
  // The first screen closes the start-up. A milestone not reached by then goes out as null and
  // isn't sent later.
  if (name !== 'first_screen') return;
  trackCustomEvent('app_startup', {
    to_layout_ms: startupMarks.layout,
    to_fonts_ms: startupMarks.fonts,
    to_app_ready_ms: startupMarks.app_ready,
    to_splash_hidden_ms: startupMarks.splash_hidden,
    to_session_ms: startupMarks.session,
    to_first_screen_ms: startupMarks.first_screen,
    first_route: currentRoute,
    js_heap_mb: usedHeapMb(),
  });
}

export function initPerfMonitor(): void {
  if (started) return;
  started = true;
  // Counts from here and not from the loading of the module, which may have happened well before.
  foreground = newForeground();
  observeDurations('longtask', recordLongTask);
  observeDurations('event', recordInput);
  if (hasFrameMetrics()) frameMetrics.start();
  // Other states change nothing: the stay goes on, with its counters and its timer.
  subscribeAppState((state) => {
    if (state === 'active') enterForeground();
    if (state === 'background') leaveForeground();
  });
  // The timer's first tick comes a full period later, which leaves the restore time to read the
  // old heartbeat before it is overwritten.
  restoreHeartbeat().catch((error) => console.warn('[perf] heartbeat restore failed:', error));
  startHeartbeatTimer();
}

function hasFrameMetrics(): boolean {
  if (frameMetrics.isAvailable()) return true;
  if (!missingFrameMetricsReported) {
    // Set before sending, so the notice goes out once although this check runs at each navigation
    // and each summary.
    missingFrameMetricsReported = true;
    trackCustomEvent('perf_frame_metrics_unavailable', { app_build: CLIENT_VERSION.appBuild });
  }
  return false;
}

function recordLongTask(durationMs: number): void {
  foreground.longtaskCount++;
  foreground.longtaskTotalMs += durationMs;
  foreground.longtaskMaxMs = Math.max(foreground.longtaskMaxMs, durationMs);
  if (durationMs > LONG_STALL_MS) foreground.longtaskOver250++;
  // Before the first route is known, a stall counts in the totals but is charged to no route.
  if (currentRoute === null) return;
  const before = foreground.longtaskByRoute.get(currentRoute) ?? 0;
  foreground.longtaskByRoute.set(currentRoute, before + durationMs);
}

function recordInput(durationMs: number): void {
  // Fast inputs are left out of the maximum too, so `input_max_ms` is either 0 or at least 200.
  if (durationMs < SLOW_INPUT_MS) return;
  foreground.slowInputCount++;
  foreground.inputMaxMs = Math.max(foreground.inputMaxMs, durationMs);
}

/** Times navigations and keeps the route in mind. Returns the function that stops it. */
export function startNavigationPerf(
  container: Pick<NavigationContainerRef<ParamListBase>, 'addListener' | 'getCurrentRoute'>,
): () => void {
  // The action waiting for its state change. A newer one replaces it, so the time runs from the
  // last action.
  let dispatched: { at: number; type: string } | null = null;

  const stopActions = container.addListener('__unsafe_action__', ({ data }) => {
    // An action that changes nothing would leave a start time behind for some later, unrelated
    // change.
    if (!data.noop) dispatched = { at: now(), type: data.action.type };
  });
  const stopStates = container.addListener('state', () => {
    currentRoute = container.getCurrentRoute()?.name ?? null;
    // Stored at once and not at the next tick, so that after a crash `prev_route` names the screen
    // last reached.
    writeHeartbeatInBackground(presence());
    if (currentRoute !== null && hasFrameMetrics()) frameMetrics.setRoute(currentRoute);
    // By then the frame that the change asked for has been shown.
    if (startupMarks.session !== null) afterTwoFrames(() => markStartup('first_screen'));
    // A state change without a dispatched action has no starting point and isn't timed.
    if (!dispatched) return;
    const { at, type } = dispatched;
    // Cleared before the frames are awaited, so that the next change can't be measured from this
    // action.
    dispatched = null;
    // `now()` is read inside the callback, so the duration runs from the action until two frames
    // after the change.
    afterTwoFrames(() => recordNavigation(now() - at, type));
  });
  return () => {
    stopActions();
    stopStates();
  };
}

function recordNavigation(durationMs: number, actionType: string): void {
  foreground.navCount++;
  foreground.navMaxMs = Math.max(foreground.navMaxMs, durationMs);
  // Each navigation enters the summary's count and maximum, but only one of 500 ms or more gets an
  // event of its own.
  if (durationMs < SLOW_SCREEN_MS) return;
  trackCustomEvent('screen_render_slow', {
    route: currentRoute,
    duration_ms: Math.round(durationMs),
    action_type: actionType,
  });
}

function enterForeground(): void {
  foreground = newForeground();
  writeHeartbeatInBackground('active');
  startHeartbeatTimer();
}

function leaveForeground(): void {
  // The summary comes first and resets the counters, so the 'background' heartbeat is written with
  // a long-task count of 0.
  sendSummary();
  writeHeartbeatInBackground('background');
  // No ticks in the background. `enterForeground` starts a new timer, which works only because the
  // variable is null again.
  if (heartbeatTimer) clearInterval(heartbeatTimer);
  heartbeatTimer = null;
}

function sendSummary(): void {
  const lastedMs = now() - foreground.fgStartedAt;
  // Taken even when there is nothing to send, so that its frames don't count into the next summary.
  const frames = hasFrameMetrics() ? frameProperties(frameMetrics.takeSummary()) : {};
  // 10,000 ms are reported, 9999 aren't. The counters of a stay that is too short are dropped, not
  // added to the next.
  if (lastedMs >= SHORTEST_SUMMARY_MS) {
    trackCustomEvent('perf_summary', {
      fg_ms: Math.round(lastedMs),
      longtask_count: foreground.longtaskCount,
      longtask_total_ms: Math.round(foreground.longtaskTotalMs),
      longtask_max_ms: Math.round(foreground.longtaskMaxMs),
      longtask_over_250: foreground.longtaskOver250,
      slow_input_count: foreground.slowInputCount,
      input_max_ms: Math.round(foreground.inputMaxMs),
      top_jank_route: topRoute([...foreground.longtaskByRoute]),
      nav_count: foreground.navCount,
      nav_max_ms: Math.round(foreground.navMaxMs),
      js_heap_used_mb: usedHeapMb(),
      ...frames,
    });
  }
  foreground = newForeground();
}

function frameProperties(frames: FrameSummary): AnalyticsProperties {
  // Avoids a division by zero; the summary then has no frame fields at all.
  if (frames.totalFrames === 0) return {};
  const jankByRoute = Object.entries(frames.byRoute).map(([route, { janky }]): [string, number] => [
    route,
    janky,
  ]);
  // The percentage keeps one decimal by rounding tenths: 7 janky of 600 frames give 11.67, rounded
  // to 12, divided by 10 to 1.2.
  return {
    frame_total: frames.totalFrames,
    frame_janky: frames.jankyFrames,
    frame_janky_pct: Math.round((frames.jankyFrames * 1000) / frames.totalFrames) / 10,
    frame_slow50: frames.slowFrames50,
    frame_frozen: frames.frozenFrames,
    frame_p90_ms: frames.p90Ms,
    frame_p99_ms: frames.p99Ms,
    frame_top_janky_route: topRoute(jankByRoute),
  };
}

/** The route with the most; the first of equals, and null when none has any. */
function topRoute(amounts: [route: string, amount: number][]): string | null {
  let top: string | null = null;
  let most = 0;
  for (const [route, amount] of amounts) {
    // `most` starts at 0, so a route without jank can't win, and an equal amount doesn't displace
    // the earlier route.
    if (amount <= most) continue;
    top = route;
    most = amount;
  }
  return top;
}

function startHeartbeatTimer(): void {
  // `??=` keeps a running timer. Coming to the foreground right after the start therefore doesn't
  // add a second one.
  heartbeatTimer ??= setInterval(() => writeHeartbeatInBackground(presence()), HEARTBEAT_PERIOD_MS);
}

/** A browser tab that was opened behind another may be closed without ever having been seen: no crash. */
function presence(): HeartbeatState {
  // Any state other than 'background' counts as active.
  return getAppState() === 'background' ? 'background' : 'active';
}

function writeHeartbeat(state: HeartbeatState): Promise<void> {
  // `ts` and `sessionStart` are both wall time, since the next process subtracts them from each
  // other and from its own clock.
  return storeHeartbeat({
    state,
    route: currentRoute,
    ts: Date.now(),
    build: CLIENT_VERSION.appBuild,
    sessionStart,
    fatalJs,
    longtaskCount: foreground.longtaskCount,
    jsHeapMb: usedHeapMb(),
  });
}

function writeHeartbeatInBackground(state: HeartbeatState): void {
  // Nobody waits for this write; a failure ends as a console warning and not as an unhandled
  // rejection.
  writeHeartbeat(state).catch((error) => console.warn('[perf] heartbeat write failed:', error));
}

/** Lets the next start know that this run met an error it could not survive. */
export function markFatalJs(): void {
  // Set before the write, which reads it. It stays set, so later heartbeats of this run carry it
  // too.
  fatalJs = true;
  writeHeartbeatInBackground('active');
}

/** To be awaited before a planned reload, which would count as an unclean exit otherwise. */
export function markReload(): Promise<void> {
  // Returned and not caught here, so the caller can wait for the write and learns of its failure.
  return writeHeartbeat('reload');
}

async function restoreHeartbeat(): Promise<void> {
  // Must be read before this run writes, as both use the same key and the earlier run's state
  // would be lost.
  const stored = await readStoredHeartbeat();
  if (stored !== null) reportEarlierRun(stored);
  // Also follows a corrupt heartbeat, so the bad text is replaced and isn't reported again at the
  // next start.
  await writeHeartbeat(presence());
}

function reportEarlierRun(stored: string): void {
  let previous: Heartbeat;
  try {
    previous = parseHeartbeat(stored);
  } catch (error) {
    const { message } = error as Error;
    // Sends the length of the text and the parser's message. Whether that run ended in order can't
    // be told, so no unclean exit is counted.
    trackCustomEvent('perf_heartbeat_corrupt', { raw_length: stored.length, message });
    return;
  }
  // The monitor may start late, after a navigation of this very run has written its heartbeat.
  if (previous.state !== 'active' || previous.sessionStart === sessionStart) return;
  // The session is known only up to its last heartbeat. Begun at 1000, last written at 31,000 and
  // found at 36,000, it lasted 30,000 ms and had been silent for 5000 ms.
  trackCustomEvent('app_unclean_exit', {
    prev_route: previous.route,
    prev_session_ms: previous.ts - previous.sessionStart,
    prev_since_heartbeat_ms: Date.now() - previous.ts,
    prev_app_build: previous.build,
    same_build: previous.build === CLIENT_VERSION.appBuild,
    prev_fatal_js: previous.fatalJs,
    prev_longtask_count: previous.longtaskCount,
    prev_js_heap_mb: previous.jsHeapMb,
  });
}
