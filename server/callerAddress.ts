import { getConnInfo } from '@hono/node-server/conninfo';
import type { Context } from 'hono';

/**
 * The account service counts each caller's requests by this header. It is always set here, from the connection: callers
 * who chose their own address could guess codes and passwords without limit.
 */
export const CALLER_ADDRESS_HEADER = 'X-Caller-Address';

export function callerAddress(c: Context): string {
  return getConnInfo(c).remote.address ?? '';
}
