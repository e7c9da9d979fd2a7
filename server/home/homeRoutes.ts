import { Hono } from 'hono';

import type { ServerContext } from '../context';
import { requireUser } from '../session';
import { readDashboard, readStatistics } from './readFigures';

/** What home and profile tell learners about their learning. */
export function homeRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  routes.get('/api/dashboard', async (c) => {
    const user = await requireUser(c, context);
    return c.json(await readDashboard(c, context, user.id, c.req.query('currentWordListId')));
  });
  routes.get('/api/statistics', async (c) => {
    const user = await requireUser(c, context);
    return c.json(await readStatistics(context, user.id));
  });
  return routes;
}
