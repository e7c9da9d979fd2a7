import { request } from 'node:http';

interface TestRequest {
  method?: string;
  headers?: Record<string, string>;
  /** A form, or any JSON value. */
  body?: unknown;
}

/** A browser as far as accounts need one: it keeps cookies by their path and follows no redirects by itself. */
export function openTestBrowser(origin: string) {
  const jar = new Map<string, { value: string; path: string }>();

  function keepCookie(line: string): void {
    const [pair, ...attributes] = line.split('; ');
    const name = pair.slice(0, pair.indexOf('='));
    const path = attributes.find((attribute) => attribute.startsWith('Path='))?.slice(5) ?? '/';
    if (/max-age=0/i.test(line)) jar.delete(name);
    else jar.set(name, { value: pair.slice(name.length + 1), path });
  }

  return (address: string, { method, headers, body }: TestRequest = {}): Promise<Response> => {
    const url = new URL(address, origin);
    const cookies = [...jar].filter(([, cookie]) => url.pathname.startsWith(cookie.path));
    const isForm = body instanceof URLSearchParams;
    const options = {
      agent: false,
      method: method ?? (body === undefined ? 'GET' : 'POST'),
      headers: {
        cookie: cookies.map(([name, { value }]) => `${name}=${value}`).join('; '),
        origin,
        ...(body !== undefined && {
          'content-type': isForm ? 'application/x-www-form-urlencoded' : 'application/json',
        }),
        ...headers,
      },
    };
    return new Promise((resolve, reject) => {
      // Not fetch: tests of the app have another one, or put this browser in its place.
      const sent = request(url.href, options, async (reply) => {
        const { 'set-cookie': newCookies = [], ...others } = reply.headers;
        newCookies.forEach(keepCookie);
        let text = '';
        for await (const chunk of reply.setEncoding('utf8')) text += chunk;
        resolve(new Response(text, { status: reply.statusCode, headers: others as Record<string, string> }));
      });
      sent.on('error', reject);
      sent.end(body === undefined ? undefined : isForm ? String(body) : JSON.stringify(body));
    });
  };
}

export type TestBrowser = ReturnType<typeof openTestBrowser>;
