import type { Context } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

export interface Problem {
  title: string;
  detail?: string;
  code?: string;
  /** Fields that single features read for their own codes. */
  [field: string]: unknown;
}

/** The one form of every failed reply. */
export function problem(c: Context, status: ContentfulStatusCode, body: Problem): Response {
  return c.json(body, status);
}
