import type { UncaughtErrorHandler } from './types';

/** A page has no handler to replace: the browser reports the error on its console either way, and goes on. */
export function replaceGlobalErrorHandler(
  create: (earlier: UncaughtErrorHandler | undefined) => UncaughtErrorHandler,
): void {
  const handle = create(undefined);
  window.addEventListener('error', ({ error }) => {
    // Browser notices, and errors of scripts from other origins, come without an error.
    if (error) handle(error, false);
  });
  window.addEventListener('unhandledrejection', ({ reason }) => handle(reason, false));
}
