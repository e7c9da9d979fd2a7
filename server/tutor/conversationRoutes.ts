// The history of talks with Tiko.
import { Hono } from 'hono';

import type { ConversationListItem } from '../../src/features/tutor/types';
import type { ServerContext } from '../context';
import { refusal } from '../refusal';
import { countOf } from '../requestFields';
import { requireUser } from '../session';
import { titleOf, toReply } from './conversations';
import { deleteFilesOf } from './sentFiles';
import { TEXTS } from './texts';

const PATH = '/api/conversation';
const KIND = 'conversation';
const USUAL_PAGE = 21;
const LARGEST_PAGE = 50;

/** Routes with a name in place of an id must stand before these. */
export function conversationRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const { documents } = context.database;

  routes.get(`${PATH}/list`, async (c) => {
    const user = await requireUser(c, context);
    const start = countOf(c.req.query('offset'), 0);
    const end = start + countOf(c.req.query('limit'), USUAL_PAGE, LARGEST_PAGE);
    const ids = (await documents.listIds(user.id, KIND)).toReversed().slice(start, end);
    const conversations: ConversationListItem[] = [];
    for (const id of ids) {
      const conversation = await documents.read(user.id, KIND, id);
      if (conversation) conversations.push({ id, title: titleOf(conversation) });
    }
    return c.json({ conversations });
  });

  routes.get(`${PATH}/:id`, async (c) => {
    const user = await requireUser(c, context);
    const conversation = await documents.read(user.id, KIND, c.req.param('id'));
    if (!conversation) throw refusal(c, 404, TEXTS.noConversation);
    return c.json({ messages: conversation.messages.map((message) => toReply(message, c.req.url)) });
  });

  routes.delete(`${PATH}/:id`, async (c) => {
    const user = await requireUser(c, context);
    const id = c.req.param('id');
    await documents.update(
      user.id,
      KIND,
      async (conversation) => {
        if (!conversation) throw refusal(c, 404, TEXTS.noConversation);
        await deleteFilesOf(context, user.id, id);
        return null;
      },
      id,
    );
    return c.body(null, 204);
  });
  return routes;
}
