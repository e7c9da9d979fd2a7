import { Hono } from 'hono';

import { CALLER_ADDRESS_HEADER, callerAddress } from '../callerAddress';
import type { ServerContext } from '../context';
import { providerPageRoutes } from './socialProviders';

/** The account service: everything under /api/auth. */
export function accountRoutes({ auth, config }: ServerContext): Hono {
  const routes = new Hono();
  routes.route('/', providerPageRoutes(config));
  routes.all('/api/auth/*', async (c) => {
    const request = new Request(c.req.raw);
    request.headers.set(CALLER_ADDRESS_HEADER, callerAddress(c));
    const reply = await auth.handler(request);
    const { status } = reply;
    // Read before the body: with that, the HTTP adapter drops headers that were added to a finished reply, such as the
    // cookies of a pop-up sign-in.
    const headers = new Headers(reply.headers);
    // The library takes "/.//other.example" for a path of this server, and makes "//other.example" of it.
    const location = headers.get('location');
    if (location?.startsWith('//')) headers.set('location', location.replace(/^\/+/, '/'));
    if (status !== 429) return new Response(reply.body, { status, headers });
    return Response.json({ code: 'TOO_MANY_REQUESTS', message: 'Too many requests' }, { status, headers });
  });
  return routes;
}
