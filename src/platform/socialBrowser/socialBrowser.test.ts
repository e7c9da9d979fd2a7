import { request } from 'node:http';

import { emailOTPClient } from 'better-auth/client/plugins';
import { createAuthClient } from 'better-auth/react';

import { startTestServer, type TestServer } from '../../../server/accounts/startTestServer';
import { openTestBrowser } from '../../../server/accounts/testBrowser';
import { createCredentialPlugins } from './socialBrowser';

jest.mock('expo-secure-store', () => {
  const stored = new Map<string, string>();
  const getItem = (key: string) => stored.get(key) ?? null;
  const setItem = (key: string, value: string) => void stored.set(key, value);
  return {
    getItem,
    setItem,
    getItemAsync: async (key: string) => getItem(key),
    setItemAsync: async (key: string, value: string) => setItem(key, value),
  };
});

jest.mock('expo-linking', () => ({ createURL: (path: string) => `velmarion://${path}` }));

let server: TestServer;
beforeAll(async () => {
  server = await startTestServer();
});
afterAll(() => server.stop());

/** As on phones, a request has the cookies that the app gives it, and the app sees those of the reply. */
const phoneFetch = (address: RequestInfo | URL, { method, headers, body }: RequestInit = {}) =>
  new Promise<Response>((resolve, reject) => {
    const options = { method, headers: Object.fromEntries(new Headers(headers)), agent: false };
    const sent = request(String(address), options, async (reply) => {
      let text = '';
      for await (const chunk of reply.setEncoding('utf8')) text += chunk;
      const cookies = reply.headers['set-cookie']?.join(', ');
      const replyHeaders = { 'content-type': 'application/json', ...(cookies && { 'set-cookie': cookies }) };
      resolve(new Response(text, { status: reply.statusCode, headers: replyHeaders }));
    });
    sent.on('error', reject).end(body);
  });

test('a phone can confirm the address of an account made elsewhere, and its password stays', async () => {
  const account = { email: 'nok@mail.example', password: 'seven-words-a-day', name: 'Nok' };
  await openTestBrowser(server.origin)('/api/auth/sign-up/email', { body: account });

  const plugins = createCredentialPlugins({
    scheme: 'velmarion',
    storagePrefix: 'velmarion',
    server: server.origin,
    signInPaths: [],
  });
  const phone = createAuthClient({
    baseURL: server.origin,
    fetchOptions: { customFetchImpl: phoneFetch as typeof fetch },
    plugins: [...plugins, emailOTPClient()],
  });
  const { email, password } = account;
  expect((await phone.signIn.email({ email, password })).error).toMatchObject({ code: 'EMAIL_NOT_VERIFIED' });
  await phone.emailOtp.sendVerificationOtp({ email, type: 'email-verification' });
  const { code } = await (await openTestBrowser(server.origin)(`/api/test/last-otp?to=${email}`)).json();
  expect((await phone.emailOtp.verifyEmail({ email, otp: code })).error).toBeNull();
  expect((await phone.signIn.email({ email, password })).error).toBeNull();
});
