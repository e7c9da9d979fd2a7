/** A browser as far as accounts need one: it keeps cookies by their path and follows no redirects by itself. */
export function openTestBrowser(origin: string) {
  const jar = new Map<string, { value: string; path: string }>();
  return async (
    address: string,
    init: { method?: string; headers?: Record<string, string>; body?: unknown } = {},
  ): Promise<Response> => {
    const url = new URL(address, origin);
    const cookies = [...jar].filter(([, cookie]) => url.pathname.startsWith(cookie.path));
    const isForm = init.body instanceof URLSearchParams;
    const reply = await fetch(url, {
      redirect: 'manual',
      method: init.method ?? (init.body ? 'POST' : 'GET'),
      headers: {
        cookie: cookies.map(([name, { value }]) => `${name}=${value}`).join('; '),
        origin,
        ...(init.body !== undefined && !isForm && { 'content-type': 'application/json' }),
        ...init.headers,
      },
      ...(init.body !== undefined && {
        body: isForm ? (init.body as URLSearchParams) : JSON.stringify(init.body),
      }),
    });
    for (const line of reply.headers.getSetCookie()) {
      const [pair, ...attributes] = line.split('; ');
      const name = pair.slice(0, pair.indexOf('='));
      const path = attributes.find((attribute) => attribute.startsWith('Path='))?.slice(5) ?? '/';
      if (/max-age=0/i.test(line)) jar.delete(name);
      else jar.set(name, { value: pair.slice(name.length + 1), path });
    }
    return reply;
  };
}

export type TestBrowser = ReturnType<typeof openTestBrowser>;
