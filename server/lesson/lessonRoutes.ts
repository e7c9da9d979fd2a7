// What lessons ask while they run. Their content and their end belong to the course.
import { Hono } from 'hono';

import type { ServerContext } from '../context';
import { evaluateRoutes } from './evaluateRoutes';
import { explainRoutes } from './explainRoutes';
import { talkTimeRoutes } from './talkTimeRoutes';

export const lessonRoutes = (context: ServerContext): Hono =>
  new Hono()
    .route('/', evaluateRoutes(context))
    .route('/', explainRoutes(context))
    .route('/', talkTimeRoutes(context));
