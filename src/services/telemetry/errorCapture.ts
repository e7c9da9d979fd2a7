import { replaceGlobalErrorHandler } from '@/platform/globalErrors/globalErrors';

import type { AnalyticsProperties } from './analyticsClient';
import { flushAnalytics, getPostHog } from './analyticsSinks';
import { getBreadcrumbs } from './breadcrumbs';
import { markFatalJs } from './perfMonitor';
import { redactMessage } from './redaction';

export type ErrorType = 'runtime' | 'api' | 'validation' | 'auth' | 'network';
type Severity = 'high' | 'medium' | 'low';

const DEDUPE_WINDOW_MS = 60_000;
const MAX_REPORT_TIMES = 100;
const FATAL_FLUSH_MS = 2000;

/** Error name and message to the time of its last report, in ms since the epoch */
const reportTimes = new Map<string, number>();

/** Reports an error to analytics, the same one at most once a minute. */
export function captureError(
  error: unknown,
  errorType: ErrorType = 'runtime',
  extra: AnalyticsProperties = {},
): void {
  const client = getPostHog();
  if (!client) return;
  const { name, message, stack } = describe(error);
  if (wasJustReported(`${name}:${message}`)) return;

  const report = redactedError(name, message || 'Unknown error', stack);
  client.captureException(report, {
    ...exceptionProperties(report),
    error_type: errorType,
    error_severity: severityOf(errorType, message),
    error_breadcrumbs: getBreadcrumbs().join(' → '),
    ...extra,
  });
}

function wasJustReported(key: string): boolean {
  const now = Date.now();
  const last = reportTimes.get(key);
  if (last !== undefined && now - last < DEDUPE_WINDOW_MS) return true;
  reportTimes.set(key, now);
  if (reportTimes.size > MAX_REPORT_TIMES) {
    for (const [oldKey, time] of reportTimes) {
      if (now - time > DEDUPE_WINDOW_MS) reportTimes.delete(oldKey);
    }
  }
  return false;
}

function severityOf(errorType: ErrorType, message: string): Severity {
  const text = message.toLowerCase();
  if (errorType === 'auth' || ['unauthorized', '401', '403'].some((mark) => text.includes(mark))) {
    return 'high';
  }
  if (errorType === 'api') return text.includes('500') ? 'high' : 'medium';
  return errorType === 'network' ? 'medium' : 'low';
}

/** Anything can be thrown, null too. */
function describe(error: unknown): { name: string; message: string; stack: string } {
  const { name, message, stack } = (error ?? {}) as Partial<Record<'name' | 'message' | 'stack', unknown>>;
  return {
    name: typeof name === 'string' && name ? name : 'Error',
    message: typeof message === 'string' ? message : '',
    stack: typeof stack === 'string' ? stack : '',
  };
}

/** A new error whose message, and its copy at the top of the stack, are free of secrets. */
function redactedError(name: string, message: string, stack: string): Error {
  const report = new Error(redactMessage(message));
  report.name = name;
  report.stack = stack && `${name}: ${report.message}${framesOf(stack, message)}`;
  return report;
}

/** The stack from the line after the message on; a message may have several lines. */
function framesOf(stack: string, message: string): string {
  const [firstLine] = stack.split('\n', 1);
  const messageStart = stack.indexOf(message);
  const messageEnd =
    messageStart !== -1 && messageStart <= firstLine.length ? messageStart + message.length : 0;
  const lineEnd = stack.indexOf('\n', messageEnd);
  return lineEnd === -1 ? '' : stack.slice(lineEnd);
}

function exceptionProperties(report: Error): AnalyticsProperties {
  return {
    $exception_message: report.message,
    $exception_type: report.name,
    $exception_stack_trace_raw: report.stack,
  };
}

/** Reports a server's refusal or failure. */
export function captureApiError(
  endpoint: string,
  status: number,
  message: string,
  extra: AnalyticsProperties = {},
): void {
  getPostHog()?.capture('api_error', {
    api_endpoint: endpoint,
    api_status_code: status,
    api_error_message: redactMessage(message),
    error_severity: status >= 500 ? 'high' : status === 401 || status === 403 ? 'medium' : 'low',
    error_timestamp: new Date().toISOString(),
    ...extra,
  });
}

/** Reports an error that an error boundary caught while a screen was drawn. */
export function captureReactError(error: unknown, componentStack?: string | null): void {
  const { name, message, stack } = describe(error);
  const report = redactedError('ReactErrorBoundary', message || 'Rendering failed', stack);
  getPostHog()?.captureException(report, {
    ...exceptionProperties(report),
    component_stack: componentStack ?? '',
    error_type: 'react_boundary',
    error_severity: 'high',
    error_name: name,
  });
}

let handlersInstalled = false;

/** The root layout calls it again when it has to start anew; an error is still reported once. */
export function initGlobalErrorHandlers(): void {
  if (handlersInstalled) return;
  handlersInstalled = true;
  replaceGlobalErrorHandler((earlier) => (error, isFatal) => {
    if (isFatal) markFatalJs();
    captureError(error, 'runtime', { is_fatal: Boolean(isFatal), source: 'global_handler' });
    if (!earlier) return;
    if (isFatal) void flushBeforeTheEnd().then(() => earlier(error, isFatal));
    else earlier(error, isFatal);
  });
}

/** The earlier handler of a fatal error may end the process. */
function flushBeforeTheEnd(): Promise<void> {
  return new Promise((resolve) => {
    setTimeout(resolve, FATAL_FLUSH_MS);
    flushAnalytics().then(resolve, () => resolve());
  });
}
