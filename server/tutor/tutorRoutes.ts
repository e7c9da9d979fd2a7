import { Hono } from 'hono';

import type { ServerContext } from '../context';
import { chatRoutes } from './chatRoutes';
import { conversationRoutes } from './conversationRoutes';
import { fileRoutes } from './fileRoutes';
import { topicRoutes } from './topicRoutes';

/** Tiko, who talks with learners. */
export function tutorRoutes(context: ServerContext): Hono {
  return new Hono()
    .route('/', chatRoutes(context))
    .route('/', fileRoutes(context))
    .route('/', topicRoutes(context))
    .route('/', conversationRoutes(context));
}
