import { Hono } from 'hono';

import type { ServerContext } from '../context';
import { lineRoutes } from './lineRoutes';
import { scanRoutes } from './scanRoutes';
import { wordRoutes } from './wordRoutes';

/** What learners photograph: objects that become words, and texts that are read. */
export function captureRoutes(context: ServerContext): Hono {
  return new Hono()
    .route('/', wordRoutes(context))
    .route('/', scanRoutes(context))
    .route('/', lineRoutes(context));
}
