import { randomUUID } from 'node:crypto';

import { hmacSha256Hex, sha256Hex } from '../../../src/platform/requestSigner/hmac';
import { buildCanonicalSignaturePayload } from '../../../src/services/signaturePayload';
import { startTestServer, type TestServer } from '../startTestServer';
import { openTestBrowser, type TestBrowser } from '../testBrowser';

const SIGNING_KEY = 'test-signing-key';

let server: TestServer;
beforeAll(async () => {
  process.env.SIGNING_KEY = SIGNING_KEY;
  server = await startTestServer();
});
afterAll(() => server.stop());

const openBrowser = () => openTestBrowser(server.origin);
const session = async (browser: TestBrowser) => (await browser('/api/auth/get-session')).json();

function postSigned(browser: TestBrowser, path: string, body: object): Promise<Response> {
  const fields = { method: 'POST', path, query: '', timestamp: String(Date.now()), nonce: randomUUID() };
  const payload = buildCanonicalSignaturePayload({
    ...fields,
    bodyHash: sha256Hex(JSON.stringify(body)),
    appVersion: '1.0.0',
    buildNumber: '1',
  });
  const headers = {
    'X-App-Signature': hmacSha256Hex(SIGNING_KEY, payload),
    'X-App-Timestamp': fields.timestamp,
    'X-App-Nonce': fields.nonce,
    'X-App-Key-Id': 'test',
    'X-App-Version': '1.0.0',
    'X-App-Build': '1',
  };
  return browser(path, { body, headers });
}

/** What the captcha page would send for the digit that it asks for, or for another one. */
async function solveCaptcha(browser: TestBrowser, right = true): Promise<string> {
  const page = await (await browser('/api/captcha/aliyun/h5?lang=en')).text();
  const digit = Number(/<strong>(\d)/.exec(page)![1]);
  return `${/value="([^:]+):/.exec(page)![1]}:${right ? digit : (digit % 9) + 1}`;
}

async function getCode(browser: TestBrowser, phoneNumber: string): Promise<string> {
  const captchaVerifyParam = await solveCaptcha(browser);
  const sent = await postSigned(browser, '/api/phone-otp/send', { phoneNumber, captchaVerifyParam });
  expect(sent.status).toBe(200);
  const { code } = await (await browser(`/api/test/last-otp?to=${encodeURIComponent(phoneNumber)}`)).json();
  return code;
}

async function verify(browser: TestBrowser, phoneNumber: string, code: string, updatePhoneNumber?: true) {
  const reply = await browser('/api/auth/phone-number/verify', {
    body: { phoneNumber, code, updatePhoneNumber },
  });
  return { status: reply.status, body: await reply.json() };
}

async function signInByWechat(browser: TestBrowser, identity: string) {
  const { code } = await (await browser(`/api/auth/test-code/wechat/${identity}`)).json();
  return (await browser('/api/auth/wechat/mobile', { body: { code } })).json();
}

test('a code is sent only after the captcha, and signs in', async () => {
  const browser = openBrowser();
  const phoneNumber = '+8613800000001';
  const refused = await postSigned(browser, '/api/phone-otp/send', {
    phoneNumber,
    captchaVerifyParam: await solveCaptcha(browser, false),
  });
  expect(await refused.json()).toMatchObject({ code: 'CAPTCHA_FAILED' });
  expect((await browser('/api/auth/phone-number/send-otp', { body: { phoneNumber } })).status).toBe(404);

  const code = await getCode(browser, phoneNumber);
  expect((await verify(browser, phoneNumber, 'xxxxxx')).body).toMatchObject({ message: 'INVALID_OTP' });
  const { body } = await verify(browser, phoneNumber, code);
  expect(body).toMatchObject({ token: expect.any(String), user: { phoneNumber, phoneNumberVerified: true } });
  expect((await session(browser)).user.phoneNumber).toBe(phoneNumber);
});

test('too many wrong codes lock the right one', async () => {
  const browser = openBrowser();
  const phoneNumber = '+8613800000002';
  const code = await getCode(browser, phoneNumber);
  for (let attempt = 0; attempt < 3; attempt++) await verify(browser, phoneNumber, 'xxxxxx');
  expect((await verify(browser, phoneNumber, code)).body).toMatchObject({ message: 'OTP_LOCKED' });
  expect((await verify(browser, phoneNumber, code)).body).toMatchObject({ message: 'OTP_EXPIRED' });
});

test('a number of another account offers a merge, which keeps both ways to sign in', async () => {
  const phoneNumber = '+8613800000003';
  const other = openBrowser();
  await verify(other, phoneNumber, await getCode(other, phoneNumber));
  const { user: owner } = await session(other);

  const browser = openBrowser();
  const { user } = await signInByWechat(browser, 'merger');
  const code = await getCode(browser, phoneNumber);
  // Whose number it is stays unknown without the code.
  expect((await verify(browser, phoneNumber, 'xxxxxx', true)).body.target).toBeUndefined();
  const { status, body } = await verify(browser, phoneNumber, code, true);
  expect(status).toBe(409);
  expect(body).toMatchObject({
    message: 'PHONE_NUMBER_EXIST',
    target: { publicId: owner.publicId, maskedPhone: '138****0003' },
    mergeTicket: expect.any(String),
    keep: 'current',
  });

  const absorb = (who: TestBrowser) =>
    who('/api/auth/account/absorb', { body: { ticket: body.mergeTicket } });
  expect(await (await absorb(browser)).json()).toEqual({ switched: false });
  expect((await absorb(browser)).status).toBe(409);
  expect((await session(browser)).user).toMatchObject({
    id: user.id,
    phoneNumber,
    phoneNumberVerified: true,
    wechatVerified: true,
  });
  expect(await session(other)).toBeNull();
  await verify(other, phoneNumber, await getCode(other, phoneNumber));
  expect((await session(other)).user.id).toBe(user.id);
});

test('an offer to merge lapses once both accounts have learned something', async () => {
  const phoneNumber = '+8613800000005';
  const [other, browser] = [openBrowser(), openBrowser()];
  await verify(other, phoneNumber, await getCode(other, phoneNumber));
  await signInByWechat(browser, 'late merger');
  const { body } = await verify(browser, phoneNumber, await getCode(browser, phoneNumber), true);
  for (const each of [other, browser]) await each('/api/test/learned-words', { body: { count: 1 } });
  const reply = await browser('/api/auth/account/absorb', { body: { ticket: body.mergeTicket } });
  expect(reply.status).toBe(409);
  expect(await session(other)).not.toBeNull();
});

test('WeChat links to the signed-in account, once and to nobody else', async () => {
  const browser = openBrowser();
  const { user } = await signInByWechat(browser, 'first');
  expect(user).toMatchObject({ wechatVerified: true, phoneNumberVerified: false });
  expect((await signInByWechat(openBrowser(), 'first')).user.id).toBe(user.id);

  const link = async (identity: string, expectedUserId: string) => {
    const { code } = await (await browser(`/api/auth/test-code/wechat/${identity}`)).json();
    return (await browser('/api/auth/wechat/mobile/link', { body: { code, expectedUserId } })).json();
  };
  expect(await link('second', 'somebody')).toEqual({ error: 'UNAUTHORIZED' });
  expect(await link('second', user.id)).toEqual({ status: true, wechatVerified: true });
  await signInByWechat(openBrowser(), 'third');
  expect(await link('third', user.id)).toEqual({ error: 'WECHAT_ACCOUNT_ALREADY_LINKED' });
  const invented = await browser('/api/auth/wechat/mobile', { body: { code: 'first' } });
  expect(await invented.json()).toEqual({ error: 'WECHAT_CODE_INVALID' });
});

test("the carrier's token signs up once and signs in after that", async () => {
  const browser = openBrowser();
  const signIn = async () => {
    const { code } = await (await browser('/api/auth/test-code/carrier/%2B8613800000004')).json();
    return (await postSigned(browser, '/api/auth/phone-one-tap/sign-in', { accessToken: code })).json();
  };
  const first = await signIn();
  expect(first).toMatchObject({ isNewUser: true, user: { phoneNumber: '+8613800000004' } });
  expect(await signIn()).toMatchObject({ isNewUser: false, user: { id: first.user.id } });
  expect((await session(browser)).user.id).toBe(first.user.id);
});
