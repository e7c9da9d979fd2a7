import { runInNewContext } from 'node:vm';

import { buildShellHeaders, buildWebViewFetchPatchSource } from './pageScripts';

const SITE = 'https://site.example';

/** A page's window, as far as the patch needs one. */
function openPage(origin: string) {
  const sent: Headers[] = [];
  const window: Record<string, unknown> & { fetch: typeof fetch } = {
    URL,
    Headers,
    location: { origin, href: `${origin}/zh/statistics` },
    fetch: async (_input, options) => {
      sent.push(new Headers(options?.headers));
      return new Response();
    },
  };
  window.window = window;
  const patch = (authToken: string) =>
    runInNewContext(
      buildWebViewFetchPatchSource({
        authToken,
        allowedOrigin: SITE,
        shellHeaders: buildShellHeaders('1.0.0', '7'),
      }),
      window,
    );
  const send = async (input: string | Request, options?: RequestInit) => {
    await window.fetch(input, options);
    return sent.at(-1)!;
  };
  return { window, patch, send };
}

test.each([
  ['/api/dictionary/lookup', 'Bearer secret'],
  ['/api', 'Bearer secret'],
  [`${SITE}/api/words?page=2`, 'Bearer secret'],
  ['/apiary', null],
  ['/images/api/', null],
  ['https://other.example/api/words', null],
  ['//other.example/api/words', null],
  ['http://[', null],
])('a call to %s carries %s', async (address, authorization) => {
  const page = openPage(SITE);
  page.patch('secret');
  const headers = await page.send(address);
  expect(headers.get('Authorization')).toBe(authorization);
  expect(headers.get('X-App-Request-Source')).toBe(authorization && 'webview-fetch');
});

test('a page of another origin learns no token', async () => {
  const page = openPage('http://site.example');
  const { fetch } = page.window;
  page.patch('secret');
  expect(page.window.fetch).toBe(fetch);
  expect(page.window).not.toHaveProperty('__VELMARION_AUTH_TOKEN__');
});

test('what the page sets itself stays', async () => {
  const page = openPage(SITE);
  page.patch('secret');
  const own = { Authorization: 'Basic own', 'X-App-Shell': 'own' };
  const headers = await page.send('/api/words', { headers: own });
  expect(headers.get('Authorization')).toBe('Basic own');
  expect(headers.get('X-App-Shell')).toBe('own');
  expect(headers.get('X-App-Shell-Build')).toBe('7');

  const request = new Request(`${SITE}/api/words`, { headers: { 'Content-Type': 'text/csv' } });
  expect((await page.send(request)).get('Content-Type')).toBe('text/csv');
});

test('a new token counts from the next call on', async () => {
  const page = openPage(SITE);
  page.patch('first');
  const { fetch } = page.window;
  page.patch('second');
  expect(page.window.fetch).toBe(fetch);
  expect((await page.send('/api/words')).get('Authorization')).toBe('Bearer second');
});
