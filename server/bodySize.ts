import type { MiddlewareHandler } from 'hono';
import { bodyLimit } from 'hono/body-limit';

import { fitsPath } from './pathPattern';
import { refusal } from './refusal';

const MB = 1024 * 1024;
const MAX_BODY_BYTES = MB;

const TOO_LARGE = ['This is too large to send', '内容太大，无法发送'] as const;

const ownLimits = new Map<string, number>();

const ownLimit = (path: string): number | undefined =>
  [...ownLimits].find(([pattern]) => fitsPath(pattern, path))?.[1];

/**
 * For a route that takes pictures or recordings: `allowLargeBody('/api/feedback/upload', 5)`, beside the route. A "*" in
 * the path stands for anything.
 */
export function allowLargeBody(path: string, megabytes: number): void {
  ownLimits.set(path, megabytes * MB);
}

/**
 * A refusal may come before anybody has read the body. What is left of it would end the connection half a second later,
 * and the next request with it.
 */
async function dropBody({ body, bodyUsed }: Request): Promise<void> {
  if (body && !bodyUsed) await body.pipeTo(new WritableStream()).catch(() => {});
}

/** Stands before everything that reads a body. */
export const limitBody: MiddlewareHandler = async (c, next) => {
  const refused = await bodyLimit({
    maxSize: ownLimit(c.req.path) ?? MAX_BODY_BYTES,
    onError: () => refusal(c, 413, TOO_LARGE, 'too_large').getResponse(),
  })(c, next);
  await dropBody(c.req.raw);
  return refused;
};
