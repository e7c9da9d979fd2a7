/*
 * Builds named loggers whose calls can reach the console, the breadcrumbs and the remote log. A
 * call is first sampled, then its data is redacted once, and each destination applies its own
 * level rule to the result. The remote part runs on after the call has returned, adding network
 * and device details before it enqueues the entry. Failures while redacting or sending are caught,
 * so logging doesn't break the code that logs. Timers belong to one logger, while the device
 * details are read once and shared by all loggers.
 */
import { getDeviceInfo } from '@/platform/device/device';
import { getInstalledVersion } from '@/platform/installedVersion/installedVersion';
import { getNetworkType } from '@/platform/network/network';
import { performanceNow } from '@/platform/performanceClock/performanceClock';

import { addBreadcrumb, utcTimeOfDay } from './breadcrumbs';
import { enqueueLog, type LogLevel } from './logTransport';
import { redactFields } from './redaction';
import { isSampledOut } from './sampling';

export type LogContext = Record<string, unknown>;

export interface LogOptions {
  /** Share of the calls that take effect, from 0 to 1; all when absent. */
  sampleRate?: number;
  /** The lowest level that leaves the device. */
  remoteMinLevel?: LogLevel;
  /**
   * Leaving it out means yes. Debug lines leave no breadcrumb even when it is true.
   */
  addToBreadcrumbs?: boolean;
}

type LogCall = (message: string, data?: LogContext, options?: LogOptions) => void;
/**
 * Takes no options, so a correlated call runs with the logger's defaults.
 */
type CorrelatedLogCall = (message: string, data?: LogContext) => void;

export interface Logger extends Record<LogLevel, LogCall> {
  time(label: string): void;
  timeEnd(label: string, data?: LogContext): void;
  withCorrelationId(id: string): Record<LogLevel, CorrelatedLogCall>;
}

/**
 * Only the order of the numbers matters; `passes` compares them, and a level passes its own
 * threshold.
 */
const RANKS: Record<LogLevel, number> = { debug: 0, info: 1, warn: 2, error: 3 };

function passes(level: LogLevel, threshold: LogLevel): boolean {
  return RANKS[level] >= RANKS[threshold];
}

export function createLogger(name: string, defaults: LogOptions = {}): Logger {
  // Keyed by label. Calling `time` again with a running label restarts it.
  const startTimes = new Map<string, number>();

  function log(level: LogLevel, message: string, data?: LogContext, options?: LogOptions): void {
    // Options of the call override the logger's defaults one by one. The fallback 'warn' applies
    // after the merge, so an explicit undefined also ends up as 'warn'.
    const { sampleRate, remoteMinLevel = 'warn', addToBreadcrumbs } = { ...defaults, ...options };
    // Comes before every output, so a sampled-out call is missing from all three places and not
    // just from some.
    if (isSampledOut(sampleRate)) return;
    // Console and remote log both get this redacted copy, not the caller's `data`.
    const context = data && redactSafely(data);
    if (passes(level, 'info')) writeToConsole(level, `[${utcTimeOfDay()}][${name}] ${message}`, context);
    if (level !== 'debug' && addToBreadcrumbs !== false) addBreadcrumb(`[${name}] ${message}`);
    // Not awaited, so that log calls stay synchronous. `void` is enough because `sendRemote`
    // catches its own failures.
    if (passes(level, remoteMinLevel)) void sendRemote(level, name, message, context);
  }

  const correlated =
    (level: LogLevel, correlationId: string): CorrelatedLogCall =>
    (message, data) =>
      log(level, message, { ...data, correlationId });

  return {
    debug: (...call) => log('debug', ...call),
    info: (...call) => log('info', ...call),
    warn: (...call) => log('warn', ...call),
    error: (...call) => log('error', ...call),
    time(label) {
      const now = performanceNow();
      // Without a clock no start is kept, and the matching `timeEnd` then stays silent.
      if (now !== null) startTimes.set(label, now);
    },
    timeEnd(label, data) {
      const now = performanceNow();
      const start = startTimes.get(label);
      if (now === null || start === undefined) return;
      // Ends the timer, so a second `timeEnd` with this label logs nothing.
      startTimes.delete(label);
      // Logged at info, so it stays on the device unless the logger lowers `remoteMinLevel`. A
      // start at 1000 and an end at 2234.6 give 1235.
      log('info', `${label} completed`, { ...data, durationMs: Math.round(now - start) });
    },
    withCorrelationId: (id) => ({
      debug: correlated('debug', id),
      info: correlated('info', id),
      warn: correlated('warn', id),
      error: correlated('error', id),
    }),
  };
}

/** A record that holds itself, or whose getter throws, must not make a log call throw. */
function redactSafely(data: LogContext): LogContext {
  try {
    return redactFields(data);
  } catch {
    // Replaces the whole record, since a partly redacted one could still hold what should be
    // hidden.
    return { context: 'unreadable' };
  }
}

function writeToConsole(level: LogLevel, line: string, context: LogContext = {}): void {
  const write = level === 'error' ? console.error : level === 'warn' ? console.warn : console.log;
  if (Object.keys(context).length > 0) write(line, context);
  else write(line);
}

let heldDeviceContext: LogContext | null = null;

function deviceContext(): LogContext {
  // Kept for the life of the process. A failed read is kept too, as an empty record, and isn't
  // tried again.
  heldDeviceContext ??= readDeviceContext();
  return heldDeviceContext;
}

function readDeviceContext(): LogContext {
  try {
    const { osName, osVersion, model } = getDeviceInfo();
    const { version, build } = getInstalledVersion();
    return {
      device_os: osName,
      device_os_version: osVersion,
      device_model: model,
      app_version: version,
      app_build: build,
    };
  } catch {
    return {};
  }
}

async function sendRemote(
  level: LogLevel,
  name: string,
  message: string,
  context: LogContext = {},
): Promise<void> {
  try {
    // Because of this wait, `enqueueLog` stamps the entry with the time after the lookup, not that
    // of the log call.
    const networkType = await getNetworkType().catch(() => null);
    // Later spreads win, so a field of the context replaces a device field of the same name. `||`
    // drops an empty correlation id, while `??` keeps a duration of 0.
    const attributes = {
      'log.correlation_id': context.correlationId || undefined,
      'log.duration_ms': context.durationMs ?? undefined,
      'network.type': networkType ?? undefined,
      ...deviceContext(),
      ...context,
    };
    // Removes undefined only; a null given by the caller is sent.
    const present = Object.entries(attributes).filter(([, value]) => value !== undefined);
    enqueueLog(level, name, message, Object.fromEntries(present));
  } catch {
    // A log entry is worth no failure of its own.
  }
}

/** Sign-in, session and accounts */
export const authLogger = createLogger('auth');
/** Study screens, dictionary look-ups, saving of words, daily usage */
export const studyLogger = createLogger('study');
export const courseLogger = createLogger('course');
export const apiLogger = createLogger('api');
export const navLogger = createLogger('nav');
/** Playback, audio cache and recorder */
export const audioLogger = createLogger('audio');
/** Everything without a logger of its own */
export const appLogger = createLogger('app');
/** The listening player. Its info lines leave the device too. */
export const listenLogger = createLogger('listen', { remoteMinLevel: 'info' });
