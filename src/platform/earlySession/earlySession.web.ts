declare global {
  var __VELMARION_SESSION__: Promise<Response> | undefined;
}

const SESSION_URL = `${location.origin}/api/auth/get-session`;

/** Somebody who is signed in comes to the home tab: the page brought it along, its texts included. */
export function opensHome(): boolean {
  return location.pathname === '/' && Boolean(globalThis.__VELMARION_FIRST_TEXTS__?.includes('dashboard'));
}

/**
 * The served page asks who is signed in while the app still loads (server/webApp/firstDownloads.ts). The app's own first request
 * for it takes that reply; null for every other one.
 */
export function takeEarlySession(input: RequestInfo | URL, init?: RequestInit): Promise<Response> | null {
  const early = globalThis.__VELMARION_SESSION__;
  // That one was sent with the cookies.
  if (!early || init?.credentials === 'omit' || String(input) !== SESSION_URL) return null;
  globalThis.__VELMARION_SESSION__ = undefined;
  const reply = early.catch(() => fetch(input, init));
  const signal = init?.signal;
  if (!signal) return reply;
  const aborted = new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(signal.reason), { once: true });
  });
  return Promise.race([reply, aborted]);
}
