import type { UncaughtErrorHandler } from './types';

interface ErrorHook {
  getGlobalHandler(): UncaughtErrorHandler | undefined;
  setGlobalHandler(handler: UncaughtErrorHandler): void;
}

/**
 * Puts a handler of uncaught errors in place of the installed one, which `create` receives so that the new one can
 * pass errors on. Does nothing when the script runtime has no such hook.
 */
export function replaceGlobalErrorHandler(
  create: (earlier: UncaughtErrorHandler | undefined) => UncaughtErrorHandler,
): void {
  const { ErrorUtils } = globalThis as { ErrorUtils?: ErrorHook };
  ErrorUtils?.setGlobalHandler(create(ErrorUtils.getGlobalHandler()));
}
