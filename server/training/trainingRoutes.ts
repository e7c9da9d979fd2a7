import { Hono } from 'hono';

import type { ServerContext } from '../context';
import { letterRoutes } from './letterRoutes';
import { soundRoutes } from './soundRoutes';
import { syllableRoutes } from './syllableRoutes';
import { typingRoutes } from './typingRoutes';

/** Training of the script. */
export function trainingRoutes(context: ServerContext): Hono {
  return new Hono()
    .route('/', soundRoutes(context))
    .route('/', letterRoutes(context))
    .route('/', syllableRoutes(context))
    .route('/', typingRoutes(context));
}
