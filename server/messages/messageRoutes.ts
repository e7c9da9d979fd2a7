import { Hono } from 'hono';

import { toMessageListItem } from '../../src/shell/messages/messageFormat';
import type { ServerContext } from '../context';
import { problem } from '../problem';
import { countOf } from '../requestFields';
import { requireUser } from '../session';
import { openInbox } from './inbox';

const PAGE_SIZE = 20;

/** The user's inbox. A cursor is the id of the last message that the user has. */
export function messageRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const inbox = openInbox(context);

  routes.get('/api/messages', async (c) => {
    const user = await requireUser(c, context);
    const messages = await inbox.list(user.id);
    const cursor = c.req.query('cursor');
    const start = cursor ? messages.findIndex(({ id }) => id === cursor) + 1 : 0;
    const limit = countOf(c.req.query('limit'), PAGE_SIZE, PAGE_SIZE);
    const page = messages.slice(start, start + limit);
    const hasMore = start + limit < messages.length;
    return c.json({ items: page.map(toMessageListItem), nextCursor: hasMore ? page.at(-1)?.id : null });
  });

  routes.get('/api/messages/unread-count', async (c) => {
    const user = await requireUser(c, context);
    const messages = await inbox.list(user.id);
    return c.json({ unreadCount: messages.filter(({ read }) => !read).length });
  });

  routes.patch('/api/messages/read-all', async (c) => {
    const user = await requireUser(c, context);
    await inbox.markAllRead(user.id);
    return c.json({ success: true });
  });

  routes.patch('/api/messages/:id/read', async (c) => {
    const user = await requireUser(c, context);
    const isKnown = await inbox.markRead(user.id, c.req.param('id'));
    return isKnown ? c.json({ success: true }) : problem(c, 404, { title: 'There is no such message' });
  });
  return routes;
}
