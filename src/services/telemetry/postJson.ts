const REQUEST_TIMEOUT_MS = 30_000;

/** Browsers let a request outlive its page up to 64 KiB, and a character may take three bytes. */
const KEEPALIVE_MAX_CHARACTERS = 20_000;

/** Posts to an outside collector: no session, no app headers, and any reply but a 2xx fails. */
export async function postJson(
  address: string,
  content: unknown,
  headers?: Record<string, string>,
): Promise<void> {
  const body = JSON.stringify(content);
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), REQUEST_TIMEOUT_MS);
  try {
    const reply = await fetch(address, {
      method: 'POST',
      credentials: 'omit',
      headers: { ...headers, 'Content-Type': 'application/json' },
      body,
      signal: abort.signal,
      // The last batch is often sent while the page is being closed.
      keepalive: body.length <= KEEPALIVE_MAX_CHARACTERS,
    });
    if (!reply.ok) throw new Error(`HTTP ${reply.status}`);
  } finally {
    clearTimeout(timer);
  }
}
