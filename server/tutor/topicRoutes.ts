// Topics of the learner's own.
import { randomUUID } from 'node:crypto';

import { Hono } from 'hono';

import type { CustomScenario } from '../../src/features/tutor/types';
import type { ServerContext } from '../context';
import { refusal } from '../refusal';
import { readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { TEXTS } from './texts';

export type StoredTopic = Omit<CustomScenario, 'id'>;

const PATH = '/api/conversation/scenarios';
const KIND = 'tutor-topic';
/** The app shows all of them at once. */
const MOST_TOPICS = 200;
const LONGEST_NAME = 200;
/** It becomes a message. */
const LONGEST_OPENING = 4000;

export function topicRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const { documents } = context.database;

  routes.get(PATH, async (c) => {
    const user = await requireUser(c, context);
    const topics = await documents.list(user.id, KIND);
    const scenarios: CustomScenario[] = topics.toReversed().map(({ id, value }) => ({ id, ...value }));
    return c.json({ scenarios });
  });

  routes.post(`${PATH}/create`, async (c) => {
    const user = await requireUser(c, context);
    const fields = await readFields(c);
    const [name, opening, objective] = [fields.name, fields.opening, fields.objective].map(textOf);
    if (!name || !(opening || objective)) throw refusal(c, 400, TEXTS.topicIncomplete);
    if (name.length > LONGEST_NAME || Math.max(opening.length, objective.length) > LONGEST_OPENING) {
      throw refusal(c, 400, TEXTS.topicTooLong);
    }
    const topics = await documents.listIds(user.id, KIND);
    if (topics.length >= MOST_TOPICS) throw refusal(c, 409, TEXTS.tooManyTopics);
    const id = randomUUID();
    await documents.write(user.id, KIND, { name, opening, objective }, id);
    return c.json({ id }, 201);
  });

  routes.delete(`${PATH}/:id`, async (c) => {
    const user = await requireUser(c, context);
    const id = c.req.param('id');
    if (!(await documents.read(user.id, KIND, id))) throw refusal(c, 404, TEXTS.noTopic);
    await documents.remove(user.id, KIND, id);
    return c.body(null, 204);
  });
  return routes;
}
