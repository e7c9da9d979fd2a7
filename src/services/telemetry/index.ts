/**
 * The one door to telemetry for everything above the stores; services and stores import the single files instead. What
 * hardly anybody needs isn't here: `captureSampled`, the screen's route and the performance monitor.
 */
export {
  configurePostHog,
  flushAnalytics,
  getPostHog,
  identifyPostHogUser,
  resetPostHogUser,
  whenAnalyticsReady,
} from './analyticsSinks';
export { addBreadcrumb, getBreadcrumbs } from './breadcrumbs';
export { flushCnSlsEvents } from './cnLogService';
export * from './courseEvents';
export { captureApiError, captureError, captureReactError, initGlobalErrorHandlers } from './errorCapture';
export * from './events';
export {
  apiLogger,
  appLogger,
  audioLogger,
  authLogger,
  courseLogger,
  createLogger,
  listenLogger,
  navLogger,
  studyLogger,
} from './loggers';
export { enqueueLog, flushLogs, initLogTransport } from './logTransport';
export { reportAiRejection } from '../aiRejections';
