import { Hono } from 'hono';

import type { ServerContext } from '../context';

/** The account service: everything under /api/auth. */
export function accountRoutes({ auth }: ServerContext): Hono {
  const routes = new Hono();
  routes.all('/api/auth/*', async (c) => {
    const reply = await auth.handler(c.req.raw);
    if (reply.status !== 429) return reply;
    return Response.json({ code: 'TOO_MANY_REQUESTS', message: 'Too many requests' }, reply);
  });
  return routes;
}
