/** Accounts made by the server's own calls, without the sign-in screens. */
import { randomInt, randomUUID } from 'node:crypto';

import type { APIRequestContext } from '@playwright/test';

import { hmacSha256Hex, sha256Hex } from '../src/platform/requestSigner/hmac';
import { buildCanonicalSignaturePayload } from '../src/services/signaturePayload';

/** The servers of the journeys are started with it. */
export const SIGNING_KEY = 'journeys';

/** Somebody who has registered and confirmed their address. */
export interface Account {
  name: string;
  email: string;
  password: string;
}

export interface Learner {
  id: string;
  name: string;
  email: string;
  phoneNumber: string | null;
}

/** Calls the server with the cookies of one browser and gives the JSON reply. Any answer but a 2xx fails. */
export type CallServer = <T>(
  method: string,
  path: string,
  body?: unknown,
  headers?: Record<string, string>,
) => Promise<T>;

export function createCaller(request: APIRequestContext, origin: string): CallServer {
  return async (method, path, body, headers) => {
    const reply = await request.fetch(path, { method, data: body, headers: { origin, ...headers } });
    if (!reply.ok()) throw new Error(`${method} ${path} answered ${reply.status()}: ${await reply.text()}`);
    return reply.status() === 204 ? undefined : reply.json();
  };
}

export async function readLastCode(call: CallServer, to: string): Promise<string> {
  const { code } = await call<{ code: string }>('GET', `/api/test/last-otp?to=${encodeURIComponent(to)}`);
  return code;
}

/** Signs somebody new in, who has no password. */
export async function signInNewLearner(call: CallServer): Promise<Learner> {
  const newLearner = { name: 'Nok', email: `nok-${randomUUID()}@example.com` };
  const { user } = await call<{ user: Learner }>('POST', '/api/test/session', newLearner);
  return user;
}

/** For journeys that sign in with a password: slower. */
export async function createAccount(call: CallServer): Promise<Account> {
  const account = { name: 'Mali', email: `mali-${randomUUID()}@example.com`, password: 'seven-words-a-day' };
  const { email } = account;
  await call('POST', '/api/auth/sign-up/email', account);
  await call('POST', '/api/auth/email-otp/send-verification-otp', { email, type: 'email-verification' });
  await call('POST', '/api/auth/email-otp/verify-email', { email, otp: await readLastCode(call, email) });
  return account;
}

export async function signIn(call: CallServer, { email, password }: Account): Promise<Learner> {
  const { user } = await call<{ user: Learner }>('POST', '/api/auth/sign-in/email', { email, password });
  return user;
}

export const newPhoneNumber = () => `+861${randomInt(3_000_000_000, 10_000_000_000)}`;

/** The China edition lets only people with a phone number in. The carrier tells whose phone it is. */
export async function signInByPhone(call: CallServer, phoneNumber = newPhoneNumber()): Promise<Learner> {
  const codePath = `/api/auth/test-code/carrier/${encodeURIComponent(phoneNumber)}`;
  const { code } = await call<{ code: string }>('GET', codePath);
  const path = '/api/auth/phone-one-tap/sign-in';
  const body = { accessToken: code };
  const { user } = await call<{ user: Learner }>('POST', path, body, sign(path, body));
  return user;
}

function sign(path: string, body: object): Record<string, string> {
  const timestamp = String(Date.now());
  const nonce = randomUUID();
  const payload = buildCanonicalSignaturePayload({
    method: 'POST',
    path,
    query: '',
    timestamp,
    nonce,
    bodyHash: sha256Hex(JSON.stringify(body)),
    appVersion: '',
    buildNumber: '',
  });
  return {
    'X-App-Signature': hmacSha256Hex(SIGNING_KEY, payload),
    'X-App-Timestamp': timestamp,
    'X-App-Nonce': nonce,
    'X-App-Key-Id': 'test',
  };
}
