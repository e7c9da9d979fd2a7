import { startTestServer, type TestServer } from './startTestServer';
import { openTestBrowser, type TestBrowser } from './testBrowser';

let server: TestServer;
beforeAll(async () => {
  // Phone builds read the address from the same setting. Here each browser names the server as it reaches it.
  server = await startTestServer({ BASE_URL: 'http://phone.example:3000' });
});
afterAll(() => server.stop());

const openBrowser = () => openTestBrowser(server.origin);
const session = async (browser: TestBrowser) => (await browser('/api/auth/get-session')).json();
const answer = (value: string) => ({ body: new URLSearchParams({ answer: value }) });

async function openProviderPage(browser: TestBrowser, provider: string): Promise<string> {
  const start = `/api/auth/oauth-popup/start?provider=${provider}&popupNonce=n1&popupOrigin=${server.origin}`;
  const page = (await browser(start)).headers.get('location')!;
  expect(page).toMatch(`${server.origin}/api/auth/provider/${provider}?`);
  expect(await (await browser(page)).text()).toContain('Sign in');
  return page;
}

test('a browser signs in with Google in a pop-up, and is the same person next time', async () => {
  const browser = openBrowser();
  const signIn = async () => {
    const page = await openProviderPage(browser, 'google');
    const callback = await browser((await browser(page, answer('sign-in'))).headers.get('location')!);
    expect(await callback.text()).toContain('"nonce":"n1"');
    return (await session(browser)).user;
  };
  const user = await signIn();
  expect(user).toMatchObject({ email: expect.stringMatching(/@google\.example$/), emailVerified: true });
  expect((await signIn()).id).toBe(user.id);
});

test('cancelling tells the opener and opens no session', async () => {
  const browser = openBrowser();
  const page = await openProviderPage(browser, 'apple');
  const callback = await browser((await browser(page, answer('cancel'))).headers.get('location')!);
  expect(await callback.text()).toContain('access_denied');
  expect(await session(browser)).toBeNull();
});

test('the provider page sends its codes only back to this server', async () => {
  const reply = await openBrowser()(
    '/api/auth/provider/google?redirect_uri=https://other.example/api/auth/callback/google',
    answer('sign-in'),
  );
  expect(reply.status).toBe(400);
});

test('an identity token signs in, but only with the provider that gave it', async () => {
  const browser = openBrowser();
  const page = await openProviderPage(browser, 'google');
  const callback = new URL((await browser(page, answer('sign-in'))).headers.get('location')!);
  const token = callback.searchParams.get('code');
  const signIn = (provider: string, idToken: unknown) =>
    openBrowser()('/api/auth/sign-in/social', { body: { provider, idToken: { token: idToken } } });
  expect(await (await signIn('google', token)).json()).toMatchObject({ token: expect.any(String) });
  expect((await signIn('apple', token)).status).toBe(401);
  expect((await signIn('google', `${token}x`)).status).toBe(401);
});

test('the phone app signs in through its own browser and gets the credential by link', async () => {
  const phone = openBrowser();
  const start = await phone('/api/auth/sign-in/social', {
    headers: { 'expo-origin': 'velmarion://' },
    body: {
      provider: 'apple',
      callbackURL: 'velmarion:///dashboard',
      errorCallbackURL: 'velmarion:///login',
    },
  });
  const { url } = await start.json();
  const deviceBrowser = openBrowser();
  const proxy = `/api/auth/expo-authorization-proxy?authorizationURL=${encodeURIComponent(url)}`;
  const page = (await deviceBrowser(proxy)).headers.get('location')!;
  const callback = (await deviceBrowser(page, answer('sign-in'))).headers.get('location')!;
  const link = new URL((await deviceBrowser(callback)).headers.get('location')!);
  expect(link.protocol).toBe('velmarion:');
  expect(link.searchParams.get('cookie')).toContain('session_token');

  const elsewhere = encodeURIComponent('https://other.example/api/auth/provider/apple?state=1');
  const refused = await deviceBrowser(`/api/auth/expo-authorization-proxy?authorizationURL=${elsewhere}`);
  expect(refused.status).toBe(400);
});

test('an account without a password says so', async () => {
  const browser = openBrowser();
  const page = await openProviderPage(browser, 'google');
  await browser((await browser(page, answer('sign-in'))).headers.get('location')!);
  const { email } = (await session(browser)).user;
  const reply = await openBrowser()('/api/auth/sign-in/email', { body: { email, password: 'whatever-8' } });
  expect(await reply.json()).toMatchObject({ code: 'SOCIAL_ACCOUNT_NO_PASSWORD' });
});

test("a caller who claims another address each time can't try passwords without limit", async () => {
  const guarded = await startTestServer({ TEST_CONTROLS: '0' });
  const guess = async (attempt: number) => {
    const headers = { 'X-Forwarded-For': `10.0.0.${attempt}`, 'X-Caller-Address': `10.0.0.${attempt}` };
    const body = { email: 'ann@mail.example', password: `guess-${attempt}` };
    return (await openTestBrowser(guarded.origin)('/api/auth/sign-in/email', { headers, body })).status;
  };
  const replies = await Promise.all([1, 2, 3, 4, 5, 6].map(guess));
  await guarded.stop();
  expect(replies).toContain(429);
});

/** Signs somebody new in. */
async function openSession(browser: TestBrowser, email: string) {
  await browser('/api/test/session', { body: { name: 'Nok', email } });
}

async function codeFor(browser: TestBrowser, email: string, type: string) {
  const sent = await browser('/api/auth/email-otp/send-verification-otp', { body: { email, type } });
  if (!sent.ok) return { refusal: await sent.json() };
  return (await browser(`/api/test/last-otp?to=${email}`)).json();
}

test('pages of other sites get no session, no token and no redirect', async () => {
  const evil = 'http://evil.example';
  const browser = openBrowser();
  await openSession(browser, 'victim@mail.example');
  const popup = `/api/auth/oauth-popup/start?provider=google&popupNonce=n1&popupOrigin=${evil}`;
  expect((await browser(popup)).status).toBe(403);
  const body = { email: 'victim@mail.example', redirectTo: `${evil}/reset` };
  expect((await browser('/api/auth/request-password-reset', { body })).status).toBe(403);
  const social = { provider: 'google', callbackURL: `${evil}/` };
  expect((await browser('/api/auth/sign-in/social', { body: social })).status).toBe(403);
  const confirmed = await browser('/api/auth/verify-email?token=old&callbackURL=/.//evil.example');
  expect(new URL(confirmed.headers.get('location')!, server.origin).origin).toBe(server.origin);
  const signOut = await browser('/api/auth/sign-out', { body: {}, headers: { origin: evil } });
  expect(signOut.status).toBe(403);
  expect(await session(browser)).not.toBeNull();
});

test('a link to a new password leads to this server, under whatever name somebody asked for it', async () => {
  const browser = openBrowser();
  const email = 'forgetful@mail.example';
  await openSession(browser, email);
  await browser('/api/auth/request-password-reset', {
    headers: { host: 'evil.example', origin: 'http://evil.example' },
    body: { email, redirectTo: 'http://evil.example/' },
  });
  const { code: link } = await (await browser(`/api/test/last-otp?to=${email}`)).json();
  expect(link).toContain(`${server.origin}/api/auth/reset-password/`);
  expect((await browser(link)).status).toBe(403);
});

test('a registration with a field of the wrong kind is refused', async () => {
  const fields = { email: 'whole@mail.example', name: 'Nok', password: 'whatever-8' };
  for (const wrong of [{ email: 'no address' }, { password: 12345678 }, { name: undefined }]) {
    const reply = await openBrowser()('/api/auth/sign-up/email', { body: { ...fields, ...wrong } });
    expect(reply.status).toBe(400);
  }
});

test.each([{ name: [] }, { name: 'x'.repeat(101) }, { image: { src: 'x' } }])(
  'a profile with %j is refused, and the server goes on',
  async (body) => {
    const browser = openBrowser();
    await openSession(browser, `${JSON.stringify(body).length}@mail.example`);
    expect((await browser('/api/auth/update-user', { body })).status).toBe(400);
    expect((await session(browser)).user.name).toBe('Nok');
  },
);

test("nobody takes the address that stands for another person's phone number", async () => {
  const email = '8613800000099@Phone.Velmarion.invalid';
  const body = { email, name: 'Eve', password: 'whatever-8' };
  const reply = await openBrowser()('/api/auth/sign-up/email', { body });
  expect(await reply.json()).toMatchObject({ code: 'INVALID_EMAIL' });
  expect(await codeFor(openBrowser(), email, 'sign-in')).toMatchObject({
    refusal: { code: 'INVALID_EMAIL' },
  });
});

test('a code signs a new learner up; a forgotten password needs an account, and ends its sessions', async () => {
  const [browser, other] = [openBrowser(), openBrowser()];
  const email = 'new@mail.example';
  expect(await codeFor(browser, email, 'forget-password')).toMatchObject({
    refusal: { code: 'USER_NOT_FOUND' },
  });
  for (const device of [browser, other]) {
    const { code: otp } = await codeFor(device, email, 'sign-in');
    await device('/api/auth/sign-in/email-otp', { body: { email, otp } });
    expect((await session(device)).user).toMatchObject({ email, name: 'new', emailVerified: true });
  }
  const { code: otp } = await codeFor(browser, email, 'forget-password');
  const body = { email, otp, password: 'seven-words-a-day' };
  expect((await browser('/api/auth/email-otp/reset-password', { body })).status).toBe(200);
  expect(await session(other)).toBeNull();
});

describe('an address with which a stranger signed up', () => {
  const OWN_PASSWORD = 'the-owner-knows-it';
  const post = (browser: TestBrowser, path: string, body: object) => browser(`/api/auth${path}`, { body });
  const signIn = async (browser: TestBrowser, email: string, password: string) =>
    (await post(browser, '/sign-in/email', { email, password })).status;
  const signUp = async (browser: TestBrowser, email: string, password: string) =>
    expect((await post(browser, '/sign-up/email', { email, password, name: 'Nok' })).status).toBe(200);

  async function confirm(browser: TestBrowser, email: string) {
    const { code: otp } = await codeFor(browser, email, 'email-verification');
    expect((await post(browser, '/email-otp/verify-email', { email, otp })).status).toBe(200);
  }

  const WAYS_TO_PROVE: Record<string, (owner: TestBrowser, email: string) => Promise<void>> = {
    'its code': confirm,
    'signing in with a code': async (owner, email) => {
      const { code: otp } = await codeFor(owner, email, 'sign-in');
      expect((await post(owner, '/sign-in/email-otp', { email, otp })).status).toBe(200);
    },
    'a new password': async (owner, email) => {
      const { code: otp } = await codeFor(owner, email, 'forget-password');
      const body = { email, otp, password: OWN_PASSWORD };
      expect((await post(owner, '/email-otp/reset-password', body)).status).toBe(200);
      expect(await signIn(owner, email, OWN_PASSWORD)).toBe(200);
    },
    'its link': async (owner, email) => {
      await post(owner, '/send-verification-email', { email });
      const { code: link } = await (await owner(`/api/test/last-otp?to=${email}`)).json();
      expect((await owner(link)).status).toBe(302);
    },
  };

  test.each(Object.keys(WAYS_TO_PROVE))('is its owner’s alone after %s', async (way) => {
    const [stranger, owner] = [openBrowser(), openBrowser()];
    const email = `${way.replaceAll(' ', '-')}@owner.example`;
    await signUp(stranger, email, 'a-stranger-knows-it');
    await WAYS_TO_PROVE[way](owner, email);
    expect(await signIn(stranger, email, 'a-stranger-knows-it')).toBe(401);
  });

  test.each(['its code', 'signing in with a code'])(
    'whoever proves their own by %s keeps the password that they typed before',
    async (way) => {
      const [browser, phone] = [openBrowser(), openBrowser()];
      const [first, second] = [1, 2].map((count) => `${way.replaceAll(' ', '-')}-${count}@own.example`);
      await signUp(browser, first, OWN_PASSWORD);
      await signUp(browser, second, OWN_PASSWORD);
      await WAYS_TO_PROVE[way](browser, first);
      expect(await signIn(phone, first, OWN_PASSWORD)).toBe(200);

      // Signed up in one place, and went on in another.
      expect(await signIn(phone, second, 'another-one')).toBe(401);
      expect(await signIn(phone, second, OWN_PASSWORD)).toBe(403);
      await WAYS_TO_PROVE[way](phone, second);
      expect(await signIn(browser, second, OWN_PASSWORD)).toBe(200);
    },
  );
});

test('a new address is bound with its code; of a taken one, only its owner can tell that it is', async () => {
  const [browser, email] = [openBrowser(), 'binding@mail.example'];
  await openSession(browser, email);
  await openSession(openBrowser(), 'taken@mail.example');
  const bind = async (newEmail: string) => {
    const asked = await browser('/api/auth/email-otp/request-email-change', { body: { newEmail } });
    expect(await asked.json()).toEqual({ success: true });
    const { code: otp } = await (await browser(`/api/test/last-otp?to=${newEmail}`)).json();
    return (await browser('/api/auth/email-otp/change-email', { body: { newEmail, otp } })).json();
  };
  expect(await bind('Taken@mail.example')).toMatchObject({ message: 'Email already in use' });
  expect((await session(browser)).user.email).toBe(email);

  await browser('/api/auth/request-password-reset', { body: { email, redirectTo: '/' } });
  const { code: link } = await (await browser(`/api/test/last-otp?to=${email}`)).json();
  expect(await bind('free@mail.example')).toEqual({ success: true });
  expect((await session(browser)).user.email).toBe('free@mail.example');
  // What went to the old address no longer opens the account.
  expect((await browser(link)).headers.get('location')).toContain('INVALID_TOKEN');
});
