import { createHash, timingSafeEqual } from 'node:crypto';

import type { MiddlewareHandler } from 'hono';

import { hmacSha256Hex } from '../src/platform/requestSigner/hmac';
import {
  buildCanonicalSignaturePayload,
  isExcludedSignatureRoute,
  REQUEST_SIGNATURE_HEADERS,
  SIGNATURE_NONCE_TTL_SEC,
  SIGNATURE_TIMESTAMP_WINDOW_MS,
} from '../src/services/signaturePayload';
import type { ServerContext } from './context';
import { problem } from './problem';
import { currentUser } from './session';

function isSame(signature: string, expected: string): boolean {
  const [sent, own] = [Buffer.from(signature), Buffer.from(expected)];
  return sent.length === own.length && timingSafeEqual(sent, own);
}

/** Lets only the app's own requests through: signed ones, or those of a signed-in person's web pages. */
export function requireSignature(context: ServerContext): MiddlewareHandler {
  const usedNonces = new Map<string, number>();

  function isNonceNew(nonce: string, now: number): boolean {
    for (const [used, until] of usedNonces) {
      if (until > now) break; // in order of use
      usedNonces.delete(used);
    }
    if (usedNonces.has(nonce)) return false;
    usedNonces.set(nonce, now + SIGNATURE_NONCE_TTL_SEC * 1000);
    return true;
  }

  return async (c, next) => {
    // The path as the routes see it: one written with needless escapes must not pass for another.
    if (isExcludedSignatureRoute(c.req.path)) return next();

    const header = (name: keyof typeof REQUEST_SIGNATURE_HEADERS) =>
      c.req.header(REQUEST_SIGNATURE_HEADERS[name]) ?? '';
    if (header('requestSource') === 'webview-fetch') {
      // Web pages have no key: there the session decides.
      if (await currentUser(c, context)) return next();
      return problem(c, 401, { title: 'Please sign in' });
    }

    const refuse = (code: string, title: string) => problem(c, 403, { title, code, serverTime: Date.now() });
    const [signature, timestamp, nonce] = [header('signature'), header('timestamp'), header('nonce')];
    if (!signature || !timestamp || !nonce || !header('keyId')) {
      return refuse('MISSING_SIGNATURE_HEADERS', 'The request is not signed');
    }
    const url = new URL(c.req.url);
    const now = Date.now();
    if (!(Math.abs(now - Number(timestamp)) <= SIGNATURE_TIMESTAMP_WINDOW_MS)) {
      return refuse('TIMESTAMP_EXPIRED', 'The clock of this device is wrong');
    }
    const expected = hmacSha256Hex(
      context.config.signingKey,
      buildCanonicalSignaturePayload({
        method: c.req.method,
        path: url.pathname,
        query: url.search,
        timestamp,
        nonce,
        // The app's own plain script would keep everybody waiting over a picture.
        bodyHash: createHash('sha256')
          .update(await c.req.text())
          .digest('hex'),
        appVersion: header('appVersion'),
        buildNumber: header('appBuild'),
      }),
    );
    if (!isSame(signature, expected)) return refuse('INVALID_SIGNATURE', 'The signature is wrong');
    if (!isNonceNew(nonce, now)) return refuse('NONCE_REUSED', 'The request was sent before');
    return next();
  };
}
